/*
 * Shows what the selected research costs and whether it can start now, and sends the order to
 * start it. SetOptions stores the workshop and the research, then Render derives the whole display
 * from them and from the workshop's running research. Order updates call Render again, so the
 * button follows an order as it is sent and answered. A click passes through WhenPossible before
 * Start places the order.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Duration and price of a research, and the button that starts it. A workshop can do only one research at a time.</summary>
public sealed class SceneItemPreviewResearchWidgetCtrl : SceneItemWidgetCtrl
{
    SceneItemBaseCtrl? _parent;
    Items.ItemConf? _itemConf;

    [Part] public Box Effort;
    [Part] public Label TimeLabel, Xp, Note;
    [Part] public ActButtonCtrl ButtonResearch;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // Options without a workshop or without a research item are ignored, and the previous
        // display stays.
        if (options is not SceneItemWidgetOptions { parent: { } parent, itemConf: { researchInfo: not null } item }) return;
        if (parent != _parent) parent.ioHelper.OnOrderUpdate += Render;
        (_parent, _itemConf) = (parent, item);
        Render();
    }

    public void OnClickButtonResearch()
    {
        if (_parent.OrNull() is not { } workshop || _itemConf is not { } research || workshop.ioHelper.IsOrdered) return;
        SceneController.instance!.itemsHelper.WhenPossible(research, workshop, SceneItemInfoModes.Research, () =>
        {
            // The callback may run later than the click, so both objects are checked again before
            // ordering.
            if (this.IsAlive() && workshop.IsAlive()) Start(research, workshop);
        });
    }

    protected override void OnCreate() => ButtonResearch.Node.Click += OnClickButtonResearch;

    static void Start(Items.ItemConf research, SceneItemBaseCtrl workshop)
    {
        string id = research.itemId.ToString(CultureInfo.InvariantCulture);
        workshop.ioHelper.Order(new Json { [HoodAction.Code] = HoodAction.Research, ["i"] = id, ["__analytics_iid"] = id }, reply =>
        {
            if (reply.IsAccepted && workshop.IsAlive())
                workshop.PlaySound(workshop.itemConf!.soundInfo.buildStartSoundAsset, targeted: false);
        });
    }

    /// <summary>
    /// Needs both fields set, which holds because SetOptions assigns them before calling this and
    /// nothing clears them.
    /// </summary>
    void Render()
    {
        var (research, running) = (_itemConf!, _parent!.researchHelper?.GetActiveResearchConfig());
        bool isMaxed = SceneController.instance!.researchHelper.IsReasearchMaxed(research.itemId),
            isRunning = running?.itemId == research.itemId;
        // While another research runs, the button stays visible but closed; it disappears only for
        // a maxed or running research.
        Effort.Active = ButtonResearch.Node.Active = !isMaxed && !isRunning;
        TimeLabel.Text = Texts.Time(research.buildInfo.buildTime);
        Xp.Text = "+" + Texts.Number(research.buildInfo.xp);
        // The order of the cases matters: a maxed research says so even while another one is
        // running, and the last text is reached only for a different research.
        string? note = isMaxed ? "<color=#FFD45E><b>TOP LEVEL REACHED</b></color>"
            : isRunning ? "Learning right now" : running is not null ? "One at a time: somebody else is learning" : null;
        (Note.Text, Note.Active) = (note ?? "", note is not null);

        var price = Items.instance.GetPrice(research, User.instance);
        // With checkResources off, a lack of resources alone does not close the button; any other
        // unmet requirement does.
        bool isOpen = running is null && !_parent.ioHelper.IsOrdered
            && SceneController.instance.itemsHelper.EvalItemBuildRequirements(research,
                _parent, SceneItemInfoModes.Research, checkResources: false).Count == 0;
        ButtonResearch.Show("RESEARCH", price.Cash, price.Product, price.SpecialCash, isOpen);
    }
}
