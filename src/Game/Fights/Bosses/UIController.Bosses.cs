namespace Game;

public sealed partial class UIController
{
    /// <summary>Over everything, until the hood is there.</summary>
    public static void ShowBossIntroduction(BossRound boss) => Show<EffectsOverlayManager>(Templates.BossIntroduction, new()
    {
        hasMask = false, noQueue = true, initCallback = window => ((BossIntroductionCtrl)window).Show(boss),
    });
}
