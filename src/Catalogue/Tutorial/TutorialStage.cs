namespace Catalogue;

/// <summary>Stages of the tutorial, in their order.</summary>
public enum TutorialStage
{
    /// <summary>All stages are done, or the player cannot afford the others yet.</summary>
    None,

    /// <summary>The characters of the story arrive and bring mercs.</summary>
    Welcome,
    BossFight,
    ProductLab,
    Mercs,
    Raid,
    Mansion,

    /// <summary>Collecting income, and training thugs with it.</summary>
    Thugs,
    Guards,
    Jobs,
}
