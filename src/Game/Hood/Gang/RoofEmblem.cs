namespace Game;

/// <summary>The emblem on the roof of a gang member's building. It follows the building, and can be enlarged independently.</summary>
/// <param name="house">The picture of the building.</param>
sealed class RoofEmblem(Thing house) : Component<Thing>
{
    /// <summary>Slightly in front of the building's centre, so that the emblem is drawn after the building.</summary>
    static readonly Vector3 DrawOffset = new(0.01f, 0, 0.01f);

    float _swell = 1;

    /// <summary>Position on the roof, relative to the base of the building on the screen.</summary>
    Vector2 _foot;

    public static RoofEmblem On(Thing house) =>
        house.Add(new Thing { Name = house.Name, Position = DrawOffset, HalfSize = new(1) }).Attach(new RoofEmblem(house));

    /// <param name="look">Look of the emblem. Null hides it.</param>
    public void Show(string? look)
    {
        if (look is null) Node.ForgetLook();
        else if (look != Node.Look?.Name)
            (Node.Look, _foot) = (App.Scene.Ask(look), Iso.Project(Models.Kinds.Find(look)!.Offset));
    }

    /// <summary>Enlarges the emblem for a moment.</summary>
    public void Pulse()
    {
        const float Most = 1.3f, Seconds = 0.2f;
        Tween(1, Most, Seconds, size => _swell = size).Then(() => Tween(Most, 1, Seconds, size => _swell = size));
    }

    protected override void OnUpdate()
    {
        (Node.Lift, Node.IsOnTop, Node.Tint, Node.Flash, Node.Grey) = (house.Lift, house.IsOnTop, house.Tint, house.Flash, house.Grey);
        (Node.Outline, Node.OutlineWidth) = (house.Outline, house.OutlineWidth);
        // Both grow from the ground, but the emblem must stay on the roof.
        Node.Swell = house.Swell * _swell;
        Node.Sway = house.Sway + _foot * (house.Swell - Node.Swell);
    }
}
