namespace Game;

public sealed class DovaMenuWidgetOptions : WidgetItemOptions
{
    public ClanListWidgetOptions gangs { get; } = new() { label = "Top Gangs", hasRanking = true, showSearchBox = true };
}

/// <summary>Shows the top gangs, and buttons for the list of gangs and for the wall that all gangs share.</summary>
public sealed class DovaMenuWidgetCtrl : WidgetItemCtrl
{
    [Part] public ClanListWidgetCtrl Gangs;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Gangs.SetOptions((options as DovaMenuWidgetOptions ?? new()).gangs);
    }

    public void OnClickGangListButton() => UIController.instance?.ShowClanListWindow();
    public void OnClickHangoutButton() => UIController.instance?.ShowClanHangoutWindow();
}
