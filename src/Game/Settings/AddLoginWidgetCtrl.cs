namespace Game;

public sealed class AddLoginWidgetOptions : WidgetItemOptions;

/// <summary>All ways in which this build can sign in, and which of them lead to this player.</summary>
public sealed class AddLoginWidgetCtrl : WidgetItemCtrl
{
    [Part] public DataListCtrl List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        RenderLoginList();
    }

    public void RenderLoginList()
    {
        List.RenderItems(new()
        {
            items = [.. Login.instance.Ways.Select(static way => new AddLoginItemOptions(way, FindKey(way.GetAuthType())))],
            componentPrefab = Templates.AddLoginItem,
        });
    }

    /// <summary>Of several, the first. Empty for none.</summary>
    static string FindKey(string authType) =>
        User.instance.accounts.list.FirstOrDefault(account => account.Value.isLinked && account.Key.Split(':')[0] == authType).Key ?? "";
}
