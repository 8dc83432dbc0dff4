namespace Game;

public sealed class FocusSceneItemWindowOptions : ClosableWindowOptions
{
    /// <summary>The node to follow. If null, the window only waits.</summary>
    public Node? focusSceneItem;

    /// <summary>Seconds to follow the node, and seconds until the window closes.</summary>
    public float followTime = 1, closeAfterDelay = 1;

    /// <summary>Moves the view back to the mansion at the end.</summary>
    public bool focusTownCenterOnClose;
}

/// <summary>Invisible window that makes the camera follow a node and then closes itself. While it is open, the next windows wait.</summary>
public sealed class FocusSceneItemWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    const float Near = 5, Far = 15, Approach = 2, Return = 0.5f;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.CameraFollowing;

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

    /// <summary>Ends the ride early and returns control of the camera to the player.</summary>
    public override void OnClickAndroidBack()
    {
        CameraController.instance!.FollowSceneItem(null, -1);
        Finish();
    }

    /// <summary>
    /// Closes when a full-screen window opens. Otherwise, the camera would move later, while the player does something else.
    /// </summary>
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
