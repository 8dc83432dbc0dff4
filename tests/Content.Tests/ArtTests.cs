using System.Globalization;
using Models;
using Xunit.Abstractions;
using R = Game.R;

namespace Content.Tests;

/// <summary>
/// Everything that the game shows exists, or is on the list of what is still missing. These lists may only become shorter.
/// </summary>
public sealed class ArtTests(ITestOutputHelper output)
{
    [Fact]
    public void Hood_items_have_models() => Check("models", Authored.Items.Groups.SelectMany(static it => it.items)
        .SelectMany(static item => new[] { item.data["S"]?["a0"]?.Text, item.data["PF"]?["idl"]?.Text }).OfType<string>()
        .Select(static picture => picture.EndsWith("/ruin", StringComparison.Ordinal) ? picture[..^"/ruin".Length] : picture)
        .Where(static picture => Kinds.Find(picture) is null && Kinds.Find($"{picture}/walk") is null));

    /// <summary>Buildings, units, bosses, guns and cars have a model that rotates in the windows about them.</summary>
    [Fact]
    public void Buildings_and_units_have_preview_models()
    {
        var items = Authored.Items.Groups.SelectMany(static it => it.items).ToList();
        Authored.None(items.Where(static item => item.data["C"]?["prvp"]?.Text is { } model
            && Game.CharacterPrefabs.GetPrefab(model) is null)
            .Select(static item => $"{item.name}: there is no {item.data["C"]!["prvp"]!.Text}")
            .Concat(items.Where(static item => (item.sceneItemInfo.isWalkable || item.buildInfo.buildTime > 0)
                && item.researchInfo is null && item.data["C"]?["prvp"] is null).Select(static item => $"{item.name} has none")));
    }

    /// <summary>The game would request a missing picture again and again.</summary>
    [Fact]
    public void Pictures_shown_in_windows_exist_on_the_server() => Check("pictures", PictureNames.In(Authored.Items)
        .Where(static name => !new[] { ".png", ".jpg" }.Any(ending => File.Exists(Path.Combine(MasterFile.MediaPath, name + ending)))));

    /// <summary>All other residents use the portraits of the named ones, so each missing portrait makes lists look repetitive.</summary>
    [Fact]
    public void Named_residents_have_different_portraits() => Authored.None(Authored.Items.GetGroup("NPCS")!.items
        .GroupBy(static item => item.info.thumbUrl).Where(static portrait => portrait.Count() > 1)
        .Select(static portrait => $"{string.Join(" and ", portrait.Select(static item => item.name))} look the same"));

    [Fact]
    public void Requested_icons_exist() => Check("icons", Authored.Asked("icons").Select(static row => row["icon"])
        .Where(static icon => R.data.spriteCollection_Icons.GetSprite(icon) is null
            && !File.Exists(Path.Combine(AppContext.BaseDirectory, "posters", icon + ".png"))));

    [Fact]
    public void Loading_screen_backgrounds_are_included_in_the_game() => Authored.None(Authored.Items.GetGameConfig("TBGN", "").Split(',')
        .Where(static name => !File.Exists(Path.Combine(AppContext.BaseDirectory, "posters", name + ".jpg"))));

    void Check(string what, IEnumerable<string> missing)
    {
        SortedSet<string> unmade = new(missing, StringComparer.Ordinal),
            listed = new(Authored.Asked($"{what}_to_make").Select(static row => row["name"]), StringComparer.Ordinal);
        output.WriteLine($"{unmade.Count} {what} are still to be made:\n{string.Join('\n', unmade)}");
        string way = what == "pictures" ? ": ./play --pictures {0} src/Content/media makes it from its model" : "";
        Authored.None(unmade.Except(listed).Select(name => $"there is no {name}{string.Format(CultureInfo.InvariantCulture, way, name)}")
            .Concat(listed.Except(unmade).Select(name => $"{name} is made or no longer needed: take it off asked/{what}_to_make.csv")));
    }
}
