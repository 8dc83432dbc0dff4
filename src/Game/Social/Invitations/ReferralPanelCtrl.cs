/*
 * Shows the player's mob code with a description, and opens the invitation offer on a click.
 */
using Catalogue;

namespace Game;

public sealed class ReferralPanelOptions : WidgetItemOptions;

/// <summary>Shows the player's own code, and a button that leads to the invitations.</summary>
public sealed class ReferralPanelCtrl : WidgetItemCtrl
{
    [Part] public Label MobCode, Description;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // The REFER_FRIEND item is only looked up for its description. If there is no such item,
        // the panel shows an empty text.
        Show(User.instance.info.mobCode, Items.instance.GetItemByName("REFER_FRIEND")?.locale.description ?? "");
    }

    public void Show(long code, string description) => (MobCode.Text, Description.Text) = (Util.FormatMobCode(code, 3), description);

    public void OnClickInviteButton() => UIController.instance?.ShowFriendInviteOfferWindow();
}
