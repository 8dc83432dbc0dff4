namespace Game;

/// <summary>How often a job or a city has been mastered, of three times.</summary>
public sealed class MasteryStarsCtrl : Component<Box>
{
    [Part] public Box Stars;

    /// <summary>Units from edge to edge of each.</summary>
    public float Size { set { foreach (var star in Stars.Children) ((Image)star).Width = ((Image)star).Height = value; } }

    public void Show(int mastered)
    {
        foreach (var star in Stars.Children) ((Image)star).Tint = mastered-- > 0 ? Hue.Gold : Hue.Plum;
    }
}
