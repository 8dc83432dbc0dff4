namespace Game;

public sealed class FocusSceneItemWindowOptions : ClosableWindowOptions
{
    /// <summary>Somebody or something in the hood. Null only waits.</summary>
    public Node? focusSceneItem;

    /// <summary>Seconds.</summary>
    public float followTime = 1, closeAfterDelay = 1;

    /// <summary>The view goes back to the mansion.</summary>
    public bool focusTownCenterOnClose;
}

/// <summary>Takes the view along with something, and goes by itself. There is nothing of its own to see.</summary>
public sealed class FocusSceneItemWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    const float Near = 5, Far = 15, Approach = 2, Return = 0.5f;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.Ride;

    public bool TakesBackKey => !IsWindowCloseCalled();

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not FocusSceneItemWindowOptions own) return;
        if (own.focusSceneItem.IsAlive())
        {
            CameraController.instance!.ZoomTo(Near, Approach);
            if (own.followTime > 0) CameraController.instance.FollowSceneItem(own.focusSceneItem, own.followTime);
        }
        After(own.closeAfterDelay, Finish);
    }

    /// <summary>The player has seen enough. The view is his again.</summary>
    public override void OnClickAndroidBack()
    {
        CameraController.instance!.FollowSceneItem(null, -1);
        Finish();
    }

    /// <summary>The player has opened a page. Later the view would be taken away from what he does then.</summary>
    protected override void OnUpdate()
    {
        if (App.Scene.Camera is null) Close();
    }

    void Finish()
    {
        if (IsWindowCloseCalled()) return;
        if (GetOptions<FocusSceneItemWindowOptions>() is { focusTownCenterOnClose: true }) GoBack();
        Close();
    }

    static void GoBack()
    {
        if (SceneController.instance?.itemsHelper.GetSceneItem("tc") is not { } mansion) return;
        var camera = CameraController.instance!;
        camera.ZoomTo(Far, Return);
        camera.FollowSceneItem(null, -1);
        camera.FocusToTarget(mansion, Return);
    }
}
