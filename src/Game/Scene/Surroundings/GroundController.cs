using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Designs the free ground of the hood again whenever a building or a street changes.</summary>
public sealed class GroundController : Component
{
    /// <summary>Seed that places the pool, the chess board and the sun mosaic around the mansion of a new player.</summary>
    const int HomeSeed = 4;

    readonly HashSet<(int X, int Z)> _taken = [];
    (int Version, UserBase? Owner) _seen = (-1, null);

    public static GroundController? instance => Single<GroundController>.It;

    /// <summary>Buildings around which passers-by can walk. There are more people around the first ones.</summary>
    public IReadOnlyList<House> Houses { get; private set; } = [];

    /// <summary>Returns true if there is neither an item nor a street on the cell.</summary>
    public bool IsFree(int x, int z) => !_taken.Contains((x, z)) && !App.Scene.Ground.IsStreet(x, z);

    protected override void OnCreate() => Single<GroundController>.It = this;

    protected override void OnLateUpdate()
    {
        var (ground, items) = (App.Scene.Ground, SceneController.instance!.itemsHelper);
        if (items.isLoadingScene || SurroundingsMainSceneCtrl.instance!.IsCityShown
            || _seen == (ground.Version, SceneController.instance.sceneUser)) return;
        bool isWorkbench = SceneController.instance is { sceneMode: SceneModes.ExplotionCheck, sceneUser: not User };
        if (items.GetSceneItems().Count == 0 && !isWorkbench) return; // the last hood has been removed, and the next one is not loaded yet
        SurroundingsMainSceneCtrl.instance!.Junctions?.Follow(ground);
        List<House> houses = [];
        HashSet<(int X, int Z)> plants = [];
        _taken.Clear();
        foreach (var item in items.GetSceneItems())
        {
            if (item.itemConf?.sceneItemInfo is not { isWalkable: false, classType: not (ClassTypes.Road
                or ClassTypes.Background) } info) continue;
            var (at, size) = (item.GetPosition(), item.GetSize());
            for (int i = 0; i < size.X * size.Z; i++) _taken.Add(((int)at.X + i % (int)size.X, (int)at.Z + i / (int)size.X));
            if (info.isoValidPos != Vector3.Zero) continue; // items with a fixed place are in the water, where nobody can walk
            if (info.classType is ClassTypes.Decorations or ClassTypes.Wall or ClassTypes.Mine && size.X <= 1)
                plants.Add(((int)at.X, (int)at.Z));
            else houses.Add(new(item.renderHelper.Thing?.Look?.Name ?? "", (int)at.X, (int)at.Z, (int)MathF.Max(size.X, size.Z)));
        }
        Houses = houses;
        if (isWorkbench && AllowedPieces is null) GardenDesigner.CoverWithSand(ground);
        else GardenDesigner.Design(ground, new(SeedOf(SceneController.instance.sceneUser), houses, ground.IsStreet, plants, AllowedPieces));
        SceneController.instance.grid.SetGround(SceneController.instance.sceneMode.IsFight ? null : ground);
        _seen = (ground.Version, SceneController.instance.sceneUser);
    }

    static IReadOnlyList<Models.Floor>? AllowedPieces =>
        SceneController.instance!.sceneLoadHelper.defenderSceneConf is { } scene && Items.instance.GetLinked(scene, "sbg") is { } land
            ? GardenPieces.GetAllowedPieces(land.name) : null;

    /// <summary>Returns the seed for the ground of an owner. It is calculated from the user ID, so it never changes.</summary>
    static int SeedOf(UserBase? owner) =>
        owner is null || owner == User.instance ? HomeSeed
            : owner.userId.Aggregate(HomeSeed, static (seed, letter) => seed * 31 + letter & 0xFFFF);
}
