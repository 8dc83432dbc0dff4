/*
 * Requests a user's scene from the server, fills the scene from its data and empties it again.
 * LoadUserScene and ClearSceneItems are iterators: nothing runs until the caller steps through
 * them, and each yielded Wait splits the work over frames. While isLoadingScene is set,
 * AddSceneItem neither connects single items nor raises Changed, so the end of the load does this
 * for all of them.
 */
using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class SC_ItemsHelper
{
    /// <summary>Number of items that are added or removed per frame, so that the loading window remains responsive.</summary>
    const int FrameShare = 100;

    readonly Dictionary<int, Json> _envData = [];

    public void CacheEnvironment(int sceneId, Json envData) => _envData[sceneId] = envData;

    public Json? GetEnvironment(int sceneId) => _envData.GetValueOrDefault(sceneId);

    /// <summary>Requests the data of a user's scene from the server.</summary>
    /// <param name="callback">Receives null after an error that was already shown to the player.</param>
    public void FetchUserScene(string userId, Items.ItemConf? sceneConf, Action<Json?> callback)
    {
        Dictionary<string, string?> fields = new() { ["uid"] = userId };
        // The scene ID is sent only while GetEnvironment has no data for it.
        if (sceneConf is not null && GetEnvironment(sceneConf.itemId) is null)
            fields["sid"] = sceneConf.itemId.ToString(CultureInfo.InvariantCulture);
        IO.Api("scene/get", fields, reply =>
        {
            if (reply.IsAccepted) callback(reply.json!["scene"]);
            else
            {
                IOErrors.ShowError(reply.json);
                callback(null);
            }
        }, IORequestOptions.Signed with { waitTillSuccess = true });
    }

    /// <summary>Adds all items to the scene, distributed over several frames.</summary>
    public IEnumerable<Wait> LoadUserScene(string ownerId, Json scene)
    {
        isLoadingScene = true;
        yield return Wait.Frame;
        parent.walkHelper.OnLoadSceneBegin();
        if (scene[HoodField.Things] is { } data)
        {
            string[] keys = [.. data.Keys];
            // GetUnusedInstanceId avoids these IDs. Otherwise an item created between two frames
            // could take the ID of a later entry, and AddSceneItem would return that item instead
            // of adding the entry.
            _expectedIds = keys.ToHashSet();
            for (int i = 0; i < keys.Length; i++)
            {
                var entry = data[keys[i]]!;
                if (parent.sceneMode == SceneModes.Missions
                    && SceneItemBaseCtrl.GetMasteryConfig(entry) is { sceneItemInfo.isTempPlaceholder: true } place)
                    AddPlaceHolder(entry, place);
                else if (IsShown(entry) && AddSceneItem(entry, keys[i], null) is { } item) item.ownerId ??= ownerId;
                LoadingScreens.Show("Loading Dova...", (float)i / keys.Length);
                // Also true for index 0: 250 entries pause after the 1st, 101st and 201st.
                if (i % FrameShare == 0) yield return Wait.Frame;
            }
        }
        yield return Wait.Frame;
        parent.liveHelper.PopulateStages();
        parent.eventsHelper.OnLoadSceneComplete();
        parent.uiHelper.OnLoadSceneComplete();
        isLoadingScene = false;
        Changed.Raise();
    }

    /// <summary>
    /// An entry without a configuration passes too, so that AddSceneItem reports it.
    /// </summary>
    bool IsShown(Json entry) => parent.sceneMode.IsHome || parent.sceneMode == SceneModes.Missions
        || SceneItemBaseCtrl.GetMasteryConfig(entry) is not { sceneItemInfo.isPrivate: true };

    /// <summary>Removes all items from the scene, distributed over several frames.</summary>
    public IEnumerable<Wait> ClearSceneItems()
    {
        // This list is a copy, so it survives clearing the registries. Lookups find none of these
        // items while their nodes are still moving to the buffer.
        var items = GetSceneItems();
        _sceneItems.Clear();
        _sceneItemsGrouped.Clear();
        _listObstacles.Clear();
        for (int i = 0; i < items.Count; i++)
        {
            MoveToBuffer(items[i]);
            LoadingScreens.Show("Clearing...", (float)i / items.Count);
            if (i % FrameShare == 0) yield return Wait.Frame;
        }
        yield return Wait.Frame;
    }
}
