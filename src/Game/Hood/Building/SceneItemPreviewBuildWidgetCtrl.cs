/*
 * Shows what building or upgrading an item costs and places the order. SetOptions stores the
 * options and Render draws from them and the player's data, again after each stats update;
 * CountDown refreshes the sale time on timer ticks. The normal button passes the sale and
 * requirement checks and reaches Order, which starts the placement of a new item, sends an
 * upgrade, or first asks for a free builder and then begins again. The diamond button confirms a
 * price and sends an instant upgrade. Both kinds of upgrade meet in the method Upgrade, whose
 * reply handler may run after this widget has closed.
 */
using Catalogue;

namespace Game;

public sealed class SceneItemPreviewBuildWidgetOptions : SceneItemWidgetOptions
{
    public SceneItemInfoModes mode = SceneItemInfoModes.Info;
}

/// <summary>
/// Price and duration of a building or upgrade, with two buttons: one for
/// the normal price and time, one that finishes at once for diamonds.
/// </summary>
public sealed class SceneItemPreviewBuildWidgetCtrl : SceneItemWidgetCtrl
{
    /// <summary>
    /// Starts as an empty object, so events that arrive before SetOptions find a null itemConf and
    /// change nothing.
    /// </summary>
    SceneItemPreviewBuildWidgetOptions _options = new();
    /// <summary>
    /// True from the confirmation of an instant upgrade until its reply. Render then disables the
    /// normal button and hides the diamond button, which prevents a second order.
    /// </summary>
    bool _isWaiting;

