using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Who is missing from a squad can be had at once, for diamonds.</summary>
public sealed partial class SC_UnitsHelper
{
    /// <param name="units">By the unit's id, and how many.</param>
    /// <param name="callback">Told whether they are ready now. Not told when the player thinks better of it.</param>
    /// <returns>Whether he was asked.</returns>
    public bool QuickReadyUnits(IReadOnlyList<(int Unit, int Count)> units, Action<bool>? callback)
    {
        const int All = 1, OnlyMercs = 2;
        var (all, mercs) = (PriceOf(units, withBosses: true), PriceOf(units, withBosses: false));
        if (all.Cost < 1)
        {
            callback?.Invoke(false);
            return false;
        }
        List<MessageWindowButtonOptions> answers = [new() { text = "Cancel" }, Offer("All", all.Cost)];
        if (mercs.Cost > 0 && mercs.Cost < all.Cost) answers.Add(Offer("Mercs", mercs.Cost));
        UIController.instance!.ShowMessageWindow("Quick Ready Units ?", all.Message, [.. answers], answer =>
        {
            if (answer == All) Pay(all, "Quick Ready - Success!");
            else if (answer == OnlyMercs) Pay(mercs, "Quick Ready - Mercs Only - Success!");
        });
        return true;

        static MessageWindowButtonOptions Offer(string whom, long cost) =>
            new() { text = $"{Texts.Number(cost)} {whom}", icon = "gem", selected = true, needsHand = true };

        void Pay((Json Units, string Message, long Cost) offer, string success) =>
            UIController.instance!.Afford(new(SpecialCash: offer.Cost), () => Order(offer.Units, success, callback));
    }

    static (Json Units, string Message, long Cost) PriceOf(IReadOnlyList<(int Unit, int Count)> units, bool withBosses)
    {
        var (items, user) = (Items.instance, User.instance);
        Json wanted = Json.NewObject();
        List<(Items.ItemConf Unit, int Count)> mercs = [];
        List<string> mercLines = [], bossLines = [];
        long healing = 0;
        foreach (var (id, count) in units)
        {
            if (items.GetUnitConfCurrentMasteryLevel(id, user) is not { } conf) continue;
            if (conf.sceneItemInfo.classType == ClassTypes.Merc)
            {
                mercs.Add((conf, count));
                wanted[$"{id}"] = count;
                mercLines.Add($"<b>{count} x {conf.locale.name}</b> <color=#D1FF47>[SpeedUp {Texts.Time(conf.buildInfo.GetBuildTime(items, user) * count)}]</color>");
            }
            else if (withBosses && conf.sceneItemInfo.classType == ClassTypes.Boss
                && SceneController.instance!.bossInfoHelper.GetBossInfo(id).GetTimeReminingForAttackReady() is > 0 and var seconds)
            {
                healing += seconds;
                wanted[$"{id}"] = 1;
                bossLines.Add($"<b>{conf.locale.name}</b> <color=#D1FF47>[SpeedUp {Texts.Time(seconds)}]</color>");
            }
        }
        var ready = items.GetQuickReady(mercs, healing, user);
        List<string> lines = [];
        if (mercLines.Count > 0) lines.AddRange(["<color=yellow><b>MERCS</b></color>", .. mercLines]);
        if (bossLines.Count > 0) lines.AddRange(["<color=#4FD8FF><b>BOSSES</b></color>", .. bossLines]);
        if (ready.Bought > 0) lines.AddRange(["RESOURCES", $"<b>{ready.Bought} Products</b>"]);
        return (wanted, string.Join('\n', lines), wanted.Count == 0 ? 0 : items.GetCost(ready, user));
    }

    void Order(Json units, string success, Action<bool>? callback)
    {
        var attack = parent.attackHelper;
        Dictionary<string, string?> fields = new() { ["units"] = units.ToString() };
        if (attack.attackId is { } id) fields["aid"] = id;
        IO.Api("attackformations/quick_ready_units", fields, reply =>
        {
            if (reply.IsAccepted)
            {
                if (reply.json!["_lattack_update"] is not null) attack.UpdateData(reply.json);
                UIController.instance!.Flier(success);
            }
            else IOErrors.ShowError(reply.json, "err");
            callback?.Invoke(reply.IsAccepted);
        }, IORequestOptions.Signed);
    }
}
