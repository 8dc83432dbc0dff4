using Catalogue;

namespace Game;

/// <summary>Replaces the scene: requests the data of the new one, removes the old items, creates the new ones and shows them.</summary>
public sealed partial class SC_SceneLoadHelper : SceneHelper
{
    /// <summary>True if a complete scene is shown, which remains if the next one can't be loaded.</summary>
    bool _isShown;

    /// <summary>Replaces the scene with the given data.</summary>
    public void LoadScene(string ownerId, Json sceneData, Action callback, Items.ItemConf? sceneConf) =>
        Main.instance!.Run(Replace(ownerId, sceneData, sceneConf, callback).GetEnumerator());

    public void UnLoadScene(Action callback) => Main.instance!.Run(Clear(callback).GetEnumerator());

    /// <summary>
    /// Returns all steps for one routine, so that an error in any step ends the whole load and is reported to the caller.
    /// </summary>
    IEnumerable<Wait> Replace(string ownerId, Json sceneData, Items.ItemConf? sceneConf, Action callback, Action? surround = null)
    {
        LoadingScreens.Show("Clearing...", 0.2f);
        parent.SceneItemsContainer.Active = false;
        foreach (var wait in Clear()) yield return wait;
        surround?.Invoke();
        MergeEnvironment(sceneData, sceneConf);
        yield return parent.preloadHelper.PreloadSceneAssets(sceneData, sceneConf, ownerId,
            requestDownload: parent.sceneMode == SceneModes.Play);
        LoadingScreens.Show("Loading Dova...", 0.6f);
        foreach (var wait in parent.itemsHelper.LoadUserScene(ownerId, sceneData)) yield return wait;
        if (sceneConf is not null) parent.itemsHelper.AddGround(sceneConf);
        parent.dayNightHelper.OnSceneLoadComplete(sceneConf);
        parent.SceneItemsContainer.Active = true;
        foreach (var wait in ShowWhenReady()) yield return wait;
        _isShown = true;
        callback();
    }

    IEnumerable<Wait> Clear(Action? callback = null)
    {
        _isShown = false;
        parent.dayNightHelper.OnSceneUnload();
        parent.attackHelper.OnUnloadScene();
        parent.repairStateHelper.CancelLastRepairProgress();
        parent.walkHelper.OnUnloadScene();
        parent.particlesHelper.StopAllParticles();
        parent.particlesHelper.ClearAllSkidMarks();
        parent.grid.FullResetCellInfo();
        foreach (var child in parent.SceneItemsContainer.Children) (child as Marks)?.All.Clear(); // removes the marks of the old items
        foreach (var wait in parent.itemsHelper.ClearSceneItems()) yield return wait;
        PictureUsage.instance.UnloadUnUsedAssets();
        callback?.Invoke();
    }

    /// <summary>
    /// Waits for the pictures of the scene. Saved pictures are available quickly. Pictures that
    /// still have to be created can also appear later, while the player already uses the scene.
    /// Only a fight waits longer, because the player must be able to recognise buildings and units.
    /// </summary>
    IEnumerable<Wait> ShowWhenReady()
    {
        const float Patience = 2, Most = 12;
        var scene = parent.App.Scene;
        var crew = parent.sceneMode == SceneModes.Attack ? parent.attackHelper.PreloadUnits() : [];
        var rehearsal = parent.sceneMode.IsHome && Launch.instance.PhotoCacheFolder is not null
            ? WindowWarmUp.Begin(parent.App.Screen) : null;
        for (int i = 0; i < 2; i++) yield return Wait.Frame; // the pictures are requested when the first frames are drawn
        rehearsal?.Destroy();
        double start = parent.App.Clock.RealTime;
        for (float all = 1; IsWorthWaiting() || TransitionWindowCtrl.instance is { IsRead: false };)
        {
            all = MathF.Max(all, scene.PendingPictures);
            LoadingScreens.Show("Hold On...", 1 - scene.PendingPictures / all);
            yield return Wait.Frame;
        }
        LoadingScreens.Show("Hold On...", 1);
        scene.IsCovered = false;
        for (int i = 0; i < 2; i++) yield return Wait.Frame; // the first frames take longer, so the loading window still hides them

        bool IsWorthWaiting() =>
            scene.PendingPictures > 0 && parent.App.Clock.RealTime < start + (parent.sceneMode.IsFight && IsIncomplete() ? Most : Patience);

        bool IsIncomplete() => HasBlocks(scene) || crew.Exists(static look => !look.IsReady);
    }

    static bool HasBlocks(Scene scene)
    {
        foreach (var thing in scene.Standing) if (thing.Look is { IsReady: false }) return true;
        return false;
    }

    /// <summary>
    /// Adds the scenery to the data of the scene. It is the same for all scenes with this configuration, so the server only sends it once.
    /// </summary>
    void MergeEnvironment(Json sceneData, Items.ItemConf? sceneConf)
    {
        if (sceneConf is null || sceneData[HoodField.Things] is not { IsObject: true } data) return;
        var items = parent.itemsHelper;
        if (sceneData["env"] is { IsObject: true } sent) items.CacheEnvironment(sceneConf.itemId, sent);
        if (items.GetEnvironment(sceneConf.itemId) is not { } environment) return;
        foreach (string key in environment.Keys)
        {
            var entry = environment[key]!;
            if (!entry.IsObject) continue;
            entry["_env"] = new(true);
            if (data[$"env:{key}"] is null) data[$"env:{key}"] = entry;
        }
    }
}
