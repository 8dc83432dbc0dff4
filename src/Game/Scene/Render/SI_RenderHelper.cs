using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>What an item looks like: a photograph of its model in its present state.</summary>
public sealed partial class SI_RenderHelper(SceneItemBaseCtrl item)
{
    Thing? _thing;
    Lot? _lot;

    /// <summary>What is drawn, for effects and for what follows it. Null for streets and the ground.</summary>
    public Thing? Thing => _thing.OrNull();

    public void UpdateRenderView()
    {
        var info = item.itemConf!.sceneItemInfo;
        if (info.classType is ClassTypes.Road or ClassTypes.Background || item.IsGone) return;
        var size = info.isoSize;
        _thing ??= item.Node.Add(new Thing { Name = item.instanceId, Position = new(size.X / 2, 0, size.Z / 2), Room = new(size.X / 2, size.Z / 2), Moves = info.isWalkable });
        _thing.Heading = item.GetAngle();
        UpdateParticleList();
        string? name = SceneLooks.Of(item.itemConf, item.state, item.stageHelper?.GetProgress() ?? 0, item.wallHelper?.Piece);
        if (name == _thing.Look?.Name) return;
        _thing.Look = name is null ? null : item.App.Scene.Ask(name);
        OnMoveToCell();
    }

    /// <summary>The paving of its lot goes with it.</summary>
    public void OnMoveToCell()
    {
        Leave();
        if (_thing?.Look is not { } look || Models.Kinds.Find(look.Name) is not { Lot: not 0 and var color }) return;
        var (at, size) = (item.GetPosition(), item.GetSize());
        _lot = new((int)at.X, (int)at.Z, (int)size.X, (int)size.Z, new(color));
        item.App.Scene.Ground.Add(_lot.Value);
    }

    public void Leave()
    {
        if (_lot is { } left) item.App.Scene.Ground.Remove(left);
        _lot = null;
    }
}
