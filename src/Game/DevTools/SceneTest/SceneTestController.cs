using Catalogue;

namespace Game;

/// <summary>What those who make the game may do in a scene beyond its rules. All of it is off when the game starts.</summary>
public sealed class SceneTestController : Service<SceneTestController>
{
    readonly List<SceneItemBaseCtrl> _signed = [];

    /// <summary>Anything may stand anywhere.</summary>
    public bool sceneBuildMode { get; set; }

    /// <summary>Switched in the test scene. Nothing asks for it yet.</summary>
    public bool attackMode { get; set; }

    /// <summary>Whatever is tapped says what the hood calls it, and where it walks its rounds.</summary>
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
                camera.OnItemTap += Sign;
                camera.OnClickGround += OnClickGround;
                return;
            }
            camera.OnItemTap -= Sign;
            camera.OnClickGround -= OnClickGround;
            TakeSigns();
        }
    }

    void Sign(CameraControllerEvent tap)
    {
        TakeSigns();
        if (tap.sceneItem.OrNull() is not { } item) return;
        Add(item, item.instanceId);
        var round = item.data[ThingMark.Round];
        for (int i = 0; i < round?.Count; i++)
            if (SceneController.instance!.itemsHelper.GetSceneItem(round[i]!.Text) is { } corner)
                Add(corner, $"{item.instanceId}- target-{i}");

        void Add(SceneItemBaseCtrl signed, string tip)
        {
            signed.uiHelper.ShowTip(true, tip);
            _signed.Add(signed);
        }
    }

    void OnClickGround(CameraControllerEvent tap) => TakeSigns();

    void TakeSigns()
    {
        foreach (var item in _signed) if (item.IsAlive()) item.uiHelper.ShowTip(false);
        _signed.Clear();
    }
}
