namespace Game;

public sealed class TournamentIntroOptions : WidgetItemOptions;

/// <summary>Explains the rules. Needed because the match page shows the player's results instead, as soon as there are any.</summary>
public sealed class TournamentIntroCtrl : WidgetItemCtrl
{
    [Part] public Label Info;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is TournamentIntroOptions) Info.Text = TournamentManager.instance.currentTournament?.introduction ?? "";
    }
}
