namespace Game;

public sealed class TournamentIntroOptions : WidgetItemOptions;

/// <summary>For whoever wants to know how it works, also when he has long fought.</summary>
public sealed class TournamentIntroCtrl : WidgetItemCtrl
{
    [Part] public Label Info;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is TournamentIntroOptions) Info.Text = TournamentManager.instance.currentTournament?.introduction ?? "";
    }
}
