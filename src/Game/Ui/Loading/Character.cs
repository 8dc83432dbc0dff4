/*
 * Defines the characters and poses for messages, and maps each combination to a picture name that
 * windows assign to their poster.
 */
namespace Game;

/// <summary>Characters that can appear next to a message.</summary>
public enum Character
{
    Babe, Zovor, BiggieB, Roadkill, NightWidow, UncleVin, Goon, Hoodlum, Firebird, Bazooka,
    IronClad, Raider, Detonator, Medic, BrassKnuckle, Baseball, Pistol, Hover, Pitbull, PitbullRoadkill,
}

public enum CharacterPose { Default, Attack, BackwardLookBack, BackwardLookBackAttack, Question }

/// <summary>
/// The pose only matters for Babe. Five characters share "mobs", and those without an arm of their
/// own, such as Medic, get "mercs_bazookas", so a new enum member compiles without an arm but shows
/// that picture.
/// </summary>
static class CharacterPosters
{
    /// <summary>Returns the name of the character's picture.</summary>
    public static string Of(Character character, CharacterPose pose) => character switch
    {
        Character.Babe => pose switch
        {
            CharacterPose.Attack => "girl_attack",
            CharacterPose.BackwardLookBack or CharacterPose.BackwardLookBackAttack => "girl_back",
            _ => "girl_default",
        },
        Character.Zovor => "pub_guy",
        Character.BiggieB => "biggie_b",
        Character.UncleVin => "uncle_vin",
        Character.Goon or Character.Hoodlum or Character.BrassKnuckle or Character.Baseball or Character.Pistol => "mobs",
        _ => "mercs_bazookas",
    };
}
