namespace Game;

/// <summary>Shows progress as a row of medals: bright for completed steps, dark for the remaining ones.</summary>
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
