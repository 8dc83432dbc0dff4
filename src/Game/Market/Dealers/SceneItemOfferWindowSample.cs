/*
 * Previews the find window, either with a catalogue offer or with made-up details given directly
 * to Show.
 */
using Catalogue;

namespace Game;

sealed class SceneItemOfferWindowSample : Sample<SceneItemOfferWindowCtrl>
{
    public override void Open(UIController hub) => UIController.ShowFind(new() { offer = Items.instance.GetItemByName("OFFER_CHEST") });

    /// <summary>
    /// The long variant has gains in two currencies and a cash cost, so it fills two rows; the
    /// short one has a single gain and no cost.
    /// </summary>
    protected override void Fill(SceneItemOfferWindowCtrl made, bool isLong) => made.Show(isLong
        ? new("THE WASHED-UP CHEST OF MAXIMILIAN",
            "The sea took it. The sea brought it back. The sea is scared of us, and so is everybody who can swim.",
            "beach-chest", "OPEN", new(987_654_321, 12_345_678, 0, 0), new(123_456_789, 0, 0, 0))
        : new("LOST FLAMINGO", "Somebody is looking for it. You found it first.",
            "lost-flamingo", "PICK UP", new(2_500, 0, 0, 0), default));
}
