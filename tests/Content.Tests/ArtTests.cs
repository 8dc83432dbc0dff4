using Models;
using Xunit.Abstractions;
using R = Game.R;

namespace Content.Tests;

/// <summary>
/// Whatever the game shows is there, or stands on the list of what is still to be made. The lists only get shorter.
/// </summary>
public sealed class ArtTests(ITestOutputHelper output)
{
    static readonly (string Section, string Field)[] Places = [("C", "th"), ("C", "thl"), ("C", "ths"), ("C", "th_l"), ("S", "a0"), ("PF", "idl")];

    [Fact]
    public void PicturesOfTheCatalogueHaveModels() => Check("pictures", Authored.Items.Groups.SelectMany(static it => it.items)
        .SelectMany(static item => Places.Select(place => item.data[place.Section]?[place.Field]?.Text)).OfType<string>()
        .Select(static picture => picture.EndsWith("/ruin", StringComparison.Ordinal) ? picture[..^"/ruin".Length] : picture)
        .Where(static picture => Kinds.Find(picture) is null && Kinds.Find($"{picture}/walk") is null));

    [Fact]
    public void IconsAreInTheArt() => Check("icons", Authored.Asked("icons").Select(static row => row["icon"]).Where(static icon => R.data.spriteCollection_Icons.GetSprite(icon) is null));

    void Check(string what, IEnumerable<string> missing)
    {
        SortedSet<string> unmade = new(missing, StringComparer.Ordinal), listed = new(Authored.Asked($"{what}_to_make").Select(static row => row["name"]), StringComparer.Ordinal);
        output.WriteLine($"{unmade.Count} {what} are still to be made:\n{string.Join('\n', unmade)}");
        Authored.None(unmade.Except(listed).Select(static name => $"there is no {name}")
            .Concat(listed.Except(unmade).Select(name => $"{name} is made or no longer needed: take it off asked/{what}_to_make.csv")));
    }
}
