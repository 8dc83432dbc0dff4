namespace Game;

/// <summary>The emblem on the roof of a gang's house. It goes wherever the house goes, and swells by itself.</summary>
/// <param name="house">As it is drawn.</param>
sealed class RoofEmblem(Thing house) : Component<Thing>
{
    /// <summary>A hair before the middle of the house, so that it is drawn after it.</summary>
    static readonly Vector3 Before = new(0.01f, 0, 0.01f);

    float _swell = 1;

    /// <summary>Where it stands on the roof, as it is seen from the foot of the house.</summary>
    Vector2 _foot;

    public static RoofEmblem On(Thing house) =>
        house.Add(new Thing { Name = house.Name, Position = Before, Room = new(1) }).Attach(new RoofEmblem(house));

    /// <param name="look">None when null.</param>
    public void Show(string? look)
    {
        if (look is null) Node.ForgetLook();
        else if (look != Node.Look?.Name)
            (Node.Look, _foot) = (App.Scene.Ask(look), Iso.Project(Models.Kinds.Find(look)!.Foot));
    }

    /// <summary>Once, for a moment.</summary>
    public void Pulse()
    {
        const float Most = 1.3f, Seconds = 0.2f;
        Tween(1, Most, Seconds, size => _swell = size).Then(() => Tween(Most, 1, Seconds, size => _swell = size));
    }

    protected override void OnUpdate()
    {
        (Node.Lift, Node.IsOnTop, Node.Tint, Node.Flash, Node.Grey) = (house.Lift, house.IsOnTop, house.Tint, house.Flash, house.Grey);
        (Node.Outline, Node.OutlineWidth) = (house.Outline, house.OutlineWidth);
        // both grow from the ground, but its foot stays on the roof
        Node.Swell = house.Swell * _swell;
        Node.Sway = house.Sway + _foot * (house.Swell - Node.Swell);
    }
}
