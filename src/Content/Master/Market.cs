/*
 * Turns the rows of deals, daily_streak and offers into draft items, then gathers deals and offers
 * in lists that players browse. Write handles the deals and the streak itself and hands each offer
 * to WriteOffer, which chooses sections and fields by the group of the row. Amounts follow one
 * sign rule: what the player gets is stored as a positive number, and what the player pays is
 * negated under dbue.
 */
namespace Content;

/// <summary>Everything that is offered to players: deals, packs, promotions and the smuggler's boat.</summary>
static class Market
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["deals"].Rows)
        {
            var item = draft.Add(draft.Group("DEALS"), row["item"], row).SetTexts(row);
            item["C"].Copy(row, ("th", "picture")).Numbers(row, ("cdp", "discount_per_decade"), ("cdt", "discount_cap"));
            // A price of 50 diamonds becomes sc = -50. Add leaves out 0, so a free deal has no
            // dbue entry.
            item["OB"].Add("dbup", row["gives"], row.Whole("amount")).Add("dbue", "sc", -row.Whole("diamonds"));
        }
        DraftItem? last = null;
        foreach (var row in tables["daily_streak"].Rows)
        {
            var item = draft.Add(draft.Group("DAILY_STREAK", "OFFERS"), row["item"], row).SetTexts(row);
            // Chains each row to the one before, so the order of rows in the table is the order of
            // the streak. The first row passes null.
            item.SetLowerLevel(last);
            last = item;
            item["C"].Set("th", "emblem/crate").Numbers(row, ("rgi", "seconds"));
            item["OC"].Add("dbue", "p", -row.Whole("cost_product")).Add("dbup", "c",
                row.Whole("reward_cash")).Add("dbup", "sc", row.Whole("reward_diamonds"));
        }
        foreach (var row in tables["offers"].Rows) WriteOffer(draft, row);
        Lists.Add(draft, "OFFERS_LIST", "DEALS", "ol", tables["deals"].Rows);
        // GroupBy keeps the table order within each list. Only BUILDER_OFFERS is turned round and
        // counted from 0: rows A, B, C are passed as C, B, A.
        foreach (var list in tables["offers"].Rows.Where(static row => row.Has("list")).GroupBy(static row => row["list"]))
            Lists.Add(draft, "OFFERS_LIST", list.Key, "ol", list.Key == "BUILDER_OFFERS" ? list.Reverse() : list,
                first: list.Key == "BUILDER_OFFERS" ? 0 : 1);
    }

    static void WriteOffer(Draft draft, Row row)
    {
        // OFFERS cannot be its own parent, so its rows pass null. Other groups are placed below
        // it.
        var item = draft.Add(draft.Group(row["group"], row["group"] == "OFFERS" ? null : "OFFERS"), row["item"], row).SetTexts(row);
        item["C"].Numbers(row, ("rgi", "repeat_seconds"), ("mxcc", "max_claims"),
            ("vt", "valid_until"), ("rql", "needs_player_level"), ("ofm", "multiplier"))
            .Copy(row, ("plt", "platforms"), ("nplt", "not_platforms"), ("prid", "product_id"),
                ("clr", "tag_color"), ("btn", "buttons"), ("th", "picture"));
        if (row["group"] == "APP_PROMO") item["C"].Copy(row, ("thl", "picture"), ("dynl", "opens"));
        item["LEN"].Copy(row, ("btn", "buttons"));
        if (row.Has("places_item")) item["C"].Put("sci", draft.Reference(row, "places_item", row["places_item"]), 1);
        if (row.Has("links_to"))
            item["C"].Set(row["group"] == "SALES" ? "liap" : "lnoff", draft.Reference(row, "links_to", row["links_to"]));
        // The gains of a pack go to OB and those of other offers to OC, but the costs column goes
        // to OC for both.
        bool isPack = row["group"] == "INAPP_PURCHASES";
        foreach (var (stat, count) in row.Counts("gives")) item[isPack ? "OB" : "OC"].Add("dbup", stat, count);
        foreach (var (stat, count) in row.Counts("costs")) item["OC"].Add("dbue", stat, -count);
        // The price is read with Number and not with Whole, which keeps the cents: 4.99 is stored
        // as -4.99.
        if (isPack)
            item["OB"].Add("dbue", "rm", -row.Number("price_usd")).Add("dbupe", "sc",
                row.Whole("sale_extra_diamonds")).Add("dbup", "npo", row.Whole("repeat_bonus_max"));
    }
}
