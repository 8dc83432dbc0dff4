namespace Game;

/// <summary>Which side stays when the other follows from the picture's proportions.</summary>
public enum FixedDimension { Width, Height }

static class PictureAspect
{
    /// <summary>Gives a box the form of its picture, once that has been unpacked.</summary>
    public static IEnumerator<Wait> Resize(Box box, Sprite sprite, FixedDimension fixedDimension = FixedDimension.Width)
    {
        yield return Wait.Until(() => sprite.Size != Vector2.Zero);
        if (fixedDimension == FixedDimension.Width) box.Height = box.Size.X * sprite.Size.Y / sprite.Size.X;
        else box.Width = box.Size.Y * sprite.Size.X / sprite.Size.Y;
    }
}
