namespace Game;

/// <summary>Where players meet those who make the game.</summary>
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
