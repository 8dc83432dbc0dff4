/*
 * Fills the line with a message only; Icon and IsBusy are not set, so picture and glow stay as
 * created.
 */
namespace Game;

sealed class EmptyLineSample : Sample<EmptyLineCtrl>
{
    protected override void Fill(EmptyLineCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 420);
        made.Message = isLong
            ? "Nobody has written anything here so far, which is a pity: be the first to say hello to all of your neighbours!"
            : "Nobody has written anything yet.";
    }
}
