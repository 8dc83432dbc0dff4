using Catalogue;

namespace Game;

public sealed class SkillPointsWidgetOptions : WidgetItemOptions;

/// <summary>Lets the player spend skill points on permanent boosts for all units.</summary>
public sealed class SkillPointsWidgetCtrl : WidgetItemCtrl
{
    /// <summary>Name of the setting that stores how many skill points the player has already seen on this page.</summary>
    const string Seen = "skill_points_seen";

    internal static readonly Dictionary<string, string> Pictures = new()
    {
        [Stat.AttackPower] = "icon_attack_power_boost", [Stat.DefensePower] = "icon_defense_power_boost",
        [Stat.AttackHealth] = "icon_attack_hp_boost", [Stat.DefenseHealth] = "icon_defense_hp_boost",
    };

    /// <summary>Steps that the player has bought, but that the server has not confirmed yet. They are shown immediately.</summary>
    readonly List<Boost> _unconfirmed = [];

    readonly List<(Boost Boost, BoostTileCtrl Tile)> _tiles = [];
    bool _isSeen;

    [Part] public StatTileCtrl Points;
    [Part] public Grid Boosts;

    /// <summary>Returns the number of skill points that are new since the player last opened this page.</summary>
    public static long CountNew() => Math.Max(0, User.instance.stats.skillPoints - LocalStore.instance.GetUserData(Seen, 0L));

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Boosts.DestroyChildren();
        _tiles.Clear();
        _isSeen = options is SkillPointsWidgetOptions;
        foreach (var boost in Items.instance.Boosts)
        {
            var tile = Templates.BoostTile.Create(Boosts);
            tile.More.Click += () => BuyStep(boost);
            _tiles.Add((boost, tile));
        }
        Follow();
    }

    protected override void OnCreate() => User.instance.OnStatsUpdate += Follow;

    void Follow()
    {
        long points = User.instance.stats.skillPoints, left = points - _tiles.Sum(tile => CostOfUnconfirmed(tile.Boost));
        Points.Show("icon_skill_white", $"{left}", Items.instance.GetPropertyName(Stat.SkillPoints, isMultiName: left != 1));
        foreach (var (boost, tile) in _tiles) tile.Show(Pictures[boost.Stat], boost, User.instance, left, CountUnconfirmed(boost));
        if (!_isSeen || LocalStore.instance.GetUserData(Seen, 0L) == points) return;
        LocalStore.instance.SetUserData(Seen, points);
        PlayModeOverlayWindowCtrl.instance?.CountNews();
    }

    int CountUnconfirmed(Boost boost) => _unconfirmed.Count(step => step == boost);

    int CostOfUnconfirmed(Boost boost) =>
        Enumerable.Range(0, CountUnconfirmed(boost)).Sum(step => boost.GetCost(User.instance, step) ?? 0);

    /// <summary>Buys one step of a boost. The player can buy more before the server has answered.</summary>
    void BuyStep(Boost boost)
    {
        _unconfirmed.Add(boost);
        Follow();
        SoundController.instance.Play("gf_nice");
        IO.Api("edit_profile/raise_boost", new() { ["b"] = boost.Stat }, reply =>
        {
            _unconfirmed.Remove(boost);
            if (IsGone) return;
            Follow();
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
        }, IORequestOptions.Signed);
    }
}
