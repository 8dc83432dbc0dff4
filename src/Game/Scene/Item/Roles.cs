namespace Game;

// What an item is besides something that stands there. Each role knows its item and hears what happens to it; the part of the game
// that plays the role gives it its work.

/// <summary>House of the player's gang.</summary>
public sealed class SI_GangHelper(SceneItemBaseCtrl parent) : SI_Helper(parent);

/// <summary>Where the gang's presents arrive.</summary>
public sealed class SI_ClanBuildingHelper(SceneItemBaseCtrl parent) : SI_Helper(parent);
