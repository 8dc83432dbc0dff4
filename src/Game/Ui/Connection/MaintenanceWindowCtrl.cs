using Catalogue;

namespace Game;

public sealed class MaintenanceWindowOptions : ClosableWindowOptions;

/// <summary>Shown while the server is under maintenance, or if it requires a newer version of the game.</summary>
public sealed class MaintenanceWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label MaintenanceInfo;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        MaintenanceInfo.Text = Texts.UnescapeLineBreaks(Items.instance.GetLanguage("UNDER_MAINTENANCE", ""));
    }

    public void OnClickRetryButton() => Util.ReloadApplication();
}
