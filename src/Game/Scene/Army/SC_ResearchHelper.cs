using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>How far the player has come in each research.</summary>
public sealed class SC_ResearchHelper : SceneHelper
{
    /// <summary>Its level has changed, or the server tells how it stands.</summary>
    public Signal<Items.ItemConf> OnResearchUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>By the id of the research, as text.</summary>
    public Json GetResearches() => HoodRecord.Of(parent, "researches");

    public int GetResearchMasteryLevel(int researchId) => Util.GetInt(GetResearches(), [Key(researchId)]);

    /// <summary>At its present level, at most the last.</summary>
    public Items.ItemConf? GetResearchMasteryConfig(int researchId) => Items.instance.GetItem(researchId)?.AtLevel(GetResearchMasteryLevel(researchId));

    /// <summary>What a unit is at the player's level of research.</summary>
    public Items.ItemConf? GetUnitConfCurrentMasteryLevel(int unitId) =>
        Items.instance.GetItem(unitId) is not { } unit ? null : unit.linkedResearchConf is { } research ? unit.AtLevel(GetResearchMasteryLevel(research.itemId)) : unit;

    public bool IsReasearchMaxed(int researchId) => GetResearchMasteryLevel(researchId) >= (Items.instance.GetItem(researchId)?.masteries.Count ?? 0);

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["_lrrc"] is { IsObject: true } levels)
        {
            foreach (string research in levels.Keys) GetResearches()[research] = new((long)Util.GetInt(levels, [research]));
            foreach (string research in levels.Keys) Tell(research);
        }
        if (json["_lrrstu"]?.Text is { } told) Tell(told);
    }

    void Tell(string research)
    {
        if (int.TryParse(research, CultureInfo.InvariantCulture, out int id) && Items.instance.GetItem(id) is { } conf) OnResearchUpdate.Raise(conf);
    }

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);
}