    [Part] public Label TimeLabel, Talent, Xp, SaleTimeLabel, BuildWithDiamondButtonText;
    [Part] public ActButtonCtrl BuildButton;
    [Part] public Button QuickBuildButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemPreviewBuildWidgetOptions own) return;
        (_options, _isWaiting) = (own, false);
        Render();
    }

    public void OnClickButtonBuild()
    {
        if (_options.itemConf is not { } item || SceneController.instance is not { } scene) return;
        // Checked again here because the sale can end after the last redraw.
        if (IsOver(item))
        {
            UIController.instance!.ShowError("Sale has ended");
            return;
        }
        // This check comes first. Otherwise, the player might pay for a free builder without being able to build.
        scene.itemsHelper.WhenPossible(item, _options.parent, _options.mode, () => { if (this.IsAlive()) Order(item, scene); });
    }

    public void OnClickQuickBuildButton()
    {
        if (_options.itemConf is not { } item) return;
        var quick = Items.instance.GetQuickUpgrade(item, User.instance);
        List<string> bought = [];
        // Cash and products are listed only if the quote contains them; the build time is listed
        // in any case.
        if (quick.Cash is { } cash) bought.Add($"<b>${Texts.Number(cash.Amount)}</b> Cash");
        if (quick.Product is { } product) bought.Add($"<b>{Texts.Number(product.Amount)}</b> Products");
        bought.Add($"<b>{Texts.Time(quick.Seconds)}</b> Build Time");
        string message = $"<b>{item.locale.name}</b> To Level-{item.masteryLevel + 1}\n<size=18>BUY</size>\n{string.Join("\n", bought)}";
        UIController.instance!.ConfirmPrice("Instant Upgrade ?", message, quick.TotalCost, () =>
        {
            // The player can confirm after the widget is gone, so both callbacks check that it
            // still exists.
            if (!this.IsAlive()) return;
            SetWaiting(true);
            Upgrade(HoodAction.UpgradeAtOnce, isDone =>
            {
                if (!this.IsAlive()) return;
                SetWaiting(false);
                // After a refusal the window stays open with its buttons unlocked, so the player
                // can try again.
                if (isDone) Close();
            });
        });
    }

    /// <summary>Returns a text with the time that the player's talent saves; empty if it saves none.</summary>
    internal static string TellTalent(Items.ItemConf item)
    {
        // The part is negative when time is saved: -0.05 becomes "5% Faster". A build time of 0
        // leaves nothing to save and gives an empty text.
        float part = item.buildInfo.buildTime > 0 ? item.buildInfo.GetTalentPart(Items.instance, User.instance) : 0;
        return part == 0 ? ""
            : $"{MathF.Round(part * -100)}% Faster [{Items.instance.GetRace(User.instance.info.race)!.locale.name}]";
    }

    protected override void OnCreate()
    {
        BuildButton.Node.Click += OnClickButtonBuild;
        User.instance.OnStatsUpdate += Render;
        if (Main.instance is { } main) main.OnTimerTick += CountDown;
    }

    void Order(Items.ItemConf item, SceneController scene)
    {
        var stats = User.instance.stats;
        // Items that need no builder skip this. With 2 of 2 builders busy, the order stops here
        // and goes on only if one becomes free.
        if (item.buildInfo.builderCountNeeded > 0 && stats.buildCount >= stats.buildCountMax)
        {
            scene.ioHelper.FinishExisitingBuilding(isFree => { if (isFree && this.IsAlive()) Run(WaitForBuilder()); });
            return;
        }
        // Closing first is possible because the reply handler in Upgrade works on the building and
        // the scene, not on this widget.
        Close();
        if (_options.mode == SceneItemInfoModes.Upgrade) Upgrade(HoodAction.Upgrade);
        else scene.eventsHelper.PlaceSceneItemForPurchase(item.itemId);
    }

    /// <summary>Waits until the player's data contains the free builder, then continues with the order.</summary>
    IEnumerator<Wait> WaitForBuilder()
    {
        while (User.instance.stats.buildCount >= User.instance.stats.buildCountMax) yield return Wait.Seconds(1);
        // Starts from the click again instead of calling Order, so that the sale and the
        // requirements are checked anew after the wait.
        OnClickButtonBuild();
    }

    void Upgrade(string action, Action<bool>? callback = null)
    {
        if (_options.parent is not { } building) return;
        var scene = SceneController.instance!;
        scene.preloadHelper.PreloadItemConfsAssets([_options.itemConf!]);
        // Remembered when the order is sent and compared when the reply comes, to detect that the
        // player has selected something else.
        var selected = scene.eventsHelper.selectedItem;
        bool isSent = building.ioHelper.Order(action, reply =>
        {
            if (reply.IsAccepted && building.IsAlive())
            {
                // an instant upgrade plays the sound of its end
                if (action == HoodAction.Upgrade)
                    building.PlaySound(building.itemConf!.soundInfo.buildStartSoundAsset, targeted: false);
                // otherwise, the player has turned to something else in the meantime
                if (scene.eventsHelper.selectedItem == selected) TurnTo(building);
            }
            callback?.Invoke(reply.IsAccepted);
        });
        // An order that could not be sent gets no reply, so the caller is told here; otherwise the
        // buttons would stay locked.
        if (!isSent) callback?.Invoke(false);
    }

    /// <summary>
    /// Selects the building and moves the camera there, because the player may have come from a quest or from another building.
    /// </summary>
    static void TurnTo(SceneItemBaseCtrl building)
    {
        const float Seconds = 0.5f;
        var events = SceneController.instance!.eventsHelper;
        if (events.selectedItem == building) events.Reselect(building);
        else
        {
            events.SetSelectedItem(building);
            CameraController.instance!.FocusToTarget(building, Seconds);
        }
    }

    void SetWaiting(bool isWaiting)
    {
        _isWaiting = isWaiting;
        Render();
    }

    void Render()
    {
        if (_options.itemConf is not { } item) return;
        bool isUpgrade = _options.mode == SceneItemInfoModes.Upgrade;
        // Missing resources do not disable the button, because WhenPossible handles the item's
        // conditions on the click.
        bool isOpen = !IsOver(item) && !_isWaiting
            && SceneController.instance!.itemsHelper.EvalItemBuildRequirements(item,
                _options.parent, _options.mode, checkResources: false).Count == 0;
        var price = Items.instance.GetPrice(item, User.instance);
        BuildButton.Show(isUpgrade ? "UPGRADE" : "BUILD", price.Cash, price.Product, price.SpecialCash, isOpen);
        long time = item.buildInfo.GetBuildTime(Items.instance, User.instance);
        TimeLabel.Text = time > 0 ? Texts.Time(time) : "At once";
        Talent.Text = TellTalent(item);
        Talent.Active = Talent.Text != "";
        (Xp.Text, Xp.Parent!.Active) = ("+" + Texts.Number(item.buildInfo.xp), item.buildInfo.xp > 0);
        // 0 stands for no offer and hides the diamond button: for new buildings, during the
        // tutorial, or while the normal button is disabled.
        long now = isUpgrade && isOpen && !TutorialManager.instance.tutorialActive
            ? Items.instance.GetQuickUpgrade(item, User.instance).TotalCost : 0;
        QuickBuildButton.Active = now > 0;
        BuildWithDiamondButtonText.Text = Texts.Number(now);
        BuildWithDiamondButtonText.ShowPayable(now <= User.instance.stats.specialCash);
        // Comes last because it may disable buttons that were just drawn.
        CountDown();
    }

    /// <summary>
    /// Gives -1 for items without an end of sale, which CountDown takes as no limit.
    /// </summary>
    static long SaleEnd(Items.ItemConf item) => Util.GetLong(item.data, ["C", "vt"], -1);

    static bool IsOver(Items.ItemConf item) => Items.IsValidityExpired(item, (long)User.instance.Now());

    /// <summary>Updates the remaining time of items that are on sale for a limited time.</summary>
    void CountDown()
    {
        // With an end of 1000 and a time of 940, 60 remain. At 1000 nothing remains, so the label
        // says "Expired" and both buttons are disabled.
        long end = _options.itemConf is { } item ? SaleEnd(item) : -1, left = end - (long)User.instance.Now();
        SaleTimeLabel.Active = end > 0;
        if (end <= 0) return;
        SaleTimeLabel.Text = left > 0 ? $"limited edition\n<color=white>expires in: {Texts.Time(left)}</color>"
            : "limited edition\n<color=red>Expired</color>";
        if (left <= 0) BuildButton.Node.Interactable = QuickBuildButton.Interactable = false;
    }
}
