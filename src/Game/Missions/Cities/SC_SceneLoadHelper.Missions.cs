using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class SC_SceneLoadHelper
{
    /// <summary>Shows a city in which there are jobs.</summary>
    public void LoadMissionSceneForMissions(Items.ItemConf missionSetConf, Action? callback = null)
    {
        if (CheckIfAttackActive()) return;
        var jobs = parent.missionHelper;
        UserBase nobody = new() { userId = missionSetConf.itemId.ToString(CultureInfo.InvariantCulture) };
        Load("MISSIONS", new(SceneModes.Missions, nobody, Items.instance.GetLinked(missionSetConf.AtLevel(0), "lnsc")?.name ?? Abroad, Home)
        {
            Fetch = then => jobs.FetchMissionSceneForMission(missionSetConf, then),
            Place = () => jobs.Place,
            Surround = jobs.BuildCity,
            Music = "mission_mode_bg",
            OnShown = () =>
            {
                UIController.ShowMissionModeOverlayWindow();
                jobs.OnCompleteLoadMissionSceneForMissions();
            },
        }, callback);
    }
}
