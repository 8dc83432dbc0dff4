using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>How far the player has come in each research.</summary>
public sealed class SC_ResearchHelper : SceneHelper
{
    Json _researches = Json.NewObject();

    /// <summary>Its level has changed, or the server tells how it stands.</summary>
    public Signal<Items.ItemConf> OnResearchUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>By the id of the research, as text.</summary>
    public Json GetResearches() => _researches;

    public int GetResearchMasteryLevel(int researchId) => Items.GetResearchMasteryLevel(researchId, User.instance);

    /// <summary>At its present level, at most the last.</summary>
    public Items.ItemConf? GetResearchMasteryConfig(int researchId) =>
        Items.instance.GetItem(researchId)?.AtLevel(GetResearchMasteryLevel(researchId));

    /// <summary>What a unit is at the player's level of research.</summary>
    public Items.ItemConf? GetUnitConfCurrentMasteryLevel(int unitId) =>
        Items.instance.GetUnitConfCurrentMasteryLevel(unitId, User.instance);

    public bool IsReasearchMaxed(int researchId) =>
        GetResearchMasteryLevel(researchId) >= (Items.instance.GetItem(researchId)?.masteries.Count ?? 0);

    /// <param name="conf">A research; or the one that makes a unit better which a building brings along.</param>
    public bool IsReasearchMaxed(Items.ItemConf conf) =>
        IsReasearchMaxed((conf.researchInfo?.linkedUnitConf?.assignedUnitLinkedConf?.linkedResearchConf ?? conf).itemId);

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["scene"]?["researches"] is { IsObject: true } all) _researches = all;
        if (json[ReplySection.Researches] is { IsObject: true } levels)
        {
            foreach (string research in levels.Keys) _researches[research] = new((long)Util.GetInt(levels, [research]));
            foreach (string research in levels.Keys) Tell(research);
        }
        if (json[ReplySection.ResearchState]?.Text is { } told) Tell(told);
    }

    void Tell(string research)
    {
        if (int.TryParse(research, CultureInfo.InvariantCulture, out int id) && Items.instance.GetItem(id) is { } conf)
            OnResearchUpdate.Raise(conf);
    }
}
