namespace Catalogue;

/// <summary>What a newcomer is shown, in the order in which it comes.</summary>
public enum TutorialStage
{
    /// <summary>There is nothing left, or nothing that he can pay.</summary>
    None,

    /// <summary>Babe and the others arrive, with mercs.</summary>
    Welcome,
    BossFight,
    ProductLab,
    Mercs,
    Raid,
    Mansion,

    /// <summary>A full till, and thugs for what is in it.</summary>
    Thugs,
    Guards,
    Jobs,
}
