/*
 * Supplies the guide's message window with fixed example content: Open requests it through the
 * hub, so it queues like other windows, while Fill sets the options directly on a window that
 * already exists.
 */
namespace Game;

sealed class DealerMessageWindowSample : Sample<DealerMessageWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowDealerMessageWindow(
        new DealerMessageWindowOptions { characterImageSpriteNameLeft = "girl_attack" },
        new()
        {
            message = "You're out! Six months, and not one postcard. Welcome back to the hood, Boss. I kept your chair warm.",
            buttonText = "Hmm..."
        });

    /// <summary>
    /// Only the right picture depends on isLong; the right name is set even without one.
    /// </summary>
    protected override void Fill(DealerMessageWindowCtrl made, bool isLong) => made.SetOptions(new DealerMessageWindowOptions
    {
        characterNameLeft = "Babe",
        characterImageSpriteNameRight = isLong ? "biggie_b" : null,
        characterNameRight = "Biggie B",
        widgets = [new() { prefab = Templates.DealerMessagePanel, options = DealerMessagePanelSample.Say(isLong) }],
    });
}
