namespace Game;

public sealed partial class UIController
{
    /// <param name="defaultTab">The page that is open first.</param>
    public void ShowProfile(UserBase user, string defaultTab = "stats") =>
        Show<MetroOverlayManager>(Page("profile.ProfileWindow"), new() { windowId = $"profile_{user.userId}", title = "PROFILE" });

    public void ShowClanWindowSingle(string clanId) =>
        Show<MetroOverlayManager>(Page("clan.ClanWindow"), new() { windowId = $"clan_{clanId}", title = "GANGS" });

    /// <summary>From a portrait. Nobody leaves while he is being talked to.</summary>
    /// <param name="asksFirst">The player may have hit it by chance.</param>
    public void VisitProfile(UserBase user, bool asksFirst) => Visit($"Visit <b>{Texts.Plain(user.info.name)}</b>?", asksFirst && !user.isNPC, () => ShowProfile(user));

    /// <inheritdoc cref="VisitProfile"/>
    public void VisitClan(ClanBase clan, bool asksFirst) =>
        Visit($"Visit Gang <color=#66FF00><b>{Texts.Plain(clan.info.name)}</b></color>?", asksFirst, () => ShowClanWindowSingle(clan.clanId));

    void Visit(string question, bool asksFirst, Action open)
    {
        if (TutorialManager.instance.tutorialActive) return;
        if (asksFirst) Confirm(question, "", ["Cancel", "Yes, Continue"], answer => { if (answer == 1) open(); });
        else open();
    }

    static Template<ClosableWindowCtrl>? Page(string slot) => Templates.All.GetValueOrDefault(slot) as Template<ClosableWindowCtrl>;
}
