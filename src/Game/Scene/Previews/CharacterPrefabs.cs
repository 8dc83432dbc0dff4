using Models;

namespace Game;

/// <summary>The models that previews can show, by the names under which the configuration knows them.</summary>
public static class CharacterPrefabs
{
    static readonly string[] Expressions = ["look", "wave", "victory"], Extras = ["attack"];

    /// <summary>Null when there is none.</summary>
    public static Template<CharacterPrefabCtrl>? GetPrefab(string name) =>
        Animate(name) is null ? null : () => new Engine.Model { Name = name, Look = name }.Attach(Animate(name)!);

    /// <summary>Brings any body to life that has this look. Null when there is none.</summary>
    public static CharacterPrefabCtrl? Animate(string name)
    {
        bool isPerson = Kinds.Find($"{name}/idle") is not null;
        var thing = Kinds.Find(name);
        return !isPerson && thing is null ? null : new()
        {
            prefabType = isPerson ? PrefabType.Character : PrefabType.Vehicle,
            IsPortrait = Cast.Find(name) is not null,
            Stands = thing is { Moves: false },
            AnimationTriggerList = isPerson ? Expressions : [],
            RandomAnimationList = isPerson ? Extras : [],
        };
    }

    internal static bool IsGun(string name) => Kinds.Find($"{name}/aim") is not null;
}
