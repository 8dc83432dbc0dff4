namespace Game;

/// <summary>Also used for derived classes that have no sample of their own, because they need no options.</summary>
sealed class SlideInPanelItemSample : Sample<SlideInPanelItemCtrl>
{
    public const string LongMessage =
        "Maximilian the Unforgettable of the Northern Harbour has raided your hood, taken everything that was not nailed down, and says thank you very much.";

    public static void Show(SlideInPanelItemCtrl made, SlideInPanelItemOptions options)
    {
        SetStandaloneWidth(made, 410);
        made.SetOptions(options);
    }

    protected override void Fill(SlideInPanelItemCtrl made, bool isLong) => Show(made, new());
}
