using System.Globalization;

namespace Server;

/// <summary>What businesses earn, and the bank.</summary>
sealed class Collecting : IActions
{
    const string Balance = "bb", BankCollected = "lbct";

    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions["clin"] = Collect;
        actions["bnclin"] = CollectInterest;
        actions["bnkd"] = Deposit;
        actions["bnkw"] = Withdraw;
    }

    /// <summary>One till empties all of its kind.</summary>
    static void Collect(SceneAction action)
    {
        var gives = action.Conf.buildInfo;
        if (action.Item.IsFirstBuild || gives.incomeTotal == 0 && gives.productIncomeTotal == 0) return;
        var (resource, limit, collected) = gives.incomeTotal > 0 ? ("c", "cm", "trc") : ("p", "pm", "trp");
        long waiting = action.Items.GetTakings(action.Instance, resource,
            action.Facts, action.Player.Info[collected]?.Whole ?? 0, action.Now);
        if (action.Items.IsFirstTill(action.Instance, action.Facts)) action.Unmark(Catalogue.Items.FirstTill);
        action.Player.Info[collected] = action.Now;
        if (waiting > 0) action.Player.Stats[resource == "c" ? "cash_collected" : "product_collected"]++;
        action.Reply["_clin"] = new Json { ["dbup"] = new Json { [resource] = action.Player.Store(resource, limit, waiting) } };
    }

    static void CollectInterest(SceneAction action)
    {
        var player = action.Player;
        long? left = action.Items.GetInterestTime(player.Stats[Balance], player.Info[BankCollected]?.Whole ?? 0, action.Now);
        if (Bank(action).bankInterestRate <= 0 || left is not < 1) throw new Refusal(Refusal.BadRequest);
        player.Info[BankCollected] = action.Now;
        action.Reply["_bnclin"] =
            new Json { ["dbup"] = new Json { ["c"] = player.Store("c", "cm", Bank(action).GetBankInterest(player.Stats[Balance])) } };
    }

    static void Deposit(SceneAction action)
    {
        var (player, amount) = (action.Player, Amount(action));
        long kept = Bank(action).GetBankDeposit(amount);
        if (player.Stats["c"] < amount) throw new Refusal("dbue").With("errp", "c");
        if (Bank(action).GetBankRoom(player.Stats["c"], player.Stats[Balance]) < amount) throw new Refusal(Refusal.BadRequest);
        if (player.Stats[Balance] == 0) player.Info[BankCollected] = action.Now; // interest grows from here
        player.Stats["c"] -= amount;
        player.Stats[Balance] += kept;
        action.Reply["_bnk"] = new Json { ["dbup"] = new Json { [Balance] = kept } };
    }

    static void Withdraw(SceneAction action)
    {
        var (player, amount) = (action.Player, Amount(action));
        _ = Bank(action);
        if (player.Stats[Balance] < amount) throw new Refusal("dbue").With("errp", Balance);
        player.Stats[Balance] -= amount;
        player.Stats["c"] += amount;
        action.Reply["_bnk"] = new Json { ["dbup"] = new Json { ["c"] = amount } };
    }

    static Catalogue.Items.SceneItemConf Bank(SceneAction action) =>
        action.Conf.sceneItemInfo is { bankDespositLimit: > 0 } bank && !action.Item.IsFirstBuild ? bank
            : throw new Refusal(Refusal.BadRequest);

    /// <summary>As typed: anything may come.</summary>
    static long Amount(SceneAction action) =>
        long.TryParse(action.Text("v"), NumberStyles.None, CultureInfo.InvariantCulture, out long amount) && amount > 0 ? amount
            : throw new Refusal(Refusal.BadRequest);
}
