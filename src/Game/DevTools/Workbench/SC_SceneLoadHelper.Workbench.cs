using Catalogue;

namespace Game;

public sealed partial class SC_SceneLoadHelper
{
    /// <summary>Loads an empty ground on which the workbench places its items.</summary>
    /// <param name="scene">One of <see cref="Workbench.Grounds"/>.</param>
    public void LoadWorkbench(Workbench bench, Items.ItemConf scene)
    {
        const string City = "_SCENE";
        const int Free = 12; // half the size of the free area, in cells
        bool isCity = scene.group.groupName == "MISSION_SCENES";
        Load("EDIT_BASE", new(SceneModes.ExplotionCheck, new() { userId = scene.name }, scene.name)
        {
            Fetch = static then => then(Json.NewObject()),
            Music = "beats_edit_mode",
            Place = static () => new(Hour: 13f / 24), // in daylight, regardless of the current time
            Surround = () =>
            {
                if (isCity)
                    SurroundingsMainSceneCtrl.instance!.ShowCity(CityStyles.Find(scene.name.Replace(City, "")) with { Landmarks = [] },
                        [new("", -Free, -Free, 2 * Free)], []);
                else SurroundingsMainSceneCtrl.instance!.Show();
                parent.grid.SetGround(null);
            },
            OnShown = () =>
            {
                bench.Begin();
                UIController.ShowFXBuilderWindow(bench);
            },
        }, null);
    }
}
