using Models;

namespace Game;

/// <summary>Creates the models for previews, by their names in the configuration.</summary>
public static class CharacterPrefabs
{
    static readonly string[] Expressions = ["look", "wave", "victory"], Extras = ["attack"];

    /// <summary>Returns the template of a model, or null if it does not exist.</summary>
    public static Template<CharacterPrefabCtrl>? GetPrefab(string name) =>
        Animate(name) is null ? null : () => new Engine.Model { Name = name, Look = name }.Attach(Animate(name)!);

    /// <summary>Returns the component that animates a model with this look, or null if there is no such look.</summary>
    public static CharacterPrefabCtrl? Animate(string name)
    {
        bool isPerson = Kinds.Find($"{name}/idle") is not null;
        var thing = Kinds.Find(name);
        return !isPerson && thing is null ? null : new()
        {
            prefabType = isPerson ? PrefabType.Character : PrefabType.Vehicle,
            IsPortrait = Cast.Find(name) is not null,
            IsStationary = thing is { Moves: false },
            AnimationTriggerList = isPerson ? Expressions : [],
            RandomAnimationList = isPerson ? Extras : [],
        };
    }

    internal static bool IsGun(string name) => Kinds.Find($"{name}/aim") is not null;
}
