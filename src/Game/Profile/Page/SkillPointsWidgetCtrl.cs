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

    readonly List<(Boost Boost, BoostTileCtrl Tile)> _tiles = [];
    bool _isSeen, _isBuying;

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
        long points = User.instance.stats.skillPoints;
        Points.Show("icon_skill_white", $"{points}", Items.instance.GetPropertyName(Stat.SkillPoints, isMultiName: points != 1));
        foreach (var (boost, tile) in _tiles)
        {
            tile.Show(Pictures[boost.Stat], boost, User.instance, points);
            tile.More.Interactable &= !_isBuying;
        }
        if (!_isSeen || LocalStore.instance.GetUserData(Seen, 0L) == points) return;
        LocalStore.instance.SetUserData(Seen, points);
        PlayModeOverlayWindowCtrl.instance?.CountNews();
    }

    /// <summary>Buys one step of a boost.</summary>
    void BuyStep(Boost boost)
    {
        if (_isBuying) return;
        _isBuying = true;
        Follow();
        IO.Api("edit_profile/raise_boost", new() { ["b"] = boost.Stat }, reply =>
        {
            if (IsGone) return;
            _isBuying = false;
            Follow();
            if (reply.IsAccepted) SoundController.instance.Play("gf_nice");
            else IOErrors.ShowError(reply.json);
        }, IORequestOptions.Signed);
    }
}
