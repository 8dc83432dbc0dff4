namespace Game;

public sealed class DovaMenuWidgetOptions : WidgetItemOptions;

/// <summary>Shows the top gangs, and buttons for the list of gangs and for the wall that all gangs share.</summary>
public sealed class DovaMenuWidgetCtrl : WidgetItemCtrl
{
    [Part] public ClanListWidgetCtrl Gangs;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Gangs.SetOptions(new ClanListWidgetOptions { label = "Top Gangs", hasRanking = true, showSearchBox = true });
    }

    public void OnClickGangListButton() => UIController.instance?.ShowClanListWindow();
    public void OnClickHangoutButton() => UIController.instance?.ShowClanHangoutWindow();
}
