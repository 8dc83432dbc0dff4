namespace Game;

/// <summary>Takes blurred photographs of the screen. Each belongs to whoever shows it.</summary>
public sealed class CameraBlur : Service<CameraBlur>
{
    /// <summary>By how much they are smaller than the screen.</summary>
    const int DownSample = 4;

    Sprite? _texture;

    public void TakeBlurSnapShot() => _texture = Sprite.OfScreen(DownSample);

    /// <summary>The last one.</summary>
    public Sprite? GetBlurTexture() => _texture;
}
