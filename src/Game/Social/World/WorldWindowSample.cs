/*
 * Provides sample content for the world window and for its two kinds of rows. The window samples
 * open it through OpenPage, which passes fixed chat lines and events and the choice of page. The
 * Fill methods instead put short or long made-up content into a control that they receive, and the
 * window's Fill takes its chat lines from CommentRowSample.Make.
 */
namespace Game;

sealed class WorldWindowSample : Sample<WorldWindowCtrl>
{
    /// <summary>
    /// Newest first. The list is built anew at each read, so the third line belongs to whoever
    /// User.instance is at that moment.
    /// </summary>
    static IReadOnlyList<ChatLine> Chat =>
    [
        new(MadeUpPlayer.Neighbour(5, 52), "Took 3 stars from Slick Nick. He waved. ⭐⭐⭐", "2m"),
        new(MadeUpPlayer.Neighbour(2, 59), "My mob is one short. Code 50167 🤝", "5m"),
        new(User.instance, "The docks are ours tonight 😎🔥", "6m"),
        new(MadeUpPlayer.Neighbour(8, 46), "Thanks for the crate, Penny Pincher! It even landed on the roof I like least 🎁", "11m"),
        new(MadeUpPlayer.Neighbour(9, 55), "🔥🔥🔥", "14m"),
        new(MadeUpPlayer.Neighbour(3, 61), "Lost my tower to a man with a cake.", "20m"),
        new(MadeUpPlayer.Neighbour(6, 49), "Casino level 3. The house wins, as always 🎲", "26m"),
    ];

    /// <summary>
    /// Newest first. The entries cover a number with a button, zero with a button, and neither, as
    /// in the third one.
    /// </summary>
    static IReadOnlyList<WorldEvent> Events =>
    [
        new("icon_attack_button", MadeUpPlayer.Neighbour(4, 62), "took everything from <b>Rusty Anchor</b>.", "1m ago", 3, "REPLAY"),
        new("icon_trophy", MadeUpPlayer.Neighbour(3, 61), "leads the <b>Boardwalk Brawl</b>.", "4m ago", 0, "VISIT"),
        new("icon_boss_button", MadeUpPlayer.Neighbour(6, 57), "sent <b>Biggie B</b> home in his socks.", "9m ago"),
        new("icon_upgrade", MadeUpPlayer.Neighbour(10, 47), "has a Mansion of <b>level 10</b>.", "16m ago", 0, "VISIT"),
        new("icon_defense", MadeUpPlayer.Neighbour(1, 44), "held the line against <b>Tony Tentacle</b>.", "22m ago", 0, "REPLAY"),
        new("icon_attack_button", MadeUpPlayer.Neighbour(8, 46), "raided <b>Mimi Margarita</b>.", "31m ago", 2, "REPLAY"),
    ];

    public override void Open(UIController hub) => OpenPage(isNews: false);

    /// <summary>
    /// Both lists are read inside the callback, not when OpenPage is called. WorldEventsSample
    /// comes here too, passing true.
    /// </summary>
    public static void OpenPage(bool isNews) => Pages.Open(Templates.WorldWindow, "WORLD", window => window.Show(Chat, Events, isNews));

    protected override void Fill(WorldWindowCtrl made, bool isLong)
    {
        made.SetTitle("WORLD");
        // Five lines with the same text, each from its own call of Make, and no events.
        made.Show([.. Enumerable.Range(0, 5).Select(_ => CommentRowSample.Make(isLong))], []);
    }
}

sealed class WorldEventsSample : Sample
{
    public override void Open(UIController hub) => WorldWindowSample.OpenPage(isNews: true);
}

sealed class CommentRowSample : Sample<CommentRowCtrl>
{
    const string Long = "Thanks for the crate! It even landed on the roof I like least, and now I have none that I like 🎁🎁🎁";

    public static ChatLine Make(bool isLong) =>
        new(MadeUpPlayer.Create(isLong), isLong ? Long : "The docks are ours tonight 😎🔥", "2m");

    protected override void Fill(CommentRowCtrl made, bool isLong)
    {
        Widen(made, 640);
        made.Show(Make(isLong));
    }
}

sealed class EventRowSample : Sample<EventRowCtrl>
{
    protected override void Fill(EventRowCtrl made, bool isLong)
    {
        Widen(made, 860);
        const string Long = "took everything that was not nailed down from <b>Maximilian the Unforgettable</b>, and says thank you.";
        string text = isLong ? Long : "raided <b>Rusty Anchor</b>.";
        // Only the player and the text depend on isLong; the number and the button stay the same.
        made.Show(new("icon_attack_button", MadeUpPlayer.Create(isLong), text, "2m ago", 3, "REPLAY"));
    }
}
