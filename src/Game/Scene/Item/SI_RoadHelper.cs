namespace Game;

/// <summary>A street is a piece of the ground; its pieces join by themselves.</summary>
public sealed class SI_RoadHelper(SceneItemBaseCtrl item)
{
    (int X, int Z)? _laid;

    public void UpdateRender()
    {
        var at = item.GetPosition();
        var place = ((int)at.X, (int)at.Z);
        if (_laid == place) return;
        Leave();
        _laid = place;
        item.App.Scene.Ground.AddStreet(place.Item1, place.Item2);
    }

    public void Leave()
    {
        if (_laid is var (x, z)) item.App.Scene.Ground.RemoveStreet(x, z);
        _laid = null;
    }
}
