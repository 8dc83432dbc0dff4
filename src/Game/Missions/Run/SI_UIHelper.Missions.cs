/*
 * Shows the mark above a job's target, reading the player's progress, locks and mastery afresh on
 * each call.
 */
using Catalogue;

namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_MissionDetailsBarCtrl? _missionDetailsBar;

    /// <summary>Shows or hides the mark above the target of a job.</summary>
    public void ShowMissionDetailsBar(bool show)
    {
        // Without a mission helper the item has no job, so the mark is hidden even if show is
        // true.
        SetVisible(ref _missionDetailsBar, show && item.missionHelper is not null, Templates.SIC_MissionDetailsBar);
        if (_missionDetailsBar is not { } mark || item.missionHelper is not { Job: var job }) return;
        var player = User.instance;
        // A job the player has no record of falls back to the default entry.
        int mastered = (int)player.missions.Jobs.GetValueOrDefault(job.itemId).Mastery;
        mark.Show(mastered, Items.FindJobLocks(job, player).Count > 0, Items.IsMastered(job, player));
    }
}
