namespace Game;

/// <summary>A mask in which whatever is behind the window blurs away.</summary>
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
        if (BlurImage.Sprite is not null && !hasSunk) Node.Index = _place; // or what its picture lacks would vanish until the next one
        Run(Photograph(hasSunk));
    }

    protected override void OnDestroy() => Drop();

    /// <summary>A frame later: the window itself comes first, and what makes room for it has begun to leave.</summary>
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

    /// <summary>A window that leaves shall not be in the picture, which shows all that lies below the mask.</summary>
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
