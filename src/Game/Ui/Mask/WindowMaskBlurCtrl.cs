namespace Game;

/// <summary>A mask that shows a blurred picture of the screen behind the window.</summary>
public sealed class WindowMaskBlurCtrl : WindowMaskCtrl
{
    [Part] public Image BlurImage;

    int _place;

    public override void OnFinishHideAnimation()
    {
        base.OnFinishHideAnimation();
        ReleasePicture();
    }

    protected override void PrepareForShowWindow()
    {
        bool hasSunk = Node.Index < _place;
        if (BlurImage.Sprite is not null && !hasSunk) Node.Index = _place; // windows missing in the old picture must stay in front of it
        Run(TakeSnapshot(hasSunk));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        App.Scene.ScreenCovers.Add(BlurImage);
    }

    protected override void OnDestroy()
    {
        App.Scene.ScreenCovers.Remove(BlurImage);
        ReleasePicture();
    }

    /// <summary>
    /// Takes the picture in the next frame. The window opens faster this way, and windows that make room for it have begun to close.
    /// </summary>
    IEnumerator<Wait> TakeSnapshot(bool hasSunk)
    {
        yield return Wait.Frame;
        MoveBelowWindow();
        MoveBelowClosingWindows();
        if (BlurImage.Sprite is not null && !hasSunk && !HasOpenWindowBelow()) yield break;
        ReleasePicture();
        CameraBlur.instance.TakeBlurSnapShot();
        BlurImage.Sprite = CameraBlur.instance.GetBlurTexture();
    }

    /// <summary>
    /// Moves the mask behind windows that are closing. The picture shows everything behind the mask, and must not contain them.
    /// </summary>
    void MoveBelowClosingWindows()
    {
        var windows = Node.Parent!.Children;
        int place = Node.Index;
        while (place > 0 && windows[place - 1].Get<ClosableWindowCtrl>()?.IsWindowCloseCalled() == true) place--;
        Node.Index = _place = place;
    }

    void ReleasePicture()
    {
        BlurImage.Sprite?.Free();
        BlurImage.Sprite = null;
    }
}
