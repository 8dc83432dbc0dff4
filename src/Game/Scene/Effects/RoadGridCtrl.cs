namespace Game;

/// <summary>The raster on which streets are laid, while the player lays them.</summary>
public sealed class RoadGridCtrl : Component<Marks>
{
    /// <summary>Cells of a piece of street.</summary>
    const int Raster = 2;

    const float Half = 0.03f;

    static readonly Color Line = Color.White with { A = 0.4f };

    public void Init()
    {
        Node.All.Clear();
        const int Length = Estate.Last + 1 - Estate.First;
        for (int i = Estate.First + Raster; i < Estate.Last + 1; i += Raster)
        {
            Node.All.Add(new(new(i - Half, Estate.First, 2 * Half, Length), Line));
            Node.All.Add(new(new(Estate.First, i - Half, Length, 2 * Half), Line));
        }
    }
}
