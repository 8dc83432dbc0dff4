using Catalogue;

namespace Game;

/// <summary>Which model shows an item in a state. The configuration's address of a sheet is the name of the model.</summary>
static class SceneLooks
{
    /// <param name="joins">The sides at which a piece of wall goes on.</param>
    public static string? Of(Items.ItemConf conf, SceneItemState state, int? joins = null)
    {
        string? look = Sheet(conf, state) ?? Sheet(conf, SceneItemState.Idle) ?? conf.prefabDataLinks?.names.GetValueOrDefault(SceneItemState.Idle)?[0];
        if (look is null) return null;
        return joins is { } sides ? $"{look}/{sides}" : look;
    }

    static string? Sheet(Items.ItemConf conf, SceneItemState state) =>
        conf.spriteLinks?.links.GetValueOrDefault(state) is [var first, ..] && Items.instance.GetItem(first.itemId)?.spriteInfo?.urls.GetValueOrDefault(RenderDirection.A0) is { } url
            ? url[(url.IndexOf(Items.instance.Media.Base, StringComparison.Ordinal) is 0 ? Items.instance.Media.Base.Length + 1 : 0)..] : null;
}
