namespace Game;

/// <summary>A row of medals for what is done, and of their shadows for what is left.</summary>
public static class Medals
{
    public static void Fill(Box row, int done, int all)
    {
        const float Size = 34;
        row.DestroyChildren();
        for (int i = 0; i < all; i++)
            row.Add(new Image
            {
                Sprite = Sprite.Named("icon_badges"), Tint = i < done ? Color.White : Hue.Night with { A = 0.5f },
                Width = Size, Height = Size, Anchor = Anchor.Center,
            });
    }
}
