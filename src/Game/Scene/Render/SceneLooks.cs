using Catalogue;

namespace Game;

/// <summary>Which model shows an item in a state. The configuration's address of a sheet is the name of the model.</summary>
static class SceneLooks
{
    /// <summary>Of the time that building takes; from then on its walls stand.</summary>
    const float Half = 0.5f;

    /// <param name="progress">Of building it, from 0 to 1.</param>
    /// <param name="piece">Which of the pictures on its sheet: pieces of wall join.</param>
    public static string? Of(Items.ItemConf conf, SceneItemState state, float progress = 0, int? piece = null)
    {
        if ((Sheet(conf, SceneItemState.Idle) ?? Figure(conf)) is not { } whole) return null;
        if (state is not (SceneItemState.Building or SceneItemState.Destroyed) || Sheet(conf, state) is not { } own) return piece is null ? whole : $"{whole}/{piece}";
        return state == SceneItemState.Building && progress >= Half ? $"{whole}/half" : own;
    }

    static string? Sheet(Items.ItemConf conf, SceneItemState state) =>
        conf.spriteLinks?.links.GetValueOrDefault(state) is [var first, ..] && Items.instance.GetItem(first.itemId)?.spriteInfo?.urls.GetValueOrDefault(RenderDirection.A0) is { } url
            ? url[(url.IndexOf(Items.instance.Media.Base, StringComparison.Ordinal) is 0 ? Items.instance.Media.Base.Length + 1 : 0)..] : null;

    /// <summary>Who walks has a model for each clip.</summary>
    static string? Figure(Items.ItemConf conf) => conf.prefabDataLinks?.names.GetValueOrDefault(SceneItemState.Idle) is [var name, ..] ? $"{name}/idle" : null;
}
