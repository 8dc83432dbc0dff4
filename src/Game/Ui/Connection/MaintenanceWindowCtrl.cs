using Catalogue;

namespace Game;

public sealed class MaintenanceWindowOptions : ClosableWindowOptions;

/// <summary>The server asks for a newer game, or is being worked on.</summary>
public sealed class MaintenanceWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label MaintenanceInfo;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        MaintenanceInfo.Text = Texts.Lines(Items.instance.GetLanguage("UNDER_MAINTENANCE", ""));
    }

    public void OnClickRetryButton() => Util.ReloadApplication();
}
