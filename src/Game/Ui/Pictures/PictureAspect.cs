namespace Game;

/// <summary>The dimension that stays unchanged when the other one is adapted to the aspect ratio of the picture.</summary>
public enum FixedDimension { Width, Height }

static class PictureAspect
{
    /// <summary>Adapts the size of a box to the aspect ratio of its picture, as soon as the picture has been decoded.</summary>
    public static IEnumerator<Wait> Resize(Box box, Sprite sprite, FixedDimension fixedDimension = FixedDimension.Width)
    {
        yield return Wait.Until(() => sprite.Size != Vector2.Zero);
        if (fixedDimension == FixedDimension.Width) box.Height = box.Size.X * sprite.Size.Y / sprite.Size.X;
        else box.Width = box.Size.Y * sprite.Size.X / sprite.Size.Y;
    }
}
