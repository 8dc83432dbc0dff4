namespace Game;

/// <summary>One of the three best players, who stands on a step of the podium.</summary>
public sealed class WinnerStepCtrl : Component<Box>
{
    UserBase? _user;

    [Part] public Box Rising, Step, Prize;
    [Part] public ModelView Body;
    [Part] public Image Badge, Picture, Gem;
    [Part] public Label PlayerName, Wins, Points, Cash, Diamonds;

    /// <param name="step">1 for the highest step, up to 3.</param>
    /// <param name="picture">Name of the icon for the points.</param>
    /// <param name="delay">Seconds until the player rises; below 0 if the player is there from the start.</param>
    public void Show(Champion best, int step, string picture, float delay)
    {
        const float Sunk = 24, Deep = 450, Rise = 0.5f; // Deep: hides the whole player
        const float Line = 18; // for the number of wins
        _user = best.User;
        bool isPaid = best.Cash > 0;
        float high = step switch { 1 => 208, 2 => 168, _ => 140 } + (isPaid ? Line : 0);
        Step.Style = step switch { 1 => Styles.PackCardGold, 2 => Styles.PackCardSky, _ => Styles.PackCardHot };
        (Step.Height, Body.Margin, Badge.Margin) = (high, new(0, 0, 0, high - Sunk - 18), new(0, 0, 0, high - 46));
        (Badge.Sprite, Picture.Sprite) = (Sprite.Named($"icon_rank_badge_{best.Place}"), Sprite.Named(picture));
        PlayerName.Text = Texts.EscapeMarkup(best.User.info.name).ToUpperInvariant();
        (Points.Text, Wins.Text) = (Texts.Short(best.Points), Texts.Wins(best.Wins));
        (Cash.Text, Diamonds.Text) = (Util.FormatPoints(best.Cash, "###.#"), $"{best.Diamonds}");
        Wins.Active = Prize.Active = isPaid;
        Gem.Active = Diamonds.Active = best.Diamonds > 0;
        (Body.Look, Body.Turn) = (PlayerModels.Of(best.User), step switch { 1 => 0, 2 => 16, _ => -16 });
        Body.Diorama.Air = 0.17f; // space above the head for jumps
        Body.Model.Play("idle", 2.2f + 0.2f * step);
        if (delay < 0) return;
        Rising.Offset = new(0, -Deep);
        bool isUp = false;
        Tween(-Deep, 0, Rise, y =>
        {
            Rising.Offset = new(0, y);
            if (isUp || y < 0) return; // the player rises a little too high and then sinks back
            isUp = true;
            UiSounds.Play("leaderboard_point_up");
        }, Ease.BackOut).InRealTime().Delay(delay).Then(() => Body.Model.Play("victory", 1 + 0.1f * step));
    }

    protected override void OnCreate() => Node.Click += () => { if (_user is not null) UIController.instance?.ShowProfile(_user); };
}
