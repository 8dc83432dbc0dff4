using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>What is researched in a workshop, by its record. It shines meanwhile.</summary>
public sealed class SI_ResearchHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    ParticleItemBaseCtrl? _researchParticle;

    /// <summary>At the level that it leads to; null when nothing is researched.</summary>
    public Items.ItemConf? GetActiveResearchConfig() =>
        int.TryParse(Util.GetStr(parent.data, ["rid"]), CultureInfo.InvariantCulture, out int id) ? SceneController.instance!.researchHelper.GetResearchMasteryConfig(id) : null;

    /// <summary>Seconds.</summary>
    public long GetTimeRemaining() => GetActiveResearchConfig() is { } research
        ? Items.GetTimeRemaining(Util.GetLong(parent.data, ["rts"]), research.buildInfo.buildTime, (long)User.instance.Now()) : 0;

    public override void OnParentInit() => CheckResearchStatus();

    public override void OnInstanceUpdate(bool hasLevelChanged) => CheckResearchStatus();

    public void CheckResearchStatus()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play || parent.state != SceneItemState.Idle) return;
        bool isBusy = GetActiveResearchConfig() is not null;
        if (isBusy == (_researchParticle is not null)) return;
        if (isBusy) _researchParticle = parent.particleHelper.ApplyParticle(parent.itemConf!.particlesConfig?.particleResearch?[0], callback: () => _researchParticle = null);
        else _researchParticle!.ForceStop();
    }
}
