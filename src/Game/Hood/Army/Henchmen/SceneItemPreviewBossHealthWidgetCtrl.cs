/*
 * Shows one boss's health and sells an instant heal. SetOptions picks the boss and writes the
 * fixed rates; Render then updates the changing values, at once and on every timer tick. A click
 * on the button leads through the price confirmation to Heal, which sends the action to the
 * server. _bossInfo decides whether there is anything to show, and _isPaying locks the button
 * while a request is under way.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Health of a boss, time until full recovery, and a button that heals
/// the boss at once. Empty for bosses who have not joined the player.
/// </summary>
public sealed class SceneItemPreviewBossHealthWidgetCtrl : SceneItemWidgetCtrl
{
    /// <summary>Seconds in which the progress bar moves to a new value.</summary>
    const float ProgressAnimationSeconds = 0.45f;

    SceneItemBaseCtrl? _parent;
    SC_BossInfoHelper.BossInfo? _bossInfo;
    /// <summary>
    /// True from sending a heal until its reply, so that further clicks don't start a second
    /// payment.
    /// </summary>
    bool _isPaying;

    [Part] public Box Content, Rest, SpeedUpContainer;
    [Part] public Label HealthInfo, HealthTimer, HealthLowInfo, RegainTime, DamageRate, RestTime, SpeedUpTimeTotal;
    [Part] public ProgressBarCtrl ProgressBar;
    [Part] public ActButtonCtrl SpeedUp;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemWidgetOptions { parent: { } parent, itemConf: { } boss }
            || SceneController.instance is not { } scene) return;
        _parent = parent;
        // Null for a boss who has not joined, which hides the content and makes Render and the
        // button's handler return early.
        _bossInfo = scene.unitsHelper.GetUnitCount(boss.itemId) > 0 ? scene.bossInfoHelper.GetBossInfo(boss.itemId) : null;
        Content.Active = _bossInfo is not null;
        if (_bossInfo is null) return;
        ShowHealthRates(boss.sceneItemInfo.bossHealthRegainInterval, boss.sceneItemInfo.bossHealthDepletePerUse);
        Render();
    }

    public void OnClickButtonSpeedUp()
    {
        if (_parent.OrNull() is not { } parent || _bossInfo is not { } boss || _isPaying) return;
        string message = $"Are you sure you want to QUICK HEAL <b>{boss.itemConf.locale.name}</b>?";
        // The callbacks keep the parent and boss of the click, even if the widget shows another
        // boss by the time the player confirms. GetTimeRemining is -1 at full health, so isOver
        // becomes true once there is nothing left to heal.
        UIController.instance!.ConfirmPrice("Finish Now!", message,
            GetSpeedUpCost(boss), () => { if (parent.IsAlive()) Heal(parent, boss); }, isOver: () => boss.GetTimeRemining() < 0);
    }

    protected override void OnCreate()
    {
        SpeedUp.Node.Click += OnClickButtonSpeedUp;
        if (Main.instance is { } main) main.OnTimerTick += Render;
    }

    void Heal(SceneItemBaseCtrl parent, SC_BossInfoHelper.BossInfo boss)
    {
        int id = boss.itemConf.itemId;
        _isPaying = true;
        Render();
        parent.ioHelper.DoAction(new() { [HoodAction.Code] = HoodAction.HealBoss, ["bsiid"] = id,
            ["__analytics_iid"] = id.ToString(CultureInfo.InvariantCulture) }, reply =>
        {
            if (!this.IsAlive()) return;
            _isPaying = false;
            Render();
            // The lock is already released at this point, even if the server refused. The
            // celebration is left out if the widget has moved on to another boss in the meantime.
            if (!reply.IsAccepted || boss != _bossInfo) return;
            SoundController.instance.Play("window_success");
            SceneItemPreviewWidgetCtrl.instance?.Rejoice();
        }, isInstantApi: true);
    }

    /// <summary>Also called every second.</summary>
    void Render()
    {
        if (_bossInfo is not { } boss) return;
        ShowHealth(boss.GetHealthPercentage(), boss.GetColor(), boss.IsReadyForAttack(),
            boss.IsReadyForDefence(), boss.GetTimeReminingForAttackReady());
        ShowTime(boss.GetTimeRemainingCurrentCycle(), boss.GetTimeRemining(), GetSpeedUpCost(boss));
        SpeedUp.Node.Interactable = !_isPaying;
    }

    /// <param name="rest">Seconds until the boss can attack again.</param>
    internal void ShowHealth(int percent, Color color, bool canAttack, bool canDefend, long rest)
    {
        (HealthInfo.Text, HealthInfo.Color) = ($"{percent}%", color);
        ProgressBar.Node.Color = color;
        // Render comes here every second, so the bar is animated only if its progress differs from
        // the new value, for example 0.4 for 40 percent.
        if (ProgressBar.progress != percent / 100f) ProgressBar.AnimateProgress(percent / 100f, ProgressAnimationSeconds);
        // Null if the boss can do both, which hides the warning. With attack forbidden but defence
        // allowed, the pattern (false, _) gives "Attack".
        string? forbidden = (canAttack, canDefend) switch { (true, true) => null,
            (false, false) => "Attack/Defence", (false, _) => "Attack", _ => "Defence" };
        (HealthLowInfo.Text, HealthLowInfo.Color, HealthLowInfo.Active) =
            ($"Health Too Low!\nCan't Be Used In {forbidden}", color, forbidden is not null);
        (RestTime.Text, Rest.Active) = (Texts.Time(rest), !canAttack);
    }

    /// <param name="next">Seconds until the health increases by one percent; -1 at full health.</param>
    /// <param name="whole">Seconds until full health.</param>
    internal void ShowTime(long next, long whole, long diamonds)
    {
        HealthTimer.Text = next < 0 ? "Full Health!" : $"+1% in {Texts.Time(next)}";
        SpeedUpContainer.Active = diamonds > 0;
        SpeedUpTimeTotal.Text = Texts.Time(whole);
        SpeedUp.Show("HEAL NOW", 0, diamonds: diamonds);
    }

    internal void ShowHealthRates(int secondsForPercent, int percentOfFight) =>
        (RegainTime.Text, DamageRate.Text) = ($"+1% in {Texts.Time(secondsForPercent)}", $"-{percentOfFight}%");

    static int GetSpeedUpCost(SC_BossInfoHelper.BossInfo boss) => Items.instance.GetSpeedUpCost(boss.GetTimeRemining(), User.instance);
}
