using Models;
using Xunit.Abstractions;

namespace Content.Tests;

/// <summary>Whatever the game shows has a model, or stands on the list of those that are still to be made. The list only gets shorter.</summary>
public sealed class ArtTests(ITestOutputHelper output)
{
    static readonly (string Section, string Field)[] Places = [("C", "th"), ("C", "thl"), ("C", "ths"), ("C", "th_l"), ("S", "a0"), ("PF", "idl")];

    [Fact]
    public void PicturesAreMadeOrOnTheList()
    {
        var listed = Game.Asked("pictures_to_make").Select(row => row["picture"]).ToHashSet();
        var missing = Pictures().Where(picture => !IsMade(picture)).ToHashSet();
        output.WriteLine($"{missing.Count} pictures are still to be made:\n{string.Join('\n', missing.Order())}");
        Game.None(missing.Except(listed).Order().Select(picture => $"there is no model for {picture}")
            .Concat(listed.Except(missing).Order().Select(picture => $"{picture} is made or no longer needed: take it off the list")));
    }

    /// <summary>By the name of the model, with its look. Its other states come with it.</summary>
    static IEnumerable<string> Pictures() => Game.Items.Groups.SelectMany(static it => it.items).SelectMany(static item => Places.Select(place => item.data[place.Section]?[place.Field]?.Text))
        .OfType<string>().Select(static picture => picture.EndsWith("/ruin", StringComparison.Ordinal) ? picture[..^"/ruin".Length] : picture);

    static bool IsMade(string picture) => Kinds.Find(picture) is not null || Kinds.Find($"{picture}/walk") is not null;
}
