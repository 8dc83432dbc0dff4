/*
 * Previews fliers: Open shows three through the hub, 0.4 seconds apart, so that earlier ones are
 * still visible and rise, while Fill sets the options of a single one.
 */
namespace Game;

sealed class FlierSample : Sample<FlierCtrl>
{
    /// <summary>Shows several messages in quick succession.</summary>
    public override void Open(UIController hub)
    {
        hub.Flier("Storage is full!");
        hub.After(0.4f, () => hub.Flier("Builder needed"));
        // Longer than 36 characters, so it stays for 2.8 seconds instead of 1.3.
        hub.After(0.8f, () => hub.Flier("Congrats! You have successfully sent a request to Maximilian the Unforgettable"));
    }

    protected override void Fill(FlierCtrl made, bool isLong) => made.SetOptions(new FlierOptions
    {
        message = isLong
            ? "Congrats! You have successfully sent a Mob request to 'Maximilian the Unforgettable of the Northern Harbour'"
            : "Storage is full!",
    });
}
