using Catalogue;

namespace Game;

/// <summary>Offers to buy missing goods for diamonds, in the same way for all actions of the player.</summary>
public sealed partial class UIController
{
    /// <summary>True while the question is open, or while the purchase is running.</summary>
    bool _isRefilling;

    /// <summary>
    /// Runs an action as soon as the player can pay for it. Offers to buy missing goods for diamonds. If the player has too
    /// little storage for them, tells which building provides more. Recruits are ignored, because they can't be bought.
    /// </summary>
    /// <param name="then">Called when the player can pay.</param>
    /// <param name="otherwise">Called if the player can't pay or has declined. Exactly one of the two callbacks is called.</param>
    /// <param name="question">Text of the question. {0} is replaced by the missing goods.</param>
    public void PayOrRefill(Price price, Action then, Action? otherwise = null, string question = RefillWindowOptions.Question)
    {
        var missing = Items.instance.GetRefills(price, User.instance);
        if (missing.Count == 0 && price.SpecialCash <= User.instance.stats.specialCash) then();
        else Refill(missing, price.SpecialCash, isDone => (isDone ? then : otherwise)?.Invoke(), question);
    }

    /// <summary>Offers to buy the missing amount of one good.</summary>
    /// <param name="property"><see cref="Stat.Cash"/>, <see cref="Stat.Product"/> or <see cref="Stat.Stamina"/>.</param>
    /// <param name="amount">Total amount that the player needs, or <see cref="Items.FillUp"/> for as much as there is room for.</param>
    /// <param name="callback">Always called once, with true if the player has bought it. Also false if nothing was missing.</param>
    public void ShowRefillWindow(string property, long amount, Action<bool> callback)
    {
        if (Items.instance.GetRefill(property, amount, User.instance) is { } refill) Refill([refill], 0, callback);
        else callback(false);
    }

    /// <summary>Tells the player that there are too few diamonds. Called when the server has rejected an action for this reason.</summary>
    public void ShowNotEnoughDiamonds() => PayOrRefill(new(SpecialCash: long.MaxValue), static () => { });

    internal static void ShowRefill(RefillWindowOptions options)
    {
        (options.windowId, options.noQueue, options.closableOnExitButton, options.openSound) = ("refill", true, true, "message_pop");
        Show<PopupOverlayManager>(Templates.RefillWindow, options); // above the menus, in which a new name can be bought
    }

    /// <param name="diamonds">Number of diamonds that the action itself costs.
    /// The player needs them in addition to those for the missing goods.</param>
    void Refill(List<Refill> missing, long diamonds, Action<bool> callback, string question = RefillWindowOptions.Question)
    {
        if (_isRefilling)
        {
            callback(false);
            return;
        }
        _isRefilling = true;
        long cost = diamonds + missing.Sum(static refill => refill.Cost);
        int tooMuch = missing.FindIndex(static refill => !refill.Fits);
        if (tooMuch >= 0) ShowRefill(RefillWindowOptions.NoRoom(missing[tooMuch].Property, End));
        else if (cost > User.instance.stats.specialCash) ShowRefill(RefillWindowOptions.NoDiamonds(missing, LookForMore));
        else ShowRefill(RefillWindowOptions.Ask(missing, question, OnAnswered));

        void OnAnswered(bool isWanted)
        {
            if (isWanted) Main.instance!.Run(Buy(missing, End));
            else End(false);
        }

        void LookForMore(bool isWanted)
        {
            if (isWanted)
            {
                TutorialManager.instance.EndTutorial(); // the player has other plans; the tutorial continues at the next start
                if (PurchaseHandler.instance.SellsDiamonds) ShowMarketWindow("purchase");
                else UserTaskInfoPopupWindow(); // tasks are the only source of diamonds then
            }
            End(false);
        }

        void End(bool isDone)
        {
            _isRefilling = false;
            callback(isDone);
        }
    }

    /// <summary>
    /// Buys the goods one by one. Waits for all earlier actions first, because their responses update the player's balance.
    /// </summary>
    static IEnumerator<Wait> Buy(List<Refill> refills, Action<bool> callback)
    {
        bool isSettled = false, isDone = true;
        SceneController.instance!.ioHelper.WaitForIOQueueToFinish(() => isSettled = true);
        yield return Wait.Until(() => isSettled);
        Json bought = new();
        IOResponse? reply = null;
        for (int i = 0; i < refills.Count && isDone; i++)
        {
            var refill = refills[i];
            reply = null;
            Offers.instance.BuyDeal(refill.Deal, refill.Count, answer => reply = answer);
            yield return Wait.Until(() => reply is not null);
            isDone = reply!.json?[ReplySection.Deal]?[Trade.Gains] is not null;
            if (isDone) bought[refill.Property] = refill.Amount;
            else if (!reply.isCancelled) instance?.ShowError($"Unable to buy {refill.Deal.locale.name}");
            if (isDone) instance?.FlyToMoney(refill.Property, refill.Amount);
        }
        string received = Util.SerializeRewards(bought, null, ", ", color: false, applyTextFormatting: true);
        if (received != "") instance?.Flier($"You Received {received}", sound: "collect_reward");
        callback(isDone);
        if (!isDone) IOErrors.ShowError(reply?.json); // last, because this can open the question again
    }
}
