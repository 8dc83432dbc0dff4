/*
 * Turns server replies into analytics events. OnIOResponse, subscribed in Init, passes replies
 * with a two-part API path to TrackReply, which picks a case by those parts and hands the matching
 * section of gains or costs to TrackSourceSink. That method emits an event for each tracked
 * currency with an amount other than 0, so a section without currency leaves no trace. Item names
 * and scopes come from the catalogue, looked up by ids from the request or the reply. Level rises
 * and slow replies are handled outside the cases, whatever the path.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Tracks gains and costs by reading the server's replies, so that no window has to report them.</summary>
public sealed partial class Analytics
{
    /// <summary>Replies that take longer than this many seconds are tracked as slow.</summary>
    const double SlowReplySeconds = 1;

    /// <summary>
    /// Key of the player's total playing time, in seconds, at the latest level rise. TrackLevelUp
    /// reads and then replaces it.
    /// </summary>
    const string LastLevelKey = "_last_level_up";

    /// <summary>
    /// Scopes by kind of attack, used when the attack had no boss. Kinds that are missing here get
    /// a scope built from their code.
    /// </summary>
    static readonly Dictionary<string, string> AttackScopes = new()
    {
        [FightKind.Raid] = "ATTACK_MAP", [FightKind.FromAVisit] = "VISIT_DOVA", ["h"] = "BOUNTY", [FightKind.OfRivals] = "RIVAL_ATTACK",
    };

    static readonly Dictionary<string, string> SceneActionScopes = new()
    {
        [HoodAction.CancelLevel] = "BUILD_ABORT", [HoodAction.Collect] = "BUSINESS_INCOME", [HoodAction.CollectInterest] = "BANK_INCOME",
        [HoodAction.Deposit] = "BANK_DEPOSIT", [HoodAction.Withdraw] = "BANK_WITHDRAW",
    };

    /// <summary>
    /// Sections of a reply that contain the gains or costs of an action in the hood. If there are several, the last one counts.
    /// </summary>
    static readonly (string Section, string Change)[] SceneChanges =
    [
        (ReplySection.Collected, Trade.Gains), (ReplySection.BankInterest, Trade.Gains), (ReplySection.Deal, Trade.Costs),
        (ReplySection.SquadReady, Trade.Gains), (ReplySection.Built, Trade.Gains), (ReplySection.SpedUp, Trade.Gains),
        (ReplySection.Guided, Trade.Gains), (ReplySection.BankMoved, Trade.Gains),
    ];

    /// <summary>
    /// An action type without an entry keeps its raw code in the scope, so it can still be told
    /// apart: "xy" gives "SCENE_ACTION_xy".
    /// </summary>
    internal static string GetSceneActionScope(string sceneActionType) =>
        SceneActionScopes.GetValueOrDefault(sceneActionType) ?? $"SCENE_ACTION_{sceneActionType}";

    internal static string GetAttackScope(string attackType) => AttackScopes.GetValueOrDefault(attackType) ?? $"ATTACK_{attackType}";

    /// <summary>
    /// Runs for each reply that the network service reports. The body and the time taken are judged
    /// independently of each other.
    /// </summary>
    void OnIOResponse(IOResponse response)
    {
        // Track drops the events of developers anyway. Leaving here also keeps TrackLevelUp from
        // storing its time for them.
        if (_isDevUser) return;
        if (response.json is { IsObject: true } reply)
        {
            // Matches only paths of exactly two parts: "clans/join" gives "clans" and "join",
            // while a path with one part, three parts or a leading slash is passed over.
            if (response.orgOptions.ApiPath?.Split('/') is [var feature, var call]) TrackReply(feature, call, reply, response);
            // A reply can contain several level rises. The loop ends at the first index without an
            // entry, which is index 0 if the section is missing.
            for (int i = 0; reply[ReplySection.LevelUps]?[i] is { } level; i++) TrackLevelUp(level);
        }
        // Stands outside the check of the body, so a reply without a JSON object is measured too.
        // Exactly one second does not count as slow.
        if (response.timeLapsed > SlowReplySeconds) TrackSlowReply(response);
    }

    /// <summary>
    /// A case whose condition fails tracks nothing, for instance if the status is not success or
    /// the item is unknown. Cases without a condition depend on TrackSourceSink skipping currencies
    /// that have not changed.
    /// </summary>
    void TrackReply(string feature, string call, Json reply, IOResponse response)
    {
        bool isDone = reply[ReplySection.Status]?.Text == IOResponse.ApiStatus.Success;
        switch (feature, call)
        {
            case ("offers", "claim"): TrackOffers(reply); break;
            case ("offers", "trigger_promo_code"):
                TrackSourceSink("promocode_collect", reply[ReplySection.PromoCode]?[Trade.Gains], Sent("pcd"));
                break;
            case ("achievements", "collect") when isDone && Find(Sent("aid")) is { } item:
                TrackCustom("collect_achievement", Names("ach_n", "ach_gn", item),
                    new() { ["ach_id"] = item.itemIdOrg, ["ach_ml"] = item.masteryLevel }, includeUserdata: true);
                // The gains come from the item's configuration, not from the reply, which is why
                // this case needs the item to be found first.
                TrackSourceSink("achievement_collect", item.data["OR"]?[Trade.Gains], FullName(item));
                break;
            case ("dailytasks", "collect") when isDone && Find(Sent("iid")) is { } task:
                TrackCustom(
                    "collect_daily_task", Names("daily_task_name", "daily_task_gn", task),
                    new() { ["daily_task_id"] = task.itemIdOrg, ["daily_task_ml"] = task.masteryLevel }, includeUserdata: true);
                TrackSourceSink("collect_daily_task", reply[ReplySection.Task]?[Trade.Gains], task.name);
                break;
            case ("clans", "create") when isDone:
                TrackCustom("create_gang", includeUserdata: true);
                TrackSourceSink("create_gang", reply["_clcr"]?[Trade.JobCosts]);
                break;
            case ("clans", "join") when isDone:
                TrackCustom("join_gang", new() { ["gang_id"] = Sent("clid") }, includeUserdata: true);
                break;
            case ("clans", "donate") when isDone:
                TrackCustom("gang_backup_donate", new() { ["unit_name"] = Find(Sent("iid"))?.name }, includeUserdata: true);
                break;
            case ("feed", "post") when isDone:
                TrackCustom("feed_post", new() { ["type"] = Sent("type") }, includeUserdata: true);
                break;
            case ("mobgifts", "send_to_all"): TrackSourceSink("send_mobgift", reply["_fdrwa"]?[Trade.Gains], "airdrop"); break;
            case ("dailystreak", "claim") when isDone:
                // The item's id is read from the reply here, whereas most cases take it from the
                // request.
                TrackSourceSink("dailystreak_collect", reply[ReplySection.Offer]?[Trade.Gains], Find(Util.GetStr(reply, ["dsiid"]))?.name);
                break;
            case ("dailystreak", "send") when isDone:
                foreach (string offer in reply[ReplySection.Offers]?.Keys ?? [])
                    TrackSourceSink("dailystreak_send", reply[ReplySection.Offer]?[Trade.Costs], Find(offer)?.name);
                break;
            case ("attack", "event"): TrackAttackEnd(reply); break;
            case ("feed", "collect_reward"): TrackFeedReward(reply); break;
            case ("feed", "collect_all_rewards"):
                // The type that was requested becomes part of the action, so each type is counted
                // separately.
                TrackSourceSink($"feed_collect_all_{Sent("type")}", reply[ReplySection.FeedRewards]?[Trade.Gains], "MULTIPLE_MOBGIFTS");
                break;
            case ("missions", "do_it") when isDone && Find(Sent("mid")) is { } mission:
                TrackSourceSink("mission_done", reply[ReplySection.JobDone]?[Trade.JobGains], FullName(mission));
                TrackSourceSink("mission_done", reply[ReplySection.JobDone]?[Trade.JobCosts], FullName(mission));
                TrackSourceSink("mission_mastery_done", reply[ReplySection.JobMastered]?[Trade.JobGains], FullName(mission));
                // Uses the name of the mission's group alone as scope, because this gain belongs
                // to the whole set and not to the single mission.
                TrackSourceSink("mission_set_mastery_done", reply[ReplySection.CityMastered]?[Trade.JobGains], mission.group.groupName);
                break;
            case ("edit_profile", "edit_profile") when isDone:
                TrackSourceSink("edit_profile", reply[ReplySection.ProfileEdit]?[Trade.Costs], Find(Sent("iid"))?.name);
                break;
            case ("inventory", "buy_deal") when isDone:
                TrackSourceSink("buy_deal", reply[ReplySection.Deal]?[Trade.Gains], Find(Sent("iid"))?.name);
                TrackSourceSink("buy_deal", reply[ReplySection.Deal]?[Trade.Costs], Find(Sent("iid"))?.name);
                break;
            case ("attackformations", "quick_ready_units"):
                TrackSourceSink("quick_ready_units", reply[ReplySection.SquadReady]?[Trade.Gains], "QUICK_READY_MERCS");
                break;
            // The path is the same for all actions sent this way, so the action itself has to come
            // from the options of the request.
            case ("scene", "do_action_multi") when response.orgOptions.sceneActionListItem is { } action:
                TrackSceneAction(action, reply);
                break;
            case ("tournament", "join"):
                TrackCustom("tournament_event", new() { ["action"] = "join", ["status"] = reply[ReplySection.Status]?.Text },
                    includeUserdata: true);
                break;
            case ("tournament_attacklist", "find_opponent") when isDone && reply[ReplySection.Opponent] is { } search:
                TrackSourceSink("tournament_find_opponent", search[Trade.Costs],
                    $"trnm_{TournamentManager.instance.currentTournament?.tournamentId}");
                break;
            case ("socket_server", "get_host"): TrackHost(Sent("src")); break;
        }

        // Gives an empty string for a parameter that was not sent. Find turns that into null, so
        // the cases that need an item are skipped.
        string Sent(string name) => response.orgOptions.originalRequestParams?.GetValueOrDefault(name) ?? "";
    }

    /// <summary>
    /// The keys of one section name the offers; the amounts come from another. An id that is not in
    /// the catalogue is still tracked, with an empty name and the id 0, and its currency events
    /// then carry no scope.
    /// </summary>
    void TrackOffers(Json reply)
    {
        foreach (string id in reply[ReplySection.Offers]?.Keys ?? [])
        {
            var offer = Find(id);
            string name = offer?.locale.name ?? "";
            TrackCustom("offer_collect",
                new() { ["offer_name"] = name }, new() { ["offer_id"] = offer?.itemId ?? 0 }, includeUserdata: true);
            TrackSourceSink("offer_collect", reply[ReplySection.Offer]?[Trade.Gains], name);
            TrackSourceSink("offer_collect", reply[ReplySection.Offer]?[Trade.Costs], name);
        }
    }

    void TrackAttackEnd(Json reply)
    {
        // Replies to this call without the section for the end of the attack are ignored.
        if (reply[ReplySection.AttackEnd] is not { } end) return;
        var boss = Find(Util.GetStr(end, [FightField.BossRound]));
        // A boss's name takes precedence over the kind of attack. Without a boss, the kind "h"
        // gives the action "attack_end_h" and the scope "BOUNTY".
        string type = Util.GetStr(end, [FightField.Kind]) ?? "", scope = boss?.name ?? GetAttackScope(type);
        if (boss is not null) TrackCustom("boss_attack_end", new() { ["boss_name"] = boss.name }, includeUserdata: true);
        TrackSourceSink($"attack_end_{type}", end[Trade.Gains], scope);
        // A second section of the same reply can hold further gains. They are tracked under the
        // same action and scope, as separate events.
        TrackSourceSink($"attack_end_{type}", reply["_onbcl"]?[Trade.Gains], scope);
    }

    void TrackFeedReward(Json reply)
    {
        var news = reply[ReplySection.FeedEntry]?[EntryField.Data];
        string kind = Util.GetStr(news, ["t"]) is { Length: > 0 } told ? told : "unknown";
        // The kind decides where the name is found: by item id, by league or from the rank. Other
        // kinds, and items that are not found, end up as "MOBGIFT". Rank 3 gives "RANK_3", as the
        // result is put in capitals below.
        string? name = kind switch
        {
            "ach" => Find(Util.GetStr(news, ["iid"]))?.name,
            PrizeField.Group => Items.instance.GetGroupItem("TOURNAMENT_LEAGUES", $"{Util.GetLong(news, [PlayerInfo.League])}")?.name,
            PrizeField.World => $"rank_{Util.GetLong(news, [PrizeField.Rank])}",
            _ => null,
        };
        TrackSourceSink($"feed_collect_{kind}", reply[ReplySection.FeedReward]?[Trade.Gains], (name ?? "MOBGIFT").ToUpperInvariant());
    }

    void TrackSceneAction(Json action, Json reply)
    {
        var sent = action["ap"];
        string type = Util.GetStr(sent, [HoodAction.Code]) ?? "";
        // Takes the first id other than 0 in the order of the keys, so a parent item wins over the
        // item itself. The result is 0 if none of them is set.
        int item = new[] { "__parent_iid", "iid", "__analytics_iid" }
            .Select(key => Util.GetInt(sent, [key])).FirstOrDefault(static id => id != 0);
        Json? moved = null;
        foreach (var (section, change) in SceneChanges)
        {
            // The section for sped-up actions is divided further by the key in the action's "i",
            // so it needs one more step than the others.
            var told = section == ReplySection.SpedUp ? reply[section]?[Util.GetStr(action, ["i"]) ?? ""]?[change]
                : reply[section]?[change];
            // A later match replaces an earlier one, so the order of SceneChanges matters. The
            // section for built things counts only if it contains a tracked currency; otherwise it
            // would displace, for example, the costs found in the deal section.
            if (told is not null && (section != ReplySection.Built || Array.Exists(Currencies, currency => told[currency] is not null)))
                moved = told;
        }
        TrackSourceSink($"scene_action_{type}", moved, Items.instance.GetItem(item)?.name ?? GetSceneActionScope(type));
    }

    void TrackHost(string source)
    {
        Dictionary<string, string?> texts = new() { ["src"] = source };
        // The parameter is left out, not sent empty, while no screen is known.
        if (SceneController.instance?.GetCurrentScreen() is { Length: > 0 } screen) texts["screen"] = screen;
        TrackCustom(
            "get_host", texts, new()
            {
                ["time_since_app_focus"] = Main.instance?.GetTimeSinceLastApplicatinFocus() ?? 0,
                ["time_since_app_start"] = _clock.RealTime,
            },
            includePlatform: true, includeLocalisaion: true, includeUserdata: true, includeGamePlayTime: true);
    }

    /// <summary>
    /// Measures the time between levels in seconds played, not in real time. With 3200 stored and
    /// 5000 played, the duration is 1800. Without a stored value, it is the whole playing time.
    /// </summary>
    void TrackLevelUp(Json risen)
    {
        var (store, stats, level) = (LocalStore.instance, User.instance.stats, Util.GetLong(risen, [Stat.Level]));
        long before = store.GetUserData(LastLevelKey, 0L);
        // Has to follow the reading of the old value. If a reply contains two levels, the second
        // one finds this new value and gets the duration 0.
        store.SetUserData(LastLevelKey, _gamePlayTime);
        TrackCustom(
            "user_level_up",
            eventParametersNumeric: new()
            {
                ["level"] = level, ["level_up_duration"] = _gamePlayTime - before,
                ["user_stat_c"] = stats.cash, ["user_stat_sc"] = stats.specialCash,
            },
            includeMonetisation: true, includeUserdata: true, includeGamePlayTime: true);
        TrackSourceSink("user_level_up", risen[Trade.Gains], $"level_{level}");
    }

    /// <summary>
    /// Sets the connection type itself, because the option of TrackCustom that includes it would
    /// also add country and language.
    /// </summary>
    void TrackSlowReply(IOResponse response) => TrackCustom(
        "api_response_slow", new() { ["api_path"] = response.orgOptions.ApiPath, ["connection_type"] = Reachability.Now.ToString() },
        new()
        {
            ["time_lapsed"] = response.timeLapsed,
            ["request_params_length"] = IO.GetRequestParamsLength(response.orgOptions.originalRequestParams),
        },
        includeUserdata: true);

    /// <summary>Returns null if there is no item with this id.</summary>
    static Items.ItemConf? Find(string? id) =>
        int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? Items.instance.GetItem(number) : null;

    /// <summary>
    /// Puts the group before the name, so that items of the same name in different groups stay
    /// distinct.
    /// </summary>
    static string FullName(Items.ItemConf item) => $"{item.group.groupName}_{item.name}";

    /// <summary>
    /// The caller chooses both keys because the events use different parameter names for the same
    /// two values.
    /// </summary>
    static Dictionary<string, string?> Names(string name, string group, Items.ItemConf item) =>
        new() { [name] = item.name, [group] = item.group.groupName };
}
