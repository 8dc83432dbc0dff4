namespace Game;

/// <summary>
/// PERF: whatever is done for the first time takes several times as long, in code as in drawing letters. So a stage with its cards and
/// a message stand there for a moment while closed doors hide them, and the player's first click is answered as fast as his tenth.
/// </summary>
static class Rehearsal
{
    /// <returns>All of it, for whoever takes it away.</returns>
    public static Box Begin(Box screen)
    {
        var hidden = screen.Add(new Box { Touchable = false });
        hidden.Index = 0; // below everything else
        ShowMessage(hidden);
        if (BuildList.Shelves.FirstOrDefault() is { } shelf) ShowStage(hidden, [.. BuildList.GetOffers(shelf)]);
        return hidden;
    }

    static void ShowMessage(Box hidden) => Templates.MessageWindow.Create(hidden).SetOptions(new MessageWindowOptions
    {
        title = "Exit game?",
        message = "Are you sure you want to close this game?",
        buttonPrefab = Templates.MessageWindowButton,
        buttons = [new() { text = "Cancel" }, new() { text = "Yes, Exit Game" }],
    });

    /// <summary>Not the catalogue itself: that remembers what was chosen in it.</summary>
    static void ShowStage(Box hidden, IReadOnlyList<BuildOffer> offers)
    {
        if (offers.Count == 0) return;
        const SceneItemInfoModes Mode = SceneItemInfoModes.Build;
        var item = offers[0].Item;
        var stage = Templates.SceneWindow.Create(hidden);
        stage.SetOptions(new SceneWindowOptions
        {
            title = item.locale.name,
            widgets = [new() { prefab = Templates.SceneItemInfoWidget, options = new SceneItemInfoWidgetOptions { mode = Mode, itemConf = item } }],
            widgetsStatic = [new()
            {
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    mode = Mode,
                    itemConf = item,
                    widgetsBottom = [new() { prefab = Templates.SceneItemPreviewBuildWidget, options = new SceneItemPreviewBuildWidgetOptions { mode = Mode } }],
                },
            }],
        });
        var foot = Templates.BuildWindowBottomWidget.Create(stage.ContentGroupBottom!);
        Templates.BuildWindowBottomWidgetTabItem.Create(foot.TabsSet).Show(item, offers);
        foreach (var offer in offers) Templates.BuildWindowBottomWidgetItem.Create(foot.Strip.Cards).Show(offer);
    }
}
