namespace Game;

/// <summary>Shows how often a job or a city has been mastered, with up to three golden stars.</summary>
public sealed class MasteryStarsCtrl : Component<Box>
{
    [Part] public Box Stars;

    /// <summary>Width and height of each star in units.</summary>
    public float Size { set { foreach (var star in Stars.Children) ((Image)star).Width = ((Image)star).Height = value; } }

    public void Show(int mastered)
    {
        foreach (var star in Stars.Children) ((Image)star).Tint = mastered-- > 0 ? Hue.Gold : Hue.Plum;
    }
}
