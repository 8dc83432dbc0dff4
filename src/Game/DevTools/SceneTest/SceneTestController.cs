using Catalogue;

namespace Game;

/// <summary>Developer settings that override the rules of a scene. All are off when the game starts.</summary>
public sealed class SceneTestController : Service<SceneTestController>
{
    readonly List<SceneItemBaseCtrl> _itemsWithTips = [];

    /// <summary>Allows items to be placed anywhere.</summary>
    public bool sceneBuildMode { get; set; }

    /// <summary>Toggled in the test scene, but without effect so far.</summary>
    public bool attackMode { get; set; }

    /// <summary>Shows the instance ID of each tapped item, and marks the stops of its patrol route.</summary>
    public bool addItemsEnabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            var camera = CameraController.instance!;
            if (value)
            {
                camera.OnItemTap += ShowTips;
                camera.OnClickGround += OnClickGround;
                return;
            }
            camera.OnItemTap -= ShowTips;
            camera.OnClickGround -= OnClickGround;
            HideTips();
        }
    }

    void ShowTips(CameraControllerEvent tap)
    {
        HideTips();
        if (tap.sceneItem.OrNull() is not { } item) return;
        Add(item, item.instanceId);
        var round = item.data[ThingMark.WanderTargets];
        for (int i = 0; i < round?.Count; i++)
            if (SceneController.instance!.itemsHelper.GetSceneItem(round[i]!.Text) is { } corner)
                Add(corner, $"{item.instanceId}- target-{i}");

        void Add(SceneItemBaseCtrl signed, string tip)
        {
            signed.uiHelper.ShowTip(true, tip);
            _itemsWithTips.Add(signed);
        }
    }

    void OnClickGround(CameraControllerEvent tap) => HideTips();

    void HideTips()
    {
        foreach (var item in _itemsWithTips) if (item.IsAlive()) item.uiHelper.ShowTip(false);
        _itemsWithTips.Clear();
    }
}
