using Catalogue;

namespace Game;

/// <summary>Explains the gang's building. The button leads to the gang's backup or, without a gang, to a list of gangs.</summary>
public sealed class SceneItemPreviewGangWidgetCtrl : SceneItemWidgetCtrl
{
    [Part] public Label Info;
    [Part] public TimeLeftCtrl Left;
    [Part] public ActButtonCtrl GangButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Render();
    }

    /// <param name="gang">Name of the gang; null if the player has none.</param>
    /// <param name="wait">Seconds until the player can request backup again.</param>
    internal void Show(string? gang, long wait)
    {
        Info.Text = gang is null ? "Your gang's backup sleeps here. You don't have a gang yet."
            : wait > 0 ? $"<b>{gang}</b> have heard you. Ask again in" : $"<b>{gang}</b> can send you backup for your raids.";
        Left.Node.Active = gang is not null && wait > 0;
        Left.Show(wait, Items.instance.BackupCooldown);
        GangButton.Show(gang is null ? "FIND A GANG" : "BACKUP", 0);
    }

    protected override void OnCreate()
    {
        GangButton.Node.Click += () =>
        {
            Close();
            UIController.instance!.ShowClanGiftWindow();
        };
        User.instance.OnInfoUpdate += Render;
        if (Main.instance is { } main) main.OnTimerTick += Render;
    }

    void Render() =>
        Show(User.instance.info.clan is { } gang ? Texts.EscapeMarkup(gang.info.name) : null,
            SI_ClanBuildingHelper.GetRequestRemainingTime());
}
