using Models;

namespace Game;

/// <summary>Adds scenery that has no owner and can't be selected.</summary>
public sealed class Props(Node root)
{
    public Ground Ground => root.App!.Scene.Ground;

    /// <param name="name">Name of the model.</param>
    public Thing Put(string name, float x, float z, bool moves = false) => root.Add(new Thing
    {
        Name = name, Position = new(x, 0, z), HalfSize = new(Kinds.Find(name)!.HalfWidth), Look = root.App!.Scene.Ask(name), Moves = moves
    });
}
