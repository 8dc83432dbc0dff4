/*
 * Gives the server orders that it has to refuse, and checks that each reply is a refusal whose
 * reason appears on the screen. The test first occupies a builder, the workshop and the pub with
 * accepted orders, because several of the refusals depend on that. Do sends an order and waits for
 * the reply, while Improvable and Find choose buildings from the scene as it is at that moment.
 */
namespace Play.Tests;

/// <summary>What the server will not have: the player reads why, and nothing of his is different afterwards.</summary>
public sealed class RefusalTests : IDisposable
{
    const string Workshop = "merc_workshop_1", Pub = "pub01";

    readonly Home _home = new(start: "month");
    readonly SceneController _scene;

    public RefusalTests()
    {
        _home.PlayToHood();
        _home.PlayToOpenView();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Each_refusal_says_why_and_costs_nothing()
    {
        var goon = Items.instance.GetItemByName("MERC_1_L1")!;
        string research = $"{goon.linkedResearchConf!.itemId}", thugs = $"{Items.instance.GetItemByName("MOB_1_L1")!.linkedResearchConf!.itemId}";
        string best = Find(static item => item.itemConf!.nextMastery is null);
        // A requirement with this code is what leads to the words "Required Item Not Available"
        // below.
        string locked = Find(item => item.itemConf!.nextMastery is { } next && Unmet(next).Exists(static need => need.Code == "dbrqi"));

        // The player keeps one builder, his workshop and his pub busy.
        string site = Improvable();
        Do(site, new() { ["a"] = "u" }, isAccepted: true);
        Do(Workshop, new() { ["a"] = "rrs", ["i"] = research }, isAccepted: true);
        Do(Pub, new() { ["a"] = "tr", ["iid"] = $"{goon.itemId}", ["t"] = (long)User.instance.Now() }, isAccepted: true);

        foreach (var (instance, order, words) in new (string, Json, string)[]
        {
            (Pub, new() { ["a"] = "u" }, "Training queue not empty"),
            (best, new() { ["a"] = "u" }, "Build Was Already Completed"),
            (locked, new() { ["a"] = "u" }, "Required Item Not Available"),
            (site, new() { ["a"] = "u" }, "Building State Not Finished"),
            (Workshop, new() { ["a"] = "u" }, "Research currently Active"),
            ("tc", new() { ["a"] = "spu" }, "Not In Building State Any More"),
            ("tc", new() { ["a"] = "ab" }, "Not In Building State Any More"),
            (Workshop, new() { ["a"] = "rrs", ["i"] = research }, "Research already active"),
            (Workshop, new() { ["a"] = "rrs", ["i"] = "0" }, "Invalid Research"),
            ("mob_workshop_1", new() { ["a"] = "rrs", ["i"] = research }, "Research already active"),
            ("boss_workshop_1", new() { ["a"] = "rrs", ["i"] = thugs }, "Workshop Invalid"),
            ("mob_workshop_1", new() { ["a"] = "rrcn" }, "Research Not Active"),
        })
        {
            string answer = Do(instance, order, isAccepted: false);
            Assert.True(_home.Shows(words), $"'{words}' is not said for {instance}: {answer}");
        }

        // Improvable is asked anew each time, since a building whose upgrade has begun is no
        // longer idle. When the loop ends no builder is free, and the next choice has no unmet
        // requirement, so the refusal has to be about the builders.
        var stats = User.instance.stats;
        while (stats.buildCount < stats.buildCountMax) Do(Improvable(), new() { ["a"] = "u" }, isAccepted: true);
        Do(Improvable(), new() { ["a"] = "u" }, isAccepted: false);
        Assert.True(_home.Shows("All your builders are at work"));
        Books.AssertEqual(_home);
    }

    /// <summary>The cheapest that somebody could begin to improve.</summary>
    string Improvable() => _scene.itemsHelper.GetSceneItems()
        .Where(static item => item is { state: SceneItemState.Idle, stageHelper: not null, researchHelper: null, trainingHelper: null, itemConf.nextMastery: { } next } && Unmet(next).Count == 0)
        .MinBy(static item => -item.itemConf!.nextMastery!.buildInfo.cash)!.instanceId;

    /// <summary>
    /// An empty list means that the upgrade can begin, which is what Improvable looks for.
    /// </summary>
    static List<Unmet> Unmet(Items.ItemConf next) => SceneController.instance!.itemsHelper.EvalItemBuildRequirements(next, null, SceneItemInfoModes.Upgrade);

    /// <summary>
    /// Takes the first idle building of the player that fits. First throws if there is none.
    /// </summary>
    string Find(Predicate<SceneItemBaseCtrl> isMeant) => _scene.itemsHelper.GetSceneItems()
        .First(item => item is { state: SceneItemState.Idle, itemConf.sceneItemInfo.isWalkable: false } && item.ownerId == User.instance.userId && isMeant(item)).instanceId;

    string Do(string instance, Json order, bool isAccepted)
    {
        _home.Play(2.1f); // the same words are not said again at once
        IOResponse? answer = null;
        // The reply arrives while the game is played, so the order is sent first and PlayUntil
        // runs until the callback has stored the answer.
        _scene.ioHelper.DoActionBatched(instance, order, reply => answer = reply, isInstantApi: true);
        _home.PlayUntil(() => answer is not null, $"{order}");
        Assert.True(answer!.IsAccepted == isAccepted, $"{instance} {order}: {answer.json}");
        // Gives the game a moment to show the words before the caller looks for them.
        _home.Play(0.1f);
        return $"{answer.json}";
    }
}
