namespace Game;

/// <summary>
/// PERF: whatever is done for the first time takes several times as long, in code as in drawing letters. So the catalogue and a
/// message stand there for a moment while closed doors hide them, and the player's first click is answered as fast as his tenth.
/// </summary>
static class Rehearsal
{
    /// <returns>All of it, for whoever takes it away.</returns>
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
