namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the list of players who are blocked from writing on a wall.</summary>
    public void ShowManageBlocksWindow(string feedType, string feedId) => Show<MetroOverlayManager>(Templates.RoomSheet, new()
    {
        windowId = "ManageBlocks", title = feedType == "clan_comments" ? "GANG WALL BLOCK LIST" : "WALL BLOCK LIST",
        hasMask = false, closableOnExitButton = true,
        widgets = [Widget(Templates.BlockListWidget, new BlockListWidgetOptions { feedType = feedType, feedId = feedId })],
    });

    /// <summary>Asks for confirmation, then blocks this player from the user's own wall.</summary>
    public void AskToBlock(UserBase user)
    {
        string name = $"<b>{Texts.EscapeMarkup(user.info.name)}</b>";
        Confirm($"Block {name}?", "You won't read another word from there on your wall. There are other walls.",
            ["Cancel", "Block"], answer =>
        {
            if (answer == 1) User.instance.blocked.BlockUser(user.userId, (isDone, _) => { if (isDone) Flier($"{name} is blocked."); });
        });
    }
}
