using Catalogue;

namespace Game;

/// <summary>One question wherever something is missing.</summary>
public sealed partial class UIController
{
    /// <summary>A question is open, or its answer is on the way to the server.</summary>
    bool _isRefilling;

    /// <summary>
    /// Goes on with what the player wants as soon as he can pay for it. What he lacks he is offered for diamonds; where there is no
    /// room for so much, he is told what makes room. Recruits are not for sale, and not looked at.
    /// </summary>
    /// <param name="then">He can pay now.</param>
    /// <param name="otherwise">He can't, or has thought better of it. One of the two is called, once.</param>
    /// <param name="question">With {0} for what is missing.</param>
    public void Afford(Price price, Action then, Action? otherwise = null, string question = RefillWindowOptions.Question)
    {
        var missing = Items.instance.GetRefills(price, User.instance);
        if (missing.Count == 0 && price.SpecialCash <= User.instance.stats.specialCash) then();
        else Refill(missing, price.SpecialCash, isDone => (isDone ? then : otherwise)?.Invoke(), question);
    }

    /// <summary>The same for one thing, and for as much of it as there is room for.</summary>
    /// <param name="property"><see cref="Stat.Cash"/>, <see cref="Stat.Product"/> or <see cref="Stat.Stamina"/>.</param>
    /// <param name="amount">That he needs in all; <see cref="Items.FillUp"/> for as much as there is room for.</param>
    /// <param name="callback">Always called once, with whether he has bought it. He has not when nothing was missing.</param>
    public void ShowRefillWindow(string property, long amount, Action<bool> callback)
    {
        if (Items.instance.GetRefill(property, amount, User.instance) is { } refill) Refill([refill], 0, callback);
        else callback(false);
    }

    /// <summary>The server has found that he has too few of them.</summary>
    public void TellNoDiamonds() => Afford(new(SpecialCash: long.MaxValue), static () => { });

    internal static void ShowRefill(RefillWindowOptions options)
    {
        (options.windowId, options.noQueue, options.closableOnExitButton, options.openSound) = ("refill", true, true, "message_pop");
        Show<WindowOverlayManager>(Templates.RefillWindow, options);
    }

    /// <param name="diamonds">That he needs for the thing itself. They have to be left.</param>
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
                TutorialManager.instance.EndTutorial(); // he has plans of his own; it goes on with the next start
                if (PurchaseHandler.instance.SellsDiamonds) ShowMarketWindow("purchase");
                else UserTaskInfoPopupWindow(); // the only way to some
            }
            End(false);
        }

        void End(bool isDone)
        {
            _isRefilling = false;
            callback(isDone);
        }
    }

    /// <summary>One after the other. What he has ordered before is settled first: the answers tell how much he has.</summary>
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
            else instance?.Refuse($"Unable to buy {refill.Deal.locale.name}");
            if (isDone) instance?.FlyToMoney(refill.Property, refill.Amount);
        }
        string received = Util.SerializeRewards(bought, null, ", ", color: false, applyTextFormatting: true);
        if (received != "") instance?.Flier($"You Received {received}", sound: "collect_reward");
        callback(isDone);
        if (!isDone) IOErrors.ShowError(reply?.json); // last, as it may lead to diamonds
    }
}
