/*
 * Shows a tile with the player's percentage for each boost in the catalogue, and a button that
 * opens the profile at "skill". OnCreate subscribes Follow to stat updates and also calls it once,
 * so the tiles are there before the first update.
 */
using Catalogue;

namespace Game;

/// <summary>Shows the boosts of the player's units, with a button to improve them.</summary>
public sealed class CrewBoostsCtrl : Component<Box>
{
    [Part] public Grid Boosts;
    [Part] public TileCtrl Upgrade;

    protected override void OnCreate()
    {
        (Upgrade.Text, Upgrade.Icon) = ("UPGRADE", Sprite.Named("icon_skill_white"));
        Upgrade.Node.Click += static () => UIController.instance?.ShowProfile(User.instance, "skill");
        User.instance.OnStatsUpdate += Follow;
        Follow();
    }

    void Follow()
    {
        Upgrade.Count = (int)SkillPointsWidgetCtrl.CountNew();
        // Tiles are created anew below, so without this they would pile up.
        Boosts.DestroyChildren();
        foreach (var boost in Items.instance.Boosts)
        {
            var tile = Templates.StatTile.Create(Boosts);
            tile.Node.Height = 62;
            tile.Show(SkillPointsWidgetCtrl.Pictures[boost.Stat], $"{User.instance.stats[boost.Stat]}%",
                Items.instance.GetPropertyName(boost.Stat, isMultiName: false));
        }
    }
}
