using Catalogue;

namespace Game;

public sealed class SkillPointsWidgetOptions : WidgetItemOptions;

/// <summary>The player's skill points, and by how much his people are stronger than those of others.</summary>
public sealed class SkillPointsWidgetCtrl : WidgetItemCtrl
{
    /// <summary>The points that he has seen here.</summary>
    const string Seen = "skill_points_seen";

    [Part] public Box List;

    /// <summary>Those that have come since he looked last.</summary>
    public static long CountNew() => Math.Max(0, User.instance.stats.skillPoints - LocalStore.instance.GetUserData(Seen, 0L));

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        var stats = User.instance.stats;
        if (options is SkillPointsWidgetOptions)
        {
            LocalStore.instance.SetUserData(Seen, stats.skillPoints);
            PlayModeOverlayWindowCtrl.instance?.CountNews();
        }
        List.DestroyChildren();
        ProfileFigures.Add(List, "POINTS", ("icon_skill_white", $"{stats.skillPoints}", NameOf("skp")));
        ProfileFigures.Add(List, "BOOSTS",
            Boost("apb", "icon_attack_power_boost"), Boost("dpb", "icon_defense_power_boost"),
            Boost("ahpb", "icon_attack_hp_boost"), Boost("dhpb", "icon_defense_hp_boost"));

        (string, string, string) Boost(string stat, string picture) => (picture, $"{stats[stat]} %", NameOf(stat));
        static string NameOf(string stat) => Items.instance.GetPropertyName(stat, isMultiName: stat == "skp");
    }
}
