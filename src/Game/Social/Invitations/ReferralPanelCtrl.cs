using Catalogue;

namespace Game;

public sealed class ReferralPanelOptions : WidgetItemOptions;

/// <summary>The player's own code, and the way to those who could use it.</summary>
public sealed class ReferralPanelCtrl : WidgetItemCtrl
{
    [Part] public Label MobCode, Description;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Show(User.instance.info.mobCode, Items.instance.GetItemByName("REFER_FRIEND")?.locale.description ?? "");
    }

    public void Show(long code, string description) => (MobCode.Text, Description.Text) = (Util.FormatMobCode(code, 3), description);

    public void OnClickInviteButton() => UIController.instance?.ShowFriendInviteOfferWindow();
}
