/*
 * Copies the training state of the parent building into the sign's parts each time UpdateProgress
 * is called.
 */
using Catalogue;

namespace Game;

/// <summary>The unit in training above its building, with the remaining time.</summary>
public sealed class SIC_TrainingProgressBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public TimeLeftCtrl Time;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Level;

    public void UpdateProgress(Items.ItemConf unit)
    {
        // Without a parent there is no instance id to look up, so the old values stay.
        if (Parent is not { } building) return;
        var (left, whole) = Items.instance.GetCurrentTrainingTime(User.instance, building.instanceId, (long)User.instance.Now());
        Time.Show(left, whole);
        Face.SetUrl(unit.info.thumbUrl);
        // The label is one higher than masteryLevel: 0 shows as L1.
        Level.Text = $"L{unit.masteryLevel + 1}";
    }
}
