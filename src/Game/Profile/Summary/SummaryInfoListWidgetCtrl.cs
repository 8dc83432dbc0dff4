/*
 * Fills a profile widget from a user's scene summary, in one pass that starts at SetOptions. The
 * mansion comes first, then RenderUnits empties the three rows and adds the units named in the
 * summary. It collects their ids in a set, which AddMissing reads to append the other catalogue
 * units as locked. Owned units must therefore be added before AddMissing runs.
 */
using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed class SummaryInfoListWidgetOptions : WidgetItemOptions
{
    public required UserBase user;
}

/// <summary>Shows the mansion and the units of a player. Units that the player does not have yet come last in each row.</summary>
public sealed class SummaryInfoListWidgetCtrl : WidgetItemCtrl
{
    [Part] public Image TownCenterThumb;
    [Part] public ModelPictureCtrl TownCenter;
    [Part] public Label TownCenterName, TownCenterLevel, BossHeader, MobHeader, MercHeader;
    [Part] public Box BossList, MobList, MercList;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SummaryInfoListWidgetOptions { user: var user }) return;
        // Without a summary the whole widget is hidden and nothing below runs, so its rows keep
        // what they held.
        Node.Active = user.info.sceneSummary is not null;
        if (user.info.sceneSummary is not { } summary) return;
        ShowTownCenter(user.info.mansionLevel);
        RenderUnits(summary["units"]);
    }

    void ShowTownCenter(int level)
    {
        if (Items.instance.GetGroupItem("TOWN_CENTER", "TC_L1") is not { } mansion) return;
        // Levels count from 0, and the picture stops at the last mastery while the label goes on:
        // with 10 masteries, level 12 shows index 9 and "LEVEL 13".
        TownCenter.Show(mansion.AtLevel(Math.Min(level, mansion.masteries.Count - 1)));
        (TownCenterName.Text, TownCenterLevel.Text) = (mansion.locale.name.ToUpperInvariant(), $"LEVEL {level + 1}");
    }

    /// <param name="owned">Item ids as texts.</param>
    void RenderUnits(Json? owned)
    {
        foreach (var list in (Box[])[BossList, MobList, MercList]) list.DestroyChildren();
        HashSet<int> here = [];
        // Ends at the first index that yields null, so a null list means that no unit is owned. An
        // id is remembered only if it parses, is in the catalogue and got a row.
        for (int i = 0; owned?[i] is { } id; i++)
            if (int.TryParse(id.Text, CultureInfo.InvariantCulture, out int unit)
                && Items.instance.GetItem(unit) is { } conf && Add(conf, isLocked: false)) here.Add(conf.itemId);
        // The two calls accept different classes, so a unit that is in both catalogue lists is
        // still added as locked only once.
        AddMissing("ATTACK_UNITS", here, static kind => kind == ClassTypes.Merc);
        AddMissing("ASSIGN_LIST", here, static kind => kind is ClassTypes.Mob or ClassTypes.Boss);
        (BossHeader.Active, MobHeader.Active, MercHeader.Active) =
            (BossList.Children.Length > 0, MobList.Children.Length > 0, MercList.Children.Length > 0);
    }

    void AddMissing(string name, HashSet<int> here, Func<ClassTypes, bool> belongs)
    {
        // This order hides a unit only while it is missing; RenderUnits shows an owned one
        // regardless.
        const int Never = -1;
        if (Items.instance.GetGroupItem("UNITS_LIST", name) is not { } list) return;
        foreach (var (id, order) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
            if (order != Never && Items.instance.GetItem(id) is { } unit && belongs(unit.sceneItemInfo.classType)
                && !here.Contains(unit.itemId)) Add(unit, isLocked: true);
    }

    /// <returns>False if there is no row for units of this class.</returns>
    bool Add(Items.ItemConf unit, bool isLocked)
    {
        Box? list = unit.sceneItemInfo.classType switch { ClassTypes.Boss => BossList,
            ClassTypes.Mob => MobList, ClassTypes.Merc => MercList, _ => null };
        if (list is not null) Templates.SceneSummaryInfoItem.Create(list).Show(unit, isLocked);
        return list is not null;
    }
}
