namespace Game;

/// <summary>Base class of lists of players. Requests missing players from the server before they are shown.</summary>
public abstract class PlayerListCtrl : WidgetItemCtrl
{
    [Part] public ScrollList List;
    [Part] public Box Loading;
    [Part] public EmptyLineCtrl Nothing;

    /// <summary>Ids of the players, starting with the one at the bottom of the list.</summary>
    protected abstract IReadOnlyList<string> Ids { get; }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        User.instance.OnInfoUpdate += Load; // friends and family can change while the list is open
        Load();
    }

    public virtual void Show(IReadOnlyList<UserBase> users)
    {
        (Loading.Active, Nothing.Node.Active) = (false, users.Count == 0);
        List.Show<PlayerRowCtrl, UserBase>(users, Fill);
    }

    protected abstract void Fill(PlayerRowCtrl row, UserBase user);

    void Load()
    {
        string[] unknown = [.. Ids.Where(static id => UserStore.instance.GetUser(id) is null)];
        if (unknown.Length == 0) Render();
        else UserStore.RequestUserData(unknown, Render);
    }

    protected void Render()
    {
        if (IsGone) return;
        Show([.. Ids.Select(UserStore.instance.GetUser).OfType<UserBase>().Reverse()]);
        RestoreScrollPosition(List);
    }
}
