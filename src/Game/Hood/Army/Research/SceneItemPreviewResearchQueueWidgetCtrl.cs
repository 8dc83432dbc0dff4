/*
 * Shows the running research of one workshop and lets the player finish it for a price or cancel
 * it. SetOptions stores the workshop and fills in the parts that stay fixed, while UpdateProgress
 * redraws time, price and buttons on each timer tick and order update. Both buttons go through a
 * confirmation before an order is sent through the workshop's ioHelper. Nothing about the research
 * is stored here: it is read from the workshop's researchHelper whenever it is needed.
 */
using Catalogue;

namespace Game;

/// <summary>The research in progress in a workshop, with the remaining time. Hidden if there is none.</summary>
public sealed class SceneItemPreviewResearchQueueWidgetCtrl : SceneItemWidgetCtrl
{
    const float WhoWidth = 400;

    SceneItemBaseCtrl? _parent;

    [Part] public QueueBarCtrl Bar;
    [Part] public Button CancelButton;

    /// <summary>The unit that is being improved, at its new level; null if there is none.</summary>
    Items.ItemConf? Unit => _parent.OrNull()?.researchHelper?.GetActiveResearchConfig()?.researchInfo?.linkedUnitConf;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemWidgetOptions { parent: { } parent }) return;
        // Subscribes only when the workshop differs from the stored one, so repeated calls for the
        // same workshop do not stack handlers.
        if (parent != _parent) parent.ioHelper.OnOrderUpdate += UpdateProgress;
        _parent = parent;
        // Has to run before the return below, because it also hides the float when no research is
        // running.
        Up<SceneWindowCtrl>()?.ShowFloat(Unit is not null);
        if (Unit is not { } unit) return;
        // The text treats masteryLevel as the level before the research: a value of 3 reads "3 >
        // 4".
        Bar.Show(unit.info.thumbUrl, $"{unit.locale.name}  <color=#FFD45E>{unit.masteryLevel} > {unit.masteryLevel + 1}</color>");
        UpdateProgress();
    }

    /// <summary>Selects the card of the research in progress.</summary>
    public void OnClickUnitThumb()
    {
        if (_parent.OrNull()?.researchHelper?.GetActiveResearchConfig() is { } research)
            Up<SceneWindowCtrl>()?.GetInstancesBottom().OfType<ResearchWindowBottomWidgetCtrl>()
                .FirstOrDefault()?.SelectItem(research.itemId);
    }

    public void OnClickButtonSpeedUp()
    {
        // The workshop and unit are captured here, so the answer applies to what the question
        // named, even if the widget gets other options meanwhile.
        if (_parent.OrNull() is not { } workshop || Unit is not { } unit || workshop.ioHelper.IsOrdered) return;
        string message = $"Are you sure you want to finish the RESEARCH of <b>{unit.locale.name}</b> [<b>L{unit.masteryLevel + 1}</b>] ?";
        UIController.instance!.ConfirmPrice("Finish Now!", message, GetSpeedUpCost(workshop),
            () => { if (this.IsAlive() && workshop.IsAlive()) SpeedUp(workshop, unit); }, isOver: () => !IsLearning(workshop));
    }

    public void OnClickCancelButton()
    {
        if (_parent.OrNull() is not { } workshop || Unit is not { } unit) return;
        UIController.instance!.Confirm("Confirm",
            "Are you sure you want to Cancel the current Unit Research?\nYou get back everything you paid.",
            ["Close", "Cancel Unit Research"], answer =>
        {
            // The answer is an index into the button list above: 0 is "Close", 1 is "Cancel Unit
            // Research". Widget and workshop are checked again because either can disappear while
            // the question is open.
            if (answer == 1 && this.IsAlive() && workshop.IsAlive()) Cancel(workshop, unit);
        }, ends: true, isOver: () => !IsLearning(workshop));
    }

    protected override void OnCreate()
    {
        Bar.Running.Width = WhoWidth;
        Bar.ShowSpace(0, 0);
        Bar.SpeedUp.Text = "FINISH NOW";
        Bar.SpeedUp.Button.Click += OnClickButtonSpeedUp;
        Bar.Running.Click += OnClickUnitThumb;
        // The ticks keep the countdown moving; they do not touch the name or picture, which only
        // SetOptions fills in.
        if (Main.instance is { } main) main.OnTimerTick += UpdateProgress;
    }

    static void Cancel(SceneItemBaseCtrl workshop, Items.ItemConf unit) =>
        workshop.ioHelper.Order(new Json { [HoodAction.Code] = HoodAction.CancelResearch, ["__analytics_iid"] = $"{unit.itemId}" });

    static void SpeedUp(SceneItemBaseCtrl workshop, Items.ItemConf unit)
    {
        // Read before the order goes out, because the analytics need the time that was skipped,
        // and an accepted order ends the research.
        long left = workshop.researchHelper!.GetTimeRemaining();
        workshop.ioHelper.Order(new Json { [HoodAction.Code] = HoodAction.SpeedUpResearch, ["iid"] = unit.itemId }, reply =>
        {
            if (!reply.IsAccepted || !workshop.IsAlive()) return;
            // The amount comes from the server's reply, not from the price shown, which is
            // computed locally from the remaining time.
            long paid = Util.GetLong(reply.json, [ReplySection.SpedUp, workshop.instanceId, Stat.SpecialCash]);
            Dictionary<string, string?> texts = new()
            {
                ["research_type"] = workshop.itemConf!.name, ["research_progress_remaining"] = $"{left}", ["item_name"] = unit.name,
            };
            Analytics.instance.TrackCustom("research_speedup", texts,
                new() { [Stat.SpecialCash] = paid, ["item_id"] = unit.itemId, ["item_id_org"] = unit.itemIdOrg }, includeUserdata: true);
        });
    }

    void UpdateProgress()
    {
        // Ticks also arrive before a workshop is set and when nothing is being researched; the bar
        // then keeps its last content.
        if (_parent.OrNull() is not { researchHelper: { } helper } workshop || helper.GetActiveResearchConfig() is not { } research) return;
        Bar.ShowTime(helper.GetTimeRemaining(), research.buildInfo.buildTime);
        // The last argument tells whether the player's special cash covers the cost; a cost equal
        // to the balance counts as covered.
        Bar.SpeedUp.Show(Currency.Diamonds, GetSpeedUpCost(workshop), GetSpeedUpCost(workshop) <= User.instance.stats.specialCash);
        // at the end, the server still has to confirm the new level
        Bar.SpeedUp.Button.Interactable = CancelButton.Interactable = !workshop.ioHelper.IsOrdered && IsLearning(workshop);
    }

    /// <summary>
    /// Also false when no research is running, since GetTimeRemaining returns 0 then.
    /// </summary>
    static bool IsLearning(SceneItemBaseCtrl workshop) =>
        workshop is { IsGone: false, researchHelper: { } helper } && helper.GetTimeRemaining() > 0;

    static int GetSpeedUpCost(SceneItemBaseCtrl workshop) =>
        Items.instance.GetSpeedUpCost(workshop.researchHelper!.GetTimeRemaining(), User.instance);
}
