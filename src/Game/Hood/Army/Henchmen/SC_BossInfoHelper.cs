using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// How well the player's bosses are: the server tells until when each of them needs rest, and the rest follows from the time.
/// </summary>
public sealed partial class SC_BossInfoHelper : SceneHelper
{
    readonly Dictionary<int, BossInfo> _bossInfos = [];
    long _nextHealthEvalTime = -1;

    /// <summary>He has just joined, and the player has not seen him at home yet.</summary>
    public Items.ItemConf? pendingVisualizationBossReward { get; set; }

    /// <summary>One of them has another percentage than before.</summary>
    public Signal<BossInfo> OnBossHealthUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
        Main.instance!.OnTimerTick += Evaluate;
    }

    /// <summary>Of whom nothing is known is well.</summary>
    /// <param name="bossId">The unit's item, not that of one of its levels.</param>
    public BossInfo GetBossInfo(int bossId)
    {
        if (!_bossInfos.TryGetValue(bossId, out var boss)) _bossInfos[bossId] = boss = new(bossId);
        return boss;
    }

    /// <summary>By the unit's item.</summary>
    public IReadOnlyDictionary<int, BossInfo> GetBossInfos() => _bossInfos;

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["scene"]?["bossinfos"] is { IsObject: true } all)
        {
            foreach (var boss in _bossInfos.Values) boss.fullRegainTime = Items.SceneItemConf.FullHealth; // the list leaves out who is well
            Process(all);
        }
        if (json[ReplySection.Bosses] is { IsObject: true } changed) Process(changed);
    }

    void Process(Json infos)
    {
        foreach (string key in infos.Keys)
            if (int.TryParse(key, CultureInfo.InvariantCulture, out int id) && Items.instance.GetItem(id) is not null)
                GetBossInfo(id).UpdateData(infos[key]!);
        _nextHealthEvalTime = -1;
    }

    /// <summary>Each second; there is something to do only when somebody has gained a percent.</summary>
    void Evaluate()
    {
        long now = (long)User.instance.Now();
        if (now < _nextHealthEvalTime) return;
        _nextHealthEvalTime = long.MaxValue;
        foreach (var boss in _bossInfos.Values.ToArray())
        {
            bool hasChanged = boss.Evaluate();
            if (boss.currentHealth < 100) _nextHealthEvalTime = Math.Min(_nextHealthEvalTime, now + boss.GetTimeRemainingCurrentCycle());
            if (hasChanged) OnBossHealthUpdate.Raise(boss);
        }
    }
}
