using System.Collections.Concurrent;
using Catalogue;

namespace Game;

/// <summary>The configuration's address of a sheet is the name of the model that is photographed for it.</summary>
static class SceneLooks
{
    public static string Of(string url)
    {
        string media = Items.instance.Media.Base;
        return url.StartsWith(media, StringComparison.Ordinal) ? url[(media.Length + 1)..] : url;
    }

    static readonly ConcurrentDictionary<(string Model, SceneItemState State), string> Clips = new(), Fighting = new();

    /// <summary>Somebody in one of his clips. A car has none; when it has blown up, its wreck is seen.</summary>
    public static string Of(string model, SceneItemState state) => Clips.GetOrAdd((model, state), Find);

    /// <summary>The same among a hundred others, see <see cref="Models.Kinds"/>. Who waits there stands ready to strike.</summary>
    public static string InFight(string model, SceneItemState state) =>
        Fighting.GetOrAdd((model, state == SceneItemState.Idle ? SceneItemState.Attack : state),
            static key => Find(key) is var name && Models.Kinds.Find($"{name}/fight") is null ? name : $"{name}/fight");

    static string Find((string Model, SceneItemState State) key)
    {
        var (model, state) = key;
        string clip = state switch
        {
            SceneItemState.Walk => "walk",
            SceneItemState.WalkRun => "run",
            SceneItemState.Attack or SceneItemState.Attack2 or SceneItemState.AttackDown or SceneItemState.AttackUp => "attack",
            SceneItemState.Destroyed => "death",
            SceneItemState.Victory or SceneItemState.SpecialAction => "victory",
            SceneItemState.Idle2 when Models.Kinds.Find($"{model}/work") is not null => "work",
            _ => "idle",
        };
        string name = $"{model}/{clip}";
        return Models.Kinds.Find(name) is not null ? name : state == SceneItemState.Destroyed ? $"{model}/ruin" : model;
    }
}
