namespace Game;

/// <summary>Support window with the release notes and a wall for feedback.</summary>
public sealed class DevsWindowCtrl : RoomWindowCtrl
{
    [Part] public Button MailButton;

    public void OnClickMailButton() => Util.EmailDev("Support");

    protected override void OnCreate()
    {
        base.OnCreate();
        MailButton.Active = __Config.devEmail != "";
    }
}
