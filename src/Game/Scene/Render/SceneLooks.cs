using System.Collections.Concurrent;
using Catalogue;

namespace Game;

/// <summary>
/// Names of the looks for items. The address of a sprite sheet in the
/// configuration is the name of the model from which its pictures are created.
/// </summary>
static class SceneLooks
{
    public static string Of(string url)
    {
        string media = Items.instance.Media.Base;
        return url.StartsWith(media, StringComparison.Ordinal) ? url[(media.Length + 1)..] : url;
    }

    static readonly ConcurrentDictionary<(string Model, SceneItemState State), string> Clips = new(), Fighting = new();

    /// <summary>Returns the look of a unit in a state. Vehicles have no animations, but a destroyed vehicle is shown as a wreck.</summary>
    public static string Of(string model, SceneItemState state) => Clips.GetOrAdd((model, state), Find);

    /// <summary>Returns the look with smaller pictures for scenes with many units, see <see cref="Models.Kinds"/>.</summary>
    public static string InFight(string model, SceneItemState state) => Fighting.GetOrAdd((model, state),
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
