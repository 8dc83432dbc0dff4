using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>The free ground grows round what stands in the hood, gives way where something is built, and grows back.</summary>
public sealed class GroundController : Component
{
    /// <summary>Puts pool, chess board and sun mosaic round the mansion of a newcomer.</summary>
    const int HomeSeed = 4;

    readonly HashSet<(int X, int Z)> _taken = [];
    (int Version, UserBase? Owner) _seen = (-1, null);

    public static GroundController? instance => Single<GroundController>.It;

    /// <summary>Closed ways round single houses, for whoever strolls. The first are the busiest.</summary>
    public IReadOnlyList<House> Houses { get; private set; } = [];

    /// <summary>Nothing stands on the cell, and no car drives there.</summary>
    public bool IsFree(int x, int z) => !_taken.Contains((x, z)) && !App.Scene.Ground.IsStreet(x, z);

    protected override void OnCreate() => Single<GroundController>.It = this;

    protected override void OnLateUpdate()
    {
        var (ground, items) = (App.Scene.Ground, SceneController.instance!.itemsHelper);
        if (items.isLoadingScene || SurroundingsMainSceneCtrl.instance!.IsAway
            || _seen == (ground.Version, SceneController.instance.sceneUser)) return;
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
            if (info.isoValidPos != Vector3.Zero) continue; // nobody strolls round what stands in the water
            if (info.classType is ClassTypes.Decorations or ClassTypes.Wall or ClassTypes.Mine && size.X <= 1)
                plants.Add(((int)at.X, (int)at.Z));
            else houses.Add(new(item.renderHelper.Thing?.Look?.Name ?? "", (int)at.X, (int)at.Z, (int)MathF.Max(size.X, size.Z)));
        }
        Houses = houses;
        bool isWorkbench = SceneController.instance is { sceneMode: SceneModes.ExplotionCheck, sceneUser: not User };
        if (isWorkbench && Taste is null) Growth.Strew(ground);
        else Growth.Cover(ground, new(SeedOf(SceneController.instance.sceneUser), houses, ground.IsStreet, plants, Taste));
        SceneController.instance.grid.Follow(SceneController.instance.sceneMode.IsFight ? null : ground);
        _seen = (ground.Version, SceneController.instance.sceneUser);
    }

    static IReadOnlyList<Models.Floor>? Taste =>
        SceneController.instance!.sceneLoadHelper.defenderSceneConf is { } scene && Items.instance.GetLinked(scene, "sbg") is { } land
            ? Wishes.TasteOf(land.name) : null;

    /// <summary>Everybody else's ground is another one, and always the same.</summary>
    static int SeedOf(UserBase? owner) =>
        owner is null || owner == User.instance ? HomeSeed
            : owner.userId.Aggregate(HomeSeed, static (seed, letter) => seed * 31 + letter & 0xFFFF);
}
