/*
 * Registers four handlers by action code, which turn elapsed time into resources or move cash in
 * and out of the bank. Collect and CollectInterest each keep a timestamp in the player's Info,
 * which marks where the next period starts and is moved on with each payout. The bank handlers
 * share Bank and Amount as guards, and throw a Refusal before they change any stats, so a refused
 * request moves no money.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Actions that collect the income of buildings, and those of the bank.</summary>
sealed class Collecting : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.Collect] = Collect;
        actions[HoodAction.CollectInterest] = CollectInterest;
        actions[HoodAction.Deposit] = Deposit;
        actions[HoodAction.Withdraw] = Withdraw;
    }

    /// <summary>Collects the income from all buildings with the same resource.</summary>
    static void Collect(SceneAction action)
    {
        var gives = action.Conf.buildInfo;
        // Ends without a refusal and without a Collected section in the reply.
        if (action.Item.IsFirstBuild || gives.incomeTotal == 0 && gives.productIncomeTotal == 0) return;
        // Cash takes precedence if a building yields both. Each resource has its own timestamp.
        var (resource, collected) = gives.incomeTotal > 0
            ? (Stat.Cash, PlayerInfo.CashCounted) : (Stat.Product, PlayerInfo.ProductCounted);
        // The timestamp must not go back, or a period would be paid twice: with last = 100 and an
        // action time of 90, now is 100.
        long last = action.Player.Info[collected]?.Whole ?? 0, now = Math.Max(last, action.ActionTime);
        long waiting = action.Items.GetCollectedIncome(action.Instance, resource, action.Facts, last, now);
        if (action.Items.PaysFirstCollection(action.Instance, action.Facts)) action.Unmark(Catalogue.Items.FirstCollectionMark);
        // Moves on even if the limit below cuts the amount, so the excess is not carried over to
        // the next collection.
        action.Player.Info[collected] = now;
        // Counts collections, not amounts.
        if (waiting > 0) action.Player.Stats[resource == Stat.Cash ? Stat.CashCollected : Stat.ProductCollected]++;
        long kept = action.Player.AddUpToLimit(resource, waiting);
        action.Reply[ReplySection.Collected] = new Json { [Trade.Gains] = new Json { [resource] = kept } };
    }

    static void CollectInterest(SceneAction action)
    {
        var player = action.Player;
        long balance = player.Stats[Stat.BankBalance], last = player.Info[PlayerInfo.LastBankCollect]?.Whole ?? 0;
        long? left = action.Items.GetInterestTime(balance, last, action.Now);
        // A null time is refused as well as one that has not run out; only 0 or less passes.
        if (Bank(action).bankInterestRate <= 0 || left is not < 1) throw new Refusal(Refused.BadRequest);
        player.Info[PlayerInfo.LastBankCollect] = action.Now;
        // Interest goes to cash, so the balance that earns it stays the same.
        long kept = player.AddUpToLimit(Stat.Cash, Bank(action).GetBankInterest(balance));
        action.Reply[ReplySection.BankInterest] = new Json { [Trade.Gains] = new Json { [Stat.Cash] = kept } };
    }

    static void Deposit(SceneAction action)
    {
        var (player, amount) = (action.Player, Amount(action));
        // The whole amount leaves the cash, but only this part reaches the balance.
        long kept = Bank(action).GetBankDeposit(amount);
        if (player.Stats[Stat.Cash] < amount) throw new Refusal(Refused.CannotPay).With(Refused.Property, Stat.Cash);
        if (Bank(action).GetBankRoom(player.Stats[Stat.Cash], player.Stats[Stat.BankBalance]) < amount)
            throw new Refusal(Refused.BadRequest);
        // Must run before the balance is increased, as an empty account is recognised by its zero.
        if (player.Stats[Stat.BankBalance] == 0) player.Info[PlayerInfo.LastBankCollect] = action.Now; // interest is calculated from now on
        player.Stats[Stat.Cash] -= amount;
        player.Stats[Stat.BankBalance] += kept;
        action.Reply[ReplySection.BankMoved] = new Json { [Trade.Gains] = new Json { [Stat.BankBalance] = kept, [Stat.Cash] = -amount } };
    }

    static void Withdraw(SceneAction action)
    {
        var (player, amount) = (action.Player, Amount(action));
        // Called only for its refusal if the building is not a usable bank.
        _ = Bank(action);
        if (player.Stats[Stat.BankBalance] < amount) throw new Refusal(Refused.CannotPay).With(Refused.Property, Stat.BankBalance);
        player.Stats[Stat.BankBalance] -= amount;
        // Added directly, without the limit that applies to collected income and interest.
        player.Stats[Stat.Cash] += amount;
        action.Reply[ReplySection.BankMoved] = new Json { [Trade.Gains] = new Json { [Stat.Cash] = amount } };
    }

    static Catalogue.Items.SceneItemConf Bank(SceneAction action) =>
        action.Conf.sceneItemInfo is { bankDespositLimit: > 0 } bank && !action.Item.IsFirstBuild ? bank
            : throw new Refusal(Refused.BadRequest);

    /// <summary>Returns the amount that the player has typed, after checking it.</summary>
    static long Amount(SceneAction action) =>
        long.TryParse(action.Text("v"), NumberStyles.None, CultureInfo.InvariantCulture, out long amount) && amount > 0 ? amount
            : throw new Refusal(Refused.BadRequest);
}
