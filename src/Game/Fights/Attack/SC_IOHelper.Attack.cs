namespace Game;

public sealed partial class SC_IOHelper
{
    /// <summary>Tells the player that members of the own mob cannot be attacked, and offers to remove the member.</summary>
    /// <param name="callback">Receives true if the member has been removed.</param>
    public void ShowCannotAttackMobMember(string otherUserId, Action<bool> callback)
    {
        const string Title = "Oops", No = "You cannot attack a Mob Member!";
        const int Remove = 1;
        if (UserStore.instance.GetUser(otherUserId) is not { } other)
        {
            UIController.instance!.Confirm(Title, No, ["Alright"], _ => callback(false));
            return;
        }
        UIController.instance!.Confirm(Title,
            $"{No}\n\nDo you want to remove <b>{Texts.EscapeMarkup(other.info.name)}</b> from your Mobs and attack?",
            ["Cancel", "Yes, Remove From Mobs"], answer =>
        {
            if (answer != Remove)
            {
                callback(false);
                return;
            }
            IO.Api("mob/remove_mob", new() { ["ouid"] = otherUserId }, reply =>
            {
                if (reply.IsAccepted) User.instance.mobs.RemoveMob(otherUserId);
                callback(reply.IsAccepted);
            }, IORequestOptions.Signed);
        }, ends: true);
    }
}
