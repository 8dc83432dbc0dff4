using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Balance of the bank, with deposits and withdrawals. The player sets the amount with a slider or types it.</summary>
public sealed class SceneItemBankWidgetCtrl : SceneItemWidgetCtrl
{
    const string NoAmount = "Choose an amount first.";

    /// <summary>The text that a slider has last written to each field. A different text has been typed by the player and is kept.</summary>
    readonly Dictionary<Field, string> _bySlider = [];

    SceneItemBaseCtrl? _parent;

    [Part] public NumberTweenCtrl Balance;
    [Part] public Bar Fullness;
    [Part] public Label Limit, DepositInfo, WidthdrawInfo;
    [Part] public Slider SliderDeposit, SliderWidthdraw;
    [Part] public Field InputDeposit, InputWithdraw;
    [Part] public Button DepositButton, WithdrawButton;
    [Part] public Box WithdrawForm;

    static User.Stats Stats => User.instance.stats;

    /// <summary>Maximum amount that the player can deposit now.</summary>
    long Room => _parent.OrNull()?.itemConf!.sceneItemInfo.GetBankRoom(Stats.cash, Stats.bankBalance) ?? 0;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemWidgetOptions { parent: { } parent }) return;
        bool isNew = _parent != parent;
        _parent = parent;
        if (!isNew) return;
        parent.OnLevelChanged += Render; // the limits have changed
        parent.ioHelper.OnOrderUpdate += Render;
        Reset();
    }

    public void OnClickDepositButton()
    {
        long amount = Read(InputDeposit, Room);
        if (amount < 1)
        {
            UIController.instance!.ShowError(Stats.cash < 1 ? "You have no cash to deposit."
                : Room < 1 ? "The bank is full. Upgrade it, and it has more room." : NoAmount);
            return;
        }
        Send(HoodAction.Deposit, amount, "bb", "You have deposited <color=green><b>${0}</b></color> in the bank!");
    }

    /// <summary>
    /// Withdraws cash. If the player's storage has too little room, asks first. The
    /// amount is then reduced to what fits, unless the storage is full already.
    /// </summary>
    public void OnClickWithdrawButton()
    {
        long amount = Read(InputWithdraw, Stats.bankBalance), room = Stats.cashStorage - Stats.cash;
        if (amount < 1) UIController.instance!.ShowError(NoAmount);
        else if (room > amount) Withdraw(amount);
        else if (room > 0)
            Ask($"Your <color=#00E26B>storage limit</color> is low! Only ${Texts.Number(room)} is withdrawable.", room);
        else Ask("Your <color=#00E26B>Cash storage</color> is full! Do you want to continue?", amount);

        void Ask(string question, long wanted) => UIController.instance!.Confirm("Oops", question, ["Cancel", "Continue"], answer =>
        {
            if (answer == 1 && this.IsAlive()) Withdraw(wanted);
        });
    }

    internal void Show(long balance, long limit, long fee, long room)
    {
        Balance.AnimateValue(balance);
        Fullness.Filled = limit > 0 ? (float)balance / limit : 0;
        Limit.Text = $"of {Texts.Number(limit)}";
        DepositInfo.Text =
            $"You can deposit <color=white>${Texts.Number(room)}</color> more. The bank keeps <color=white>{fee}%</color> of it.";
        WithdrawForm.Active = balance > 0;
        WidthdrawInfo.Text = $"You can withdraw up to <color=white>${Texts.Number(balance)}</color>.";
    }

    protected override void OnCreate()
    {
        User.instance.OnStatsUpdate += Render;
        SliderDeposit.Changed += _ => Fill(InputDeposit, SliderDeposit, Room);
        SliderWidthdraw.Changed += _ => Fill(InputWithdraw, SliderWidthdraw, Stats.bankBalance);
    }

    void Fill(Field field, Slider slider, long most) =>
        field.Text = _bySlider[field] = ((long)(slider.Value * (double)most)).ToString(CultureInfo.InvariantCulture);

    void Refresh(Field field, Slider slider, long most)
    {
        if (!field.IsFocused && field.Text == _bySlider.GetValueOrDefault(field, field.Text)) Fill(field, slider, most);
    }

    /// <summary>Returns the amount in a field, limited to the maximum; 0 if the text is not a whole number.</summary>
    static long Read(Field field, long most) =>
        long.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out long amount) ? Math.Min(amount, most) : 0;

    void Withdraw(long amount) =>
        Send(HoodAction.Withdraw, amount, Stat.Cash, "You have withdrawn <color=green><b>${0}</b></color> from the bank!");

    /// <param name="told">Field of the response that contains the transferred amount.</param>
    void Send(string action, long amount, string told, string message)
    {
        if (_parent.OrNull() is not { } bank) return;
        bank.ioHelper.Order(new Json { [HoodAction.Code] = action, ["v"] = amount.ToString(CultureInfo.InvariantCulture),
            ["iid"] = bank.instanceId }, reply =>
        {
            long moved = Util.GetLong(reply.json, [ReplySection.BankMoved, Trade.Gains, told]);
            if (moved > 0 && bank.IsAlive())
            {
                UIController.instance?.Flier(message.Replace("{0}", Texts.Number(moved), StringComparison.Ordinal));
                SoundController.instance.PlaySceneSound("COLLECT_CASH", null); // equally loud everywhere, as the hood is hidden
            }
            if (this.IsAlive()) Reset();
        });
    }

    void Reset()
    {
        (SliderDeposit.Value, SliderWidthdraw.Value) = (1, 1);
        foreach (var field in (Field[])[InputDeposit, InputWithdraw]) if (!field.IsFocused) _bySlider.Remove(field);
        Render();
    }

    void Render()
    {
        if (_parent.OrNull() is not { itemConf.sceneItemInfo: var bank } parent) return;
        DepositButton.Interactable = WithdrawButton.Interactable = !parent.ioHelper.IsOrdered;
        Show(Stats.bankBalance, bank.bankDespositLimit, bank.bankDepositFee, Room);
        Refresh(InputDeposit, SliderDeposit, Room);
        Refresh(InputWithdraw, SliderWidthdraw, Stats.bankBalance);
    }
}
