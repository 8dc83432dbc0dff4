namespace Game;

/// <summary>
/// PERF: everything that is done for the first time takes several times as long, both in code and in
/// drawing text. Therefore, the build catalogue and a message are created for a moment while the loading
/// screen hides them. After that, the player's first click is answered as fast as all later ones.
/// </summary>
static class WindowWarmUp
{
    /// <returns>The parent of the hidden windows, which the caller destroys.</returns>
    public static Box Begin(Box screen)
    {
        var hidden = screen.Add(new Box { Touchable = false });
        hidden.Index = 0; // below everything else
        ShowMessage(hidden);
        Templates.SceneWindow.Create(hidden).SetOptions(UIController.CatalogueOptions(isRehearsal: true));
        return hidden;
    }

    static void ShowMessage(Box hidden)
    {
        Templates.WindowMask.Create(hidden).Node.Alpha = 1;
        Templates.MessageWindow.Create(hidden).SetOptions(new MessageWindowOptions
        {
            title = "Exit game?",
            message = "Are you sure you want to close this game?",
            buttonPrefab = Templates.MessageWindowButton,
            buttons = [new() { text = "Cancel" }, new() { text = "Yes, Exit Game" }],
        });
    }
}
