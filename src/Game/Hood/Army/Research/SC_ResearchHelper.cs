using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The player's level in each research.</summary>
public sealed class SC_ResearchHelper : SceneHelper
{
    Json _researches = Json.NewObject();

    /// <summary>Raised when the level of a research has changed, or when the server sends its state.</summary>
    public Signal<Items.ItemConf> OnResearchUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>Levels by research id.</summary>
    public Json GetResearches() => _researches;

    public int GetResearchMasteryLevel(int researchId) => Items.GetResearchMasteryLevel(researchId, User.instance);

    /// <summary>Returns a research at the player's current level, or at its last level if it is complete.</summary>
    public Items.ItemConf? GetResearchMasteryConfig(int researchId) =>
        Items.instance.GetItem(researchId)?.AtLevel(GetResearchMasteryLevel(researchId));

    /// <summary>Returns a unit at the player's current research level.</summary>
    public Items.ItemConf? GetUnitConfCurrentMasteryLevel(int unitId) =>
        Items.instance.GetUnitConfCurrentMasteryLevel(unitId, User.instance);

    public bool IsReasearchMaxed(int researchId) =>
        GetResearchMasteryLevel(researchId) >= (Items.instance.GetItem(researchId)?.masteries.Count ?? 0);

    /// <param name="conf">A research. If it improves a unit that comes with another item, the research of that item counts.</param>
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
