using Catalogue;

namespace Game;

/// <summary>
/// Grid that is shown while the player lays streets. Arrows show where the last street piece can be continued.
/// New pieces are highlighted until the grid disappears.
/// </summary>
public sealed class RoadGridCtrl : Component<Marks>
{
    /// <summary>Width of a street piece in cells.</summary>
    const int Raster = 2;

    /// <summary>
    /// Half the width of a grid line, and of the darker line below it. The two
    /// colours make the grid visible both on bright pavement and on dark streets.
    /// </summary>
    const float Half = 0.03f, HalfEdge = 0.06f;

    static readonly Color Line = Color.White with { A = 0.55f }, Edge = Hue.Night with { A = 0.4f };

    readonly List<SceneItemBaseCtrl> _laid = [];
    MoveArrowsCtrl _waysOn = null!;

    /// <summary>Adds the grid to the scene. To remove it, destroy its node.</summary>
    public static RoadGridCtrl Show() => SceneController.instance!.SceneItemsContainer.Add(new Marks()).Attach(new RoadGridCtrl());

    protected override void OnCreate()
    {
        Draw(HalfEdge, Edge);
        Draw(Half, Line);
        _waysOn = Node.Add(new Marks()).Attach(new MoveArrowsCtrl());
        SceneController.instance!.eventsHelper.OnStreetChanged += OnStreetChanged;
    }

    protected override void OnDestroy()
    {
        foreach (var street in _laid) if (street.IsAlive()) street.roadHelper?.SetColor(1, 1, 1, 1);
    }

    void Draw(float half, Color color)
    {
        const int Length = BuildingArea.Side;
        for (int i = BuildingArea.First + Raster; i < BuildingArea.End; i += Raster)
        {
            Node.All.Add(new(new(i - half, BuildingArea.First, 2 * half, Length), color));
            Node.All.Add(new(new(BuildingArea.First, i - half, Length, 2 * half), color));
        }
    }

    void OnStreetChanged(SceneItemBaseCtrl? laid)
    {
        if (laid is not null) Highlight(laid);
        if (laid is null || SceneController.instance!.eventsHelper.CountStreets() >= Items.instance.GetStreetLimit()) _waysOn.Hide();
        else _waysOn.ShowStreetDirections(laid);
    }

    void Highlight(SceneItemBaseCtrl street)
    {
        street.roadHelper?.SetColor(0, 1, 0, 1);
        _laid.Add(street);
    }
}
