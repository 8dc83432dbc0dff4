using Engine;
using Engine.Raylib;

namespace Photography.Tests;

/// <summary>Looks when there is not enough room for all pictures.</summary>
public sealed class PictureCacheTests : IDisposable
{
    const float Density = 16;

    /// <summary>
    /// Side of the page in pixels. It has room for two of the nine houses at their full size, and the others at half their size.
    /// </summary>
    const int Side = 256;

    readonly Look[] _hood = [new("pub/1"), new("pub/2"), new("pub/3"), new("casino/1"), new("casino/2")];
    readonly Look[] _others = [new("casino/3"), new("night-club/1"), new("night-club/2"), new("night-club/3")];

    /// <summary>Number of frames in a second, and some more for the last picture.</summary>
    const int Second = 64;

    readonly string _folder = Directory.CreateTempSubdirectory("looks-").FullName;
    readonly Album _album;
    readonly PictureCache _book;

    public PictureCacheTests()
    {
        _album = new(_folder, Density, Kinds.Find);
        _book = new(_album, new(Density, Side, Side));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Buildings_keep_their_pictures_when_the_player_zooms()
    {
        Look[] all = [.. _hood, .. _others];
        See(_hood, _hood, isClose: false, frames: 10);
        See(_hood, _hood[..2], isClose: true, frames: 200);
        See(all, [.. _hood[..2], .. _others], isClose: true, frames: 100); // more appear while the rest of the hood is outside the view
        for (int i = 0; i < 3; i++)
        {
            See(all, all, isClose: false, frames: Second);
            Assert.All(all, static look => Assert.True(look.IsReady, look.Name));
            See(all, all[(2 * i)..(2 * i + 2)], isClose: true, frames: 400);
        }
    }

    /// <summary>The page only has room for a few buildings at their full size, so others have to give up theirs.</summary>
    [Fact]
    public void Buildings_near_the_camera_are_sharp_although_the_page_is_full()
    {
        PictureCache book = new(_album, new(Density, 288, 288));
        Look[] all = [.. _hood, .. _others];
        See(all, all, isClose: false, frames: 10, book);
        for (int i = 0; i < 3; i++)
        {
            See(all, all[i..(i + 1)], isClose: true, 3 * Second, book);
            Assert.True(((Shown)all[i].Pictures!).Grain == 1, all[i].Name);
        }
    }

    /// <summary>The free room is divided into small pieces, and the mansion needs the largest one.</summary>
    [Fact]
    public void Visible_buildings_have_pictures_when_the_scene_changes()
    {
        const int Smaller = 240, Seen = 6;
        PictureCache book = new(_album, new(Density, Smaller, Smaller));
        Look[] all = [.. _hood, .. _others, new("tc/4")];
        Random dice = new(1);
        for (int i = 0; i < 40; i++)
        {
            dice.Shuffle(all);
            See(all[..Seen], all[..Seen], isClose: dice.Next(2) == 0, Second, book);
            Assert.All(all[..Seen], static look => Assert.True(look.IsReady, look.Name));
        }
    }

    /// <summary>No thing in the scene has the look of a building site. It is only requested while a house has no pictures.</summary>
    [Fact]
    public void A_removed_building_site_picture_is_loaded_again_when_needed()
    {
        PictureCache book = new(_album, new(Density, 128, 128));
        Assert.Null(book.FindStandIn("site/4"));
        See([], [], isClose: false, frames: 2 * Second, book);
        See(_hood[..2], _hood[..2], isClose: true, frames: 2 * Second, book);
        Assert.Null(book.FindStandIn("site/4"));
        See([], [], isClose: false, frames: 2 * Second, book);
        Assert.NotNull(book.FindStandIn("site/4"));
    }

    /// <summary>The mansion is larger than the page, so there is never room for it.</summary>
    [Fact]
    public void A_removed_building_returns_although_there_is_no_room_for_another()
    {
        PictureCache book = new(_album, new(Density, 96, 96));
        Look pub = new("pub/1"), mansion = new("tc/7");
        See([pub], [pub], isClose: false, frames: 10, book);
        Assert.True(pub.IsReady);
        See([], [], isClose: false, frames: 2 * Second, book);
        See([mansion], [mansion], isClose: false, frames: 1, book);
        Assert.False(pub.IsReady); // removed to make room
        See([pub, mansion], [pub, mansion], isClose: false, frames: 5, book);
        Assert.True(pub.IsReady);
        Assert.False(mansion.IsReady);
    }

    /// <summary>
    /// In a large fight, there is no room for all clips. Another clip replaces a missing one, but nothing replaces a house.
    /// </summary>
    [Fact]
    public void Visible_buildings_keep_their_pictures_when_fighters_need_room()
    {
        Look[] all = [.. _hood, .. _others];
        Look[] fighters = [.. from who in (string[])["merc-1", "merc-2", "merc-6", "mob-4"]
            from clip in (string[])["attack", "run", "walk"] select new Look($"{who}/{clip}/fight")];
        See(all, all, isClose: false, 3 * Second);
        for (int i = 0; i < fighters.Length; i++)
        {
            var seen = all.Concat(fighters[..(i + 1)]).ToArray();
            for (int frame = 0; frame < 20; frame++)
            {
                See(seen, seen, isClose: false, frames: 1);
                Assert.All(all, static look => Assert.True(look.IsReady, look.Name));
            }
        }
    }

    /// <summary>The free room is scattered between the clips and the small things, and each ruin needs a large gap.</summary>
    [Fact]
    public void Small_things_keep_their_pictures_when_ruins_need_room()
    {
        const int Smaller = 320;
        PictureCache book = new(_album, new(Density, Smaller, Smaller));
        Look[] small = [.. from name in (string[])["palm1", "palm2", "palm3", "deco-gnome", "deco-volcano", "deco-fountain", "billboard2",
            "wall-1/3/0", "wall-1/4/0", "wall-2/3/1", "mine-1/3/0"] select new Look(name)];
        Look[] fighters = [.. from who in (string[])["merc-1", "merc-2"] select new Look($"{who}/attack/fight")];
        Look[] houses = [.. _hood], seen = [];
        for (int i = -1; i < houses.Length; i++)
        {
            if (i >= 0) houses[i] = new($"{houses[i].Name}/ruin");
            seen = [.. small, .. houses, .. fighters];
            if (i < 0) See(seen, seen, isClose: false, frames: 2, book);
            for (int frame = 0; frame < 2 * Second; frame++)
            {
                See(seen, seen, isClose: false, frames: 1, book);
                Assert.All(small, static look => Assert.True(look.IsReady, look.Name));
            }
        }
        Assert.All(houses, static look => Assert.True(look.IsReady, look.Name));
    }

    /// <summary>There is no room for all clips, but a person with a missing clip is shown in another one.</summary>
    [Fact]
    public void Fighters_are_visible_although_there_is_no_room_for_all_of_their_clips()
    {
        const int Clips = 6; // number of clips for which there is room
        PictureCache book = new(_album, new(Density, Clips * 104, 304));
        string[] people = ["merc-1", "merc-2", "mob-4", "mob-5"];
        Look[] seen = [];
        foreach (string who in people)
        {
            seen = [.. seen, .. from clip in (string[])["attack", "run", "walk"] select new Look($"{who}/{clip}/fight")];
            See(seen, seen, isClose: false, frames: 3, book);
            foreach (string known in people[..(seen.Length / 3)]) Assert.True(book.FindLike($"{known}/") is not null, known);
        }
    }

    /// <summary>Uses the looks for some frames, like the renderer. Pictures are ready in the frame in which they are requested.</summary>
    void See(Look[] all, Look[] seen, bool isClose, int frames, PictureCache? book = null)
    {
        book ??= _book;
        for (int i = 0; i < frames; i++)
        {
            book.Sharpen();
            foreach (var look in all) if (!look.IsReady && book.Find(look.Name, 2) is { } shown) shown.Show(look, Density);
            while (_album.Count > 0) book.Work(5, 1); // one after the other, because their order determines how well they fit
            book.Turn();
            foreach (var look in all) if (look.Pictures is Shown shown) book.MarkInScene(shown);
            foreach (var look in seen)
            {
                if (look.Pictures is Shown shown) book.MarkVisible(shown, isClose);
                else book.RequestMissing(look.Name);
            }
        }
    }
}
