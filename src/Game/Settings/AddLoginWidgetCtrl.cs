namespace Game;

public sealed class AddLoginWidgetOptions : WidgetItemOptions;

/// <summary>Lists all login methods of this build, and shows which of them are linked to the player's account.</summary>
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
            items = [.. Login.instance.LoginMethods.Select(static way => new AddLoginItemOptions(way, FindKey(way.GetAuthType())))],
            componentPrefab = Templates.AddLoginItem,
        });
    }

    /// <summary>Returns the key of the first account that is linked with this method, or an empty string.</summary>
    static string FindKey(string authType) =>
        User.instance.accounts.list.FirstOrDefault(account => account.Value.isLinked && account.Key.Split(':')[0] == authType).Key ?? "";
}
