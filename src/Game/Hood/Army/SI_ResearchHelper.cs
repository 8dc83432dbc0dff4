using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>What is researched in a workshop, by its record. It shines meanwhile.</summary>
public sealed class SI_ResearchHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    readonly Shine _shine = new(parent);

    /// <summary>At the level that it leads to; null when nothing is researched.</summary>
    public Items.ItemConf? GetActiveResearchConfig() =>
        int.TryParse(Util.GetStr(parent.data, ["rid"]), CultureInfo.InvariantCulture, out int id) ? SceneController.instance!.researchHelper.GetResearchMasteryConfig(id) : null;

    /// <summary>Seconds.</summary>
    public long GetTimeRemaining() => GetActiveResearchConfig() is { } research
        ? Items.GetTimeRemaining(Util.GetLong(parent.data, ["rts"]), research.buildInfo.buildTime, (long)User.instance.Now()) : 0;

    public override void OnParentInit() => CheckResearchStatus();

    public override void OnInstanceUpdate(bool hasLevelChanged) => CheckResearchStatus();

    public override void OnParentStateChange() => CheckResearchStatus();

    public void CheckResearchStatus() => _shine.Show(GetActiveResearchConfig() is not null);
}
