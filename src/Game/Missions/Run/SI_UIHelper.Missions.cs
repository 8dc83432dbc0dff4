using Catalogue;

namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_MissionDetailsBarCtrl? _missionDetailsBar;

    /// <summary>A job waits here.</summary>
    public void ShowMissionDetailsBar(bool show)
    {
        Switch(ref _missionDetailsBar, show && item.missionHelper is not null, Templates.SIC_MissionDetailsBar);
        if (_missionDetailsBar is not { } mark || item.missionHelper is not { Job: var job }) return;
        mark.Show((int)User.instance.missions.Jobs.GetValueOrDefault(job.itemId).Mastery, Items.FindJobLocks(job, User.instance).Count > 0, Items.IsMastered(job, User.instance));
    }
}
