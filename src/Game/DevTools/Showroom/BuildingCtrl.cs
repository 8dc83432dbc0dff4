using Models;

namespace Game;

/// <summary>A building on its lot. It can be picked, carried elsewhere, and made to look different.</summary>
public sealed class BuildingCtrl(string look) : Component<Thing>
{
    PickBox _box = null!;
    Lot? _lot;

    public int Cells { get; private set; }

    /// <summary>Its lower corner.</summary>
    public (int X, int Z) Corner => ((int)MathF.Round(Node.Position.X - Cells / 2f), (int)MathF.Round(Node.Position.Z - Cells / 2f));

    public string Look
    {
        get;
        set
        {
            field = value;
            Node.Look = App.Scene.Ask(value);
        }
    } = look;

    /// <summary>Puts one on the lot that begins at this cell.</summary>
    public static BuildingCtrl Put(Node root, string look, int x, int z)
    {
        float half = Kinds.Find(look)!.Room;
        return root.Add(new Thing { Name = look, Position = new(x + half, 0, z + half), Room = new(half) }).Attach(new BuildingCtrl(look));
    }

    /// <summary>Off the ground while it is being moved; it leaves its lot behind.</summary>
    public bool IsCarried
    {
        get;
        set
        {
            field = value;
            Node.Lift = value ? 0.5f : 0;
            if (value) ClearLot();
            else PaveLot();
        }
    }

    protected override void OnCreate()
    {
        Cells = (int)(2 * Node.Room.X);
        _box = Node.Attach(new PickBox { Size = new(Cells - 0.4f, 2, Cells - 0.4f), Center = new(0, 1, 0) });
        Node.Look = App.Scene.Ask(Look);
        PaveLot();
    }

    protected override void OnDestroy() => ClearLot();

    void PaveLot()
    {
        if (Kinds.Find(Look) is not { Lot: not 0 and var color }) return;
        _lot = new(Corner.X, Corner.Z, Cells, Cells, new(color));
        App.Scene.Ground.Add(_lot.Value);
    }

    void ClearLot()
    {
        if (_lot is { } lot) App.Scene.Ground.Remove(lot);
        _lot = null;
    }
}
