namespace Game;

sealed class WindowSample : Sample<ClosableWindowCtrl>
{
    protected override void Fill(ClosableWindowCtrl made, bool isLong) => made.SetTitle(isLong ? "EVERYTHING THAT HAPPENED IN THE NEIGHBOURHOOD" : "NEIGHBOURHOOD");
}
