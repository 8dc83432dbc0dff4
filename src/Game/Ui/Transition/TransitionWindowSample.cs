/*
 * Previews the transition window, either opened through the hub or filled directly with short or
 * long texts.
 */
namespace Game;

sealed class TransitionWindowSample : Sample<TransitionWindowCtrl>
{
    public override void Open(UIController hub)
    {
        hub.ShowTransitionWindow(null, "ATTACK");
        // ShowTransitionWindow returns nothing, so the window is reached through its static
        // instance, which is null while none is open.
        TransitionWindowCtrl.instance?.SetTitle("Loading Bundles...");
        TransitionWindowCtrl.instance?.SetProgress(0.4f);
    }

    protected override void Fill(TransitionWindowCtrl made, bool isLong)
    {
        made.SetOptions(new TransitionWindowOptions { title = isLong
            ? "Loading Atlases of the whole neighbourhood..." : "Loading Bundles..." });
        made.SetProgressLabel(isLong ? "12345/12345" : "3/12");
        made.TipMessages.Show([isLong
            ? "Drop tough ones first, shooters second, the medic last; and if the neighbours look out of their windows, wave to them as if nothing had happened."
            : "Seagulls count as witnesses."], 0);
    }
}
