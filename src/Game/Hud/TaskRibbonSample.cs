/*
 * Fills the ribbon with one of two fixed tasks, both one step short of done, so the line is amber.
 */
namespace Game;

sealed class TaskRibbonSample : Sample<TaskRibbonCtrl>
{
    protected override void Fill(TaskRibbonCtrl made, bool isLong) => Show(made, isLong);

    public static void Show(TaskRibbonCtrl made, bool isLong)
    {
        if (isLong) made.Show("Second National Bank at Level 10", Sprite.Named("icon_bank"), 999_999, 1_000_000);
        else made.Show("Empty three tills", Sprite.Named("cash"), 2, 3);
    }
}
