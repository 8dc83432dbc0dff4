/*
 * Shows the bank's interest rate and next payment, and lets the player collect a payment that is
 * due. Render reads payout and remaining time from the building's bankHelper and passes them to
 * Show; it runs on stats updates and timer ticks, which keeps the countdown moving.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Interest rate, and time and amount of the next payment. A payment that is due can be collected here.</summary>
public sealed class SceneItemPreviewBankWidgetCtrl : SceneItemWidgetCtrl
{
    SceneItemBaseCtrl? _parent;

    [Part] public Label Rate, InfoLabel;
    [Part] public ActButtonCtrl CollectButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _parent = (options as SceneItemWidgetOptions)?.parent;
        Render();
    }

    public void OnClickButtonCollect() => User.instance.CheckConfirmStorageMax(isWanted =>
    {
        // The answer can come later than the click, so the building and the due payment are
        // checked again before collecting.
        if (!isWanted || _parent.OrNull() is not { bankHelper: { } bank } parent || !bank.GetShowCollect()) return;
        parent.ioHelper.TriggerCollectIncome();
        if (this.IsAlive()) Render(); // at once, not only with the next stats update
    }, [Stat.Cash], new() { [Stat.Cash] = _parent.OrNull()?.bankHelper?.GetPayout() ?? 0 });

    /// <param name="seconds">Seconds until the next payment; null if nothing earns interest.</param>
    internal void Show(float rate, long payout, long? seconds)
    {
        Rate.Text = rate.ToString("0.##", CultureInfo.InvariantCulture) + "%";
        // The order matters: null and due payments are handled first, so the last case has a value
        // of at least 1.
        InfoLabel.Text = seconds switch
        {
            null => "Money in the bank grows every day.",
            < 1 => $"Interest Payout <color=white>${Texts.Number(payout)}</color> <color=#FFB240>READY!</color>",
            _ => $"<color=#00FF00>Next</color> Interest Payout <color=white>${Texts.Number(payout)}</color> in <color=#FFE700>{Texts.Time(seconds.Value)}</color>",
        };
        // A comparison with null is false, so the button is also hidden when nothing earns
        // interest.
        CollectButton.Node.Active = seconds < 1 && payout > 0;
        CollectButton.Show("COLLECT", 0);
    }

    protected override void OnCreate()
    {
        CollectButton.Node.Click += OnClickButtonCollect;
        User.instance.OnStatsUpdate += Render;
        if (Main.instance is { } main) main.OnTimerTick += Render;
    }

    void Render()
    {
        if (_parent.OrNull() is { bankHelper: { } bank, itemConf.sceneItemInfo.bankInterestRate: var rate })
            Show(rate, bank.GetPayout(), bank.GetTimeRemaining());
    }
}
