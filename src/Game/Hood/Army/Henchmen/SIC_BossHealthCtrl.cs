/*
 * Shows a boss's health above his figure, first when SetParent binds it and then on health
 * signals, and hides it at 100 percent.
 */
namespace Game;

/// <summary>Over the head of a boss who still has to rest: how well he is.</summary>
public sealed class SIC_BossHealthCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Health;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Show(SceneController.instance!.bossInfoHelper.GetBossInfo(parent.ItemID));
    }

    protected override void OnCreate() => SceneController.instance!.bossInfoHelper.OnBossHealthUpdate += Show;

    void Show(SC_BossInfoHelper.BossInfo boss)
    {
        // The signal is raised for any boss, so others are filtered out. Comparing references
        // works because the helper keeps one BossInfo per id.
        if (Parent is not { } unit || SceneController.instance!.bossInfoHelper.GetBossInfo(unit.ItemID) != boss) return;
        int health = boss.GetHealthPercentage();
        (Health.Text, Health.Color, Health.Active) = ($"{health}%", boss.GetColor(), health < 100);
    }
}
