/*
 * Checks that models from files load, animate and turn on the workbench, and that unusable files
 * are explained to the player. One test serves a mesh from the home's server for a configured
 * item, the others write a model file to the local disk with Save and enter its path with Open.
 * All start from Begin, which returns a home whose hood is visible. Loading takes time, so each
 * test plays until a body, a card or an explanation appears.
 */
using Content;
using Models;

namespace Play.Tests;

/// <summary>Models from files, which can be tested on the workbench next to the built-in ones.</summary>
public sealed class MeshTests
{
    /// <summary>
    /// The path has no ending. Read and the tests append .json, .png or .model to it.
    /// </summary>
    const string Sample = "samples/merc-6-walk";

    static SceneController Scene => SceneController.instance!;

    [Fact]
    public void A_configured_mesh_plays_at_its_frame_rate_and_loop_count()
    {
        using var home = Begin();
        foreach (string ending in new[] { ".json", ".png" }) home.PutMedia(Sample + ending, Read(ending));
        Workbench bench = new() { Count = 3, Chosen = { Items.instance.GetItemByName("STUNT_DOG")!.itemId } };
        Scene.sceneLoadHelper.LoadWorkbench(bench, Workbench.Grounds[0]);
        home.PlayUntil(() => bench.Copies.Count > 0, "the workbench");
        home.PlayUntil(() => bench.Copies.All(static copy => copy.renderHelper.Thing?.Look is not null), "bodies");
        // The three copies must share one look. Distinct would leave more than one if each copy
        // had loaded its own.
        var look = Assert.Single(bench.Copies.Select(static copy => copy.renderHelper.Thing!.Look).Distinct());
        Assert.Equal(16, Kinds.Find(look!.Name)!.FrameCount); // twice as many as in the file

        // 16 frames, played at 20 frames per second
        var (body, player) = (bench.Copies[0].renderHelper.Thing!, bench.Copies[0].Node.Get<SI_RenderMeshCtrl>()!);
        player.SetTimeOffset(0);
        home.Play(0.25f);
        // Phase is the position within the loop as a fraction, so times 16 it gives the frame.
        // After 0.25 seconds at 20 frames per second, this is frame 5.
        Assert.Equal(5, (int)(body.Phase * 16));
        home.Play(0.75f);
        // One second makes 20 frames, and 20 - 16 = 4.
        Assert.Equal(4, (int)(body.Phase * 16)); // the animation has started again
        int ends = 0;
        player.OnEvent += _ => ends++;
        player.SetMaxLoop(1);
        player.SetTimeOffset(0);
        home.Play(2);
        // A single loop takes 16 / 20 = 0.8 seconds. After 2 seconds it must have ended once and
        // rest on the last frame, 15, instead of returning to 0.
        Assert.Equal((1, 15), (ends, (int)(body.Phase * 16)));
    }

    [Fact]
    public void A_local_model_file_can_be_opened_placed_and_animated()
    {
        using var home = Begin();
        string path = Save(home, "my dog", Read(".model"));
        Open(home, $"\"{path}\""); // some systems add quotation marks to copied paths
        home.PlayUntil(() => home.Shows("my dog"), "its card");
        home.Do("click ADD; wait 1");
        var double_ = Assert.Single(Scene.itemsHelper.GetSceneItems(), static item => item.itemConf?.name == "STUNT_DOUBLE");
        var body = double_.renderHelper.Thing!;
        Assert.Equal(0, Kinds.Find(body.Look!.Name)!.FrameCount % 8);
        HashSet<int> seen = [];
        for (int i = 0; i < 60; i++)
        {
            // The 60 short steps cover about 0.94 seconds. They must be fine enough to meet every
            // frame and together long enough for a whole loop.
            home.Play(1 / 64f);
            seen.Add((int)(body.Phase * 16));
        }
        Assert.Equal(16, seen.Count); // each frame, and one between each two frames
        double_.SetAngle(180);
        home.Play(1);
        // The remainder lies between -180 and 180, and its absolute value makes both ends equal. A
        // heading of 540 or -180 therefore also counts as 180.
        Assert.Equal(180, MathF.Abs(MathF.IEEERemainder(body.Heading, 360)), 1f);
    }

    [Theory]
    [InlineData("cut", "ends in the middle")]
    [InlineData("text", "do not fit")]
    [InlineData("none", "no such file")]
    [InlineData("bare", "not beside it")]
    [InlineData("thief", "not beside it")]
    public void Invalid_model_files_are_rejected_with_an_explanation(string what, string word)
    {
        using var home = Begin();
        byte[] file = Read(".model");
        var thief = ModelFile.Read(file);
        thief.Components[0].textureName = "../game/merc-6-walk"; // this file exists, but outside of the model's folder
        // Each case breaks one thing: the last byte, the whole content, the path or the picture.
        // For "thief", Save does put a picture beside the model, so the rejection must come from
        // the texture name that leads out of the folder.
        string path = what switch
        {
            "cut" => Save(home, "dog", file[..^1]),
            "text" => Save(home, "dog", "Dear developer, this is no model."u8.ToArray()),
            "none" => "/nowhere/dog.model",
            "bare" => Save(home, "dog", file, hasTexture: false),
            _ => Save(home, "dog", thief.Write()),
        };
        Open(home, path);
        home.PlayUntil(() => home.Shows(word), "a word");
    }

    /// <summary>
    /// The caller owns the returned home and must dispose of it.
    /// </summary>
    static Home Begin()
    {
        Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        return home;
    }

    static byte[] Read(string ending) => File.ReadAllBytes(Path.Combine(MasterFile.MediaPath, Sample + ending));

    /// <summary>
    /// Returns the path of the written model. The picture keeps its own name whatever the model is
    /// called, because the model refers to it by that name.
    /// </summary>
    static string Save(Home home, string name, byte[] file, bool hasTexture = true)
    {
        string path = Path.Combine(home.GameFolder, name + ".model");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, file);
        if (hasTexture) File.WriteAllBytes(Path.Combine(Path.GetDirectoryName(path)!, "merc-6-walk.png"), Read(".png"));
        return path;
    }

    /// <summary>
    /// Returns right after the path has been sent. The caller has to play on until the result is
    /// shown.
    /// </summary>
    static void Open(Home home, string path)
    {
        Scene.sceneLoadHelper.LoadWorkbench(new(), Workbench.Grounds[0]);
        // The list must exist before FILES can be clicked and its field filled in.
        home.PlayUntil(static () => App.Current.Screen.Down<FXBSceneItemListCtrl>() is not null, "the workbench");
        home.PlayUntilSceneIsVisible();
        home.Do("click FILES; wait 0.5");
        App.Current.Screen.Down<FXBSceneItemListCtrl>()!.FileRow.Field.Text = path;
        home.Do("click Send");
    }
}
