namespace Game;

public sealed class LikeListWidgetOptions : WidgetItemOptions;

/// <summary>Everybody whom the player respects, the last one first.</summary>
public sealed class LikedUserListCtrl : WidgetItemCtrl
{
    [Part] public Box List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not LikeListWidgetOptions) return;
        string[] ids = [.. User.instance.profileLikes.list.Reverse()];
        if (ids.Length == 0)
        {
            Say("You respect nobody yet. Somebody's profile has a heart for that.");
            return;
        }
        Say("Loading...").IsBusy = true;
        UserStore.RequestUserData(ids, () => { if (!IsGone) Show(ids.Select(UserStore.instance.GetUser).OfType<UserBase>()); });
    }

    public void Show(IEnumerable<UserBase> users)
    {
        List.DestroyChildren();
        foreach (var user in users)
        {
            var row = Templates.PlayerRow.Create(List);
            row.Show(user, user.info.clan is { } clan ? Texts.Plain(clan.info.name) : null);
            row.Chosen = static chosen => UIController.instance?.ShowProfile(chosen);
        }
    }

    EmptyLineCtrl Say(string message)
    {
        List.DestroyChildren();
        var line = Templates.EmptyLine.Create(List);
        line.Message = message;
        return line;
    }
}
