/*
 * Lists the friends in the player's mob and lets the player remove them. Ids supplies the user
 * ids, Show adds the counts around the list, and Fill gives each row a REMOVE button. That button
 * leads through a confirmation to a signed server request, and the local mob list changes only
 * once the server has accepted.
 */
namespace Game;

public sealed class MobListWidgetContainerOptions : WidgetItemOptions;

/// <summary>Lists the friends in the player's mob. All other recruits are anonymous, because they come with the player's level.</summary>
public sealed class MobListWidgetContainerCtrl : PlayerListCtrl
{
    /// <summary>Tells how many recruits come from the player's level, and how many from friends.</summary>
    [Part] public Label Origin;

    protected override IReadOnlyList<string> Ids => User.instance.mobs.list;

    public override void Show(IReadOnlyList<UserBase> users)
    {
        base.Show(users);
        // The level's share is what remains of mobCount after the friends: a count of 88 with 3
        // friends leaves 85.
        long friends = User.instance.mobs.list.Count, others = User.instance.stats.mobCount - friends;
        Origin.Text = friends == 0 ? ""
            : $"{Texts.Number(others)} recruits come with your level, {Texts.Number(friends)} with your friends:";
        Nothing.Message = $"Your {Texts.Number(others)} recruits come with your level.\n"
            + "Every friend brings one more. The shoutbox next door is full of codes.";
    }

    protected override void Fill(PlayerRowCtrl row, UserBase user)
    {
        row.Show(user, $"Level {user.stats.level}", action: "REMOVE");
        row.Action.Style = Styles.SmallPlain;
        row.OnClickAction = () => AskToRemove(user);
    }

    void AskToRemove(UserBase user)
    {
        string warning = $"<b>{Texts.EscapeMarkup(user.info.name)}</b> will leave your mob, and take a recruit along.";
        UIController.instance?.Confirm("Remove From Mobs?", warning, ["Yes, Remove From Mobs", "Cancel"], answer =>
        {
            // Answers are indexes into the button array, and here the confirming button comes
            // first, so 0 means yes.
            if (answer == 0) Remove(user);
        });
    }

    void Remove(UserBase user) => IO.Api("mob/remove_mob", new() { ["ouid"] = user.userId }, reply =>
    {
        if (reply.IsAccepted) User.instance.mobs.RemoveMob(user.userId);
        else IOErrors.ShowError(reply.json);
        // Runs after a refusal too, when the friend is still in the list.
        Render();
    }, IORequestOptions.Signed);
}
