/*
 * Starts the move into a city by giving Load a set of callbacks, most of them from the mission
 * helper: they fetch the scene, supply its light, build the houses and prepare the city once it is
 * shown.
 */
using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class SC_SceneLoadHelper
{
    /// <summary>Loads a city with jobs.</summary>
    /// <param name="testUserId">Id of a developer, who can also see jobs that are still locked.</param>
    public void LoadMissionSceneForMissions(Items.ItemConf missionSetConf, Action? callback = null, string? testUserId = null)
    {
        // During an attack nothing is loaded, yet the callback still runs, so it does not prove
        // that the city is open.
        if (CheckIfAttackActive())
        {
            callback?.Invoke();
            return;
        }
        var jobs = parent.missionHelper;
        UserBase nobody = new() { userId = missionSetConf.itemId.ToString(CultureInfo.InvariantCulture) };
        Load("MISSIONS", new(SceneModes.Missions, nobody,
            Items.instance.GetLinked(missionSetConf.AtLevel(0), "lnsc")?.name ?? EnemyScene, Home)
        {
            // An accepted reply sets currentMissionSetInfo before it calls then; Place and
            // BuildCity read that city.
            Fetch = then => jobs.FetchMissionSceneForMission(missionSetConf, then, testUserId),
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
