namespace Game;

/// <summary>A mask that shows a blurred picture of the screen behind the window.</summary>
public sealed class WindowMaskBlurCtrl : WindowMaskCtrl
{
    [Part] public Image BlurImage;

    int _place;

    public override void OnFinishHideAnimation()
    {
        base.OnFinishHideAnimation();
        Drop();
    }

    protected override void PrepareForShowWindow()
    {
        bool hasSunk = Node.Index < _place;
        if (BlurImage.Sprite is not null && !hasSunk) Node.Index = _place; // windows missing in the old picture must stay in front of it
        Run(Photograph(hasSunk));
    }

    protected override void OnDestroy() => Drop();

    /// <summary>
    /// Takes the picture in the next frame. The window opens faster this way, and windows that make room for it have begun to close.
    /// </summary>
    IEnumerator<Wait> Photograph(bool hasSunk)
    {
        yield return Wait.Frame;
        LieBelowWindow();
        SinkBelowLeaving();
        if (BlurImage.Sprite is not null && !hasSunk && !HasOpenWindowBelow()) yield break;
        Drop();
        CameraBlur.instance.TakeBlurSnapShot();
        BlurImage.Sprite = CameraBlur.instance.GetBlurTexture();
        App.Scene.Curtain = BlurImage;
    }

    /// <summary>
    /// Moves the mask behind windows that are closing. The picture shows everything behind the mask, and must not contain them.
    /// </summary>
    void SinkBelowLeaving()
    {
        var windows = Node.Parent!.Children;
        int place = Node.Index;
        while (place > 0 && windows[place - 1].Get<ClosableWindowCtrl>()?.IsWindowCloseCalled() == true) place--;
        Node.Index = _place = place;
    }

    void Drop()
    {
        BlurImage.Sprite?.Free();
        BlurImage.Sprite = null;
    }
}
