/*
 * Builds a table with one row per league and one column per kind of bonus. Show clears both boxes,
 * creates the heads from League.BonusKinds and then a row for each league, which fills itself and
 * slides in after its own delay. The leagues must be sorted with the highest first, since the
 * highlighted row is found by its position.
 */
namespace Game;

/// <summary>
/// Lists the bonuses of each league in percent. The player's own league and the bonuses of the next higher one are highlighted.
/// </summary>
public sealed class TournamentBenefitsWindowCtrl : RoomWindowCtrl
{
    [Part] public Box Heads, List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is LeaguesWindowOptions own) Show(own.leagues);
    }

    public void Show(IReadOnlyList<League> leagues, bool animate = true)
    {
        const float Next = 0.08f;
        Heads.DestroyChildren();
        List.DestroyChildren();
        // League.Bonuses follows the same order, so each head stands above its values.
        foreach (var (_, picture, caption) in League.BonusKinds)
        {
            var head = Templates.BenefitHead.Create(Heads);
            (head.Picture.Sprite, head.Caption.Text) = (Sprite.Named(picture), caption);
        }
        // The league above the player's comes one index earlier: if index 3 is the player's, row 2
        // is next, and if index 0 is, no row is. Row 3 starts after 0.08 * 3 = 0.24 seconds.
        for (int i = 0; i < leagues.Count; i++)
            Templates.TournamentBenefitsItem.Create(List).Show(leagues[i],
                isNext: i + 1 < leagues.Count && leagues[i + 1].IsMine, animate ? Next * i : -1);
    }

    public void OnClickButtonPrevious()
    {
        // The same options are passed back, so the pyramid keeps its leagues, pool and clock.
        if (GetOptions<LeaguesWindowOptions>() is { } told) UIController.ShowLeagues(told);
        Close();
    }
}

public sealed class BenefitHeadCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Caption;
}

public sealed class TournamentBenefitsItemCtrl : DataListItemCtrl
{
    [Part] public ImageItemCtrl Thumb;
    [Part] public Label LeagueName;
    [Part] public Box Me, Bonuses;
    [Part] public ProfileButtonCtrl Profile;

    /// <param name="isNext">True for the league above the player's own.</param>
    /// <param name="delay">Seconds until the row slides in. If negative, it is shown immediately.</param>
    public void Show(League league, bool isNext, float delay)
    {
        Node.Style = league.IsMine ? Styles.PackCardGold : Styles.PackCard;
        LeagueName.Text = league.Name;
        Thumb.SetUrl(league.Picture);
        Me.Active = league.IsMine;
        Profile.SetUser(User.instance);
        // Labels are only added, never cleared, so a row is meant to be filled once. Positive
        // bonuses are lime in the next league and white elsewhere; a zero is white in the player's
        // own row and lilac in others.
        foreach (long bonus in league.Bonuses)
            Bonuses.Add(new Label { Style = Styles.GainValue, Text = $"+{bonus}%", Align = Anchor.Center,
                Wraps = false, Grow = 1, Color = isNext && bonus > 0 ? Hue.Lime : bonus > 0 || league.IsMine ? Color.White : Hue.Lilac });
        if (delay < 0) return;
        // Hidden at once, otherwise the row would be visible during its delay.
        Node.Alpha = 0;
        After(delay, () =>
        {
            // Rows start 0.08 seconds apart, which is longer than this gap of 0.05.
            UiSounds.Play("woosh_large", TournamentInfoItemCtrl.SoundGap);
            Tween(0, 1, 0.15f, alpha => Node.Alpha = alpha).InRealTime();
            Tween(80, 0, 0.25f, x => Node.Offset = new(x, 0), Ease.BackOut).InRealTime();
        });
    }
}
