namespace Game;

/// <summary>Those without a sample of their own have nothing to be told.</summary>
sealed class SlideInPanelItemSample : Sample<SlideInPanelItemCtrl>
{
    public const string LongMessage =
        "Maximilian the Unforgettable of the Northern Harbour has raided your hood, taken everything that was not nailed down, and says thank you very much.";

    public static void Show(SlideInPanelItemCtrl made, SlideInPanelItemOptions options)
    {
        Widen(made, 410);
        made.SetOptions(options);
    }

    protected override void Fill(SlideInPanelItemCtrl made, bool isLong) => Show(made, new());
}
