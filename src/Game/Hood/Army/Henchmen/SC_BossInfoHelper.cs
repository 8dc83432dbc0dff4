using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Health of the player's bosses. The server sends the time at which a boss has recovered; the current health is calculated from it.
/// </summary>
public sealed partial class SC_BossInfoHelper : SceneHelper
{
    readonly Dictionary<int, BossInfo> _bossInfos = [];
    long _nextHealthEvalTime = -1;

    /// <summary>Bosses who have joined the player after fights, and who are introduced when the player returns to the hood.</summary>
    public List<Items.ItemConf> pendingVisualizationBossRewards { get; } = [];

    /// <summary>Raised when the health of a boss has changed by at least one percent.</summary>
    public Signal<BossInfo> OnBossHealthUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
        Main.instance!.OnTimerTick += Evaluate;
    }

    /// <summary>Returns the health of a boss. A boss without data has full health.</summary>
    /// <param name="bossId">Id of the unit, not of one of its levels.</param>
    public BossInfo GetBossInfo(int bossId)
    {
        if (!_bossInfos.TryGetValue(bossId, out var boss)) _bossInfos[bossId] = boss = new(bossId);
        return boss;
    }

    /// <summary>Health by unit id.</summary>
    public IReadOnlyDictionary<int, BossInfo> GetBossInfos() => _bossInfos;

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["scene"]?["bossinfos"] is { IsObject: true } all)
        {
            // The list contains only bosses without full health.
            foreach (var boss in _bossInfos.Values) boss.fullRegainTime = Items.SceneItemConf.FullHealth;
            Process(all);
        }
        if (json[ReplySection.Bosses] is not { IsObject: true } changed) return;
        Process(changed);
        Evaluate();
    }

    void Process(Json infos)
    {
        foreach (string key in infos.Keys)
            if (int.TryParse(key, CultureInfo.InvariantCulture, out int id) && Items.instance.GetItem(id) is not null)
                GetBossInfo(id).UpdateData(infos[key]!);
        _nextHealthEvalTime = -1;
    }

    /// <summary>Called every second. Does nothing until a boss gains the next percent.</summary>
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
