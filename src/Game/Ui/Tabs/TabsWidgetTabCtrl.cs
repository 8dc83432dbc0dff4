/*
 * Gives the tab's animator the motion from the options, using the template's animator, one on the
 * node or a newly attached one. This happens before the base class applies the options, because
 * that already sets the selected state on the animator.
 */
namespace Game;

/// <summary>A tab that can have its own animation.</summary>
public class TabsWidgetTabCtrl : ButtonSetButtonCtrl
{
    public override void SetOptions(BaseComponentOptions? options)
    {
        if (options is DataListItemOptions { item: ButtonSetButtonOptions { customAnimatorController: { } motion } })
            (Animator ??= Node.Get<Animator>() ?? Node.Attach<Animator>()).Motion = motion;
        base.SetOptions(options);
    }
}
