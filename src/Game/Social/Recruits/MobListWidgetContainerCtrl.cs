namespace Game;

public sealed class MobListWidgetContainerOptions : WidgetItemOptions;

/// <summary>Everybody who has joined the player's mob, the newest first.</summary>
public sealed class MobListWidgetContainerCtrl : WidgetItemCtrl
{
    [Part] public ScrollList List;
    [Part] public Box Loading;
    [Part] public EmptyLineCtrl Nothing;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        string[] unknown = [.. User.instance.mobs.list.Where(static id => UserStore.instance.GetUser(id) is null)];
        if (unknown.Length == 0) ShowMobs();
        else UserStore.RequestUserData(unknown, () => { if (!IsGone) ShowMobs(); });
    }

    public void Show(IReadOnlyList<UserBase> mobs)
    {
        (Loading.Active, Nothing.Node.Active) = (false, mobs.Count == 0);
        List.Show<PlayerRowCtrl, UserBase>(mobs, (row, user) =>
        {
            row.Show(user, $"Level {user.stats.level}", action: "REMOVE");
            row.Action.Style = Styles.SmallPlain;
            row.OnClickAction = () => AskToRemove(user);
        });
    }

    void ShowMobs() => Show([.. User.instance.mobs.list.Select(UserStore.instance.GetUser).OfType<UserBase>().Reverse()]);

    void AskToRemove(UserBase user)
    {
        string warning = $"<b>{Texts.Plain(user.info.name)}</b> leaves your mob, and takes a recruit along.";
        UIController.instance?.Confirm("Remove From Mobs?", warning, ["Yes, Remove From Mobs", "Cancel"], answer =>
        {
            if (answer == 0) Remove(user);
        });
    }

    void Remove(UserBase user) => IO.Api("mob/remove_mob", new() { ["ouid"] = user.userId }, reply =>
    {
        if (reply.IsAccepted) User.instance.mobs.RemoveMob(user.userId);
        else IOErrors.ShowError(reply.json, "err");
        if (!IsGone) ShowMobs();
    }, IORequestOptions.Signed);
}
