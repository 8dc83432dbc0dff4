namespace Game;

/// <summary>A league as one level of the pyramid. The player stands on the level of the own league.</summary>
public sealed class TournamentInfoItemCtrl : DataListItemCtrl
{
    /// <summary>Minimum seconds between the sounds of two leagues. Shorter than the time between them, so that each one is heard.</summary>
    public const float SoundGap = 0.05f;

    [Part] public Box Step, Background;
    [Part] public ImageItemCtrl Thumb;
    [Part] public Label LeagueName;
    [Part] public NumberTweenCtrl PlayerCount, DivisionCount;
    [Part] public ModelView Me;

    /// <param name="wide">Width as a fraction of the available space.</param>
    /// <param name="delay">Seconds until the level drops into place. If negative, it is shown immediately.</param>
    public void Show(League league, float wide, float delay)
    {
        const float Ledge = 84; // space for the player's model, in units
        (Step.Anchor, LeagueName.Text) = (new(0.5f - wide / 2, 0, 0.5f + wide / 2, 1), league.Name);
        Thumb.SetUrl(league.Picture);
        Background.Style = league.IsMine ? Styles.PackCardGold : Styles.PackCard;
        Me.Active = league.IsMine;
        if (league.IsMine)
            (Me.Look, Background.Margin, Background.Pad) = (PlayerModels.Of(User.instance),
                new(-Ledge, 0, 0, 0), Background.Pad with { Left = Background.Pad.Left + Ledge });
        if (delay < 0)
        {
            PlayerCount.SetAtOnce(league.Players);
            DivisionCount.SetAtOnce(league.Divisions);
            Stand();
        }
        else Run(Fall(league, delay));
    }

    IEnumerator<Wait> Fall(League league, float delay)
    {
        const float High = 90, Seconds = 0.3f;
        Node.Alpha = 0;
        yield return Wait.Seconds(delay);
        UiSounds.Play("woosh_large", SoundGap);
        Tween(0, 1, Seconds / 2, alpha => Node.Alpha = alpha).InRealTime();
        Tween(High, 0, Seconds, y => Node.Offset = new(0, y), Ease.BackOut).InRealTime();
        PlayerCount.AnimateValue(league.Players);
        DivisionCount.AnimateValue(league.Divisions);
        Stand();
    }

    void Stand()
    {
        if (!Me.Active) return;
        const float Greeting = 1.8f, Breath = 2.4f;
        Me.Model.Play("wave", Greeting, repeats: false);
        After(Greeting, () => Me.Model.Play("idle", Breath));
    }
}
