namespace Game;

/// <summary>A row of medals for what is done, and of empty places for what is left.</summary>
public static class Medals
{
    public static void Fill(Box row, int done, int all)
    {
        const float Medal = 34, Place = 22;
        row.DestroyChildren();
        for (int i = 0; i < all; i++) row.Add(i < done ? New("icon_badges", Color.White, Medal) : New("disc", Hue.Night, Place));
    }

    static Image New(string picture, Color tint, float size) =>
        new() { Sprite = Sprite.Named(picture), Tint = tint, Width = size, Height = size, Anchor = Anchor.Center };
}
