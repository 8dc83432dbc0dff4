namespace Game;

/// <summary>Takes blurred screenshots. The component that shows a screenshot has to release it.</summary>
public sealed class CameraBlur : Service<CameraBlur>
{
    /// <summary>Factor by which the screenshots are smaller than the screen.</summary>
    const int DownSample = 4;

    Sprite? _texture;

    public void TakeBlurSnapShot() => _texture = Sprite.OfScreen(DownSample);

    /// <summary>Returns the last screenshot.</summary>
    public Sprite? GetBlurTexture() => _texture;
}
