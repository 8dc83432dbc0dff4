/*
 * Draws one card from its options: a picture, and either a count or, for a boss whose status is
 * wanted, a health bar. SetOptions remembers the boss in _boss; later health events reach Follow,
 * which ignores them unless they concern that same boss. Both paths end in ShowReady, which sets
 * the look of the card and decides whether a click explains why the boss is not available.
 */
using Catalogue;

namespace Game;

/// <summary>A card with the units of one kind, for lists.</summary>
public sealed class AttackLogUnitItemCtrl : BaseComponent
{
    /// <summary>
    /// Null unless the card shows a boss's health. ShowReady reads it, so SetOptions assigns it
    /// first.
    /// </summary>
    SC_BossInfoHelper.BossInfo? _boss;

    [Part] public ImageItemCtrl Picture;
    [Part] public Bar Health;
    [Part] public Label Count;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AttackLogUnitItemOptions unit) return;
        var conf = Items.instance.GetUnitConfCurrentMasteryLevel(unit.itemId, User.instance);
        Picture.SetUrl(conf?.info.thumbUrl);
        bool isBoss = unit.showBossHealthStatus && conf?.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss;
        _boss = isBoss ? SceneController.instance?.bossInfoHelper.GetBossInfo(unit.itemId) : null;
        // With 5 units and 2 missing, the text is "3/5". With 14, none missing and 12 ready, it is
        // "x14" followed by a coloured "+12".
        int here = unit.unitCount - unit.missing;
        string waiting = unit.unitCountReady > 0 ? $"<color=#B9F59A>+{unit.unitCountReady}</color>" : "";
        (Count.Text, Count.Active, Health.Active) = (unit.missing > 0 ? $"{here}/{unit.unitCount}" : $"x{here}{waiting}", !isBoss, isBoss);
        ShowReady(_boss?.IsReadyForAttack() ?? here > 0);
        Health.Filled = (_boss?.GetHealthPercentage() ?? 100) / 100f;
    }

    /// <summary>Replaces the content of a row.</summary>
    public static void Fill(Box row, IEnumerable<AttackLogUnitItemOptions> units)
    {
        row.DestroyChildren();
        foreach (var unit in units) Templates.AttackLogUnitItem.Create(row).SetOptions(unit);
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is { } scene) scene.bossInfoHelper.OnBossHealthUpdate += Follow;
    }

    void Follow(SC_BossInfoHelper.BossInfo boss)
    {
        if (boss != _boss) return;
        Health.Filled = boss.GetHealthPercentage() / 100f;
        ShowReady(boss.IsReadyForAttack());
    }

    void ShowReady(bool isReady)
    {
        Node.Style = isReady ? Styles.UnitCard : Styles.UnitCardEmpty;
        Picture.RawImage.Effect = isReady ? Effect.None : Effect.Grey;
        // Removed first because this runs on each update: a second TellWhy would make its Count ==
        // 1 test fail.
        Node.Click -= TellWhy;
        if (_boss is not null && !isReady) Node.Click += TellWhy;
    }

    /// <summary>Explains why the boss is not available, unless a click on the card already opens something else.</summary>
    void TellWhy()
    {
        if (Node.Click.Count == 1)
            UIController.instance?.ShowStatusInfoWindow(Node, _boss!.itemConf.locale.name, "Can't be used in attack");
    }
}
