/*
 * Opens the windows around recorded fights: the log of recent raids, the list of replays, the
 * sharing dialog, the display during playback and the result afterwards. The lists receive only a
 * FeedType and a text for when there is nothing to show. The result is put together from the
 * scene's attackHelper and replayHelper, so the replayed scene must still be loaded then.
 */
using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows the player's recent attacks and defences.</summary>
    /// <param name="selectedTab">"defense" or "attack".</param>
    public void ShowAttackLogWindow(string selectedTab = "defense")
    {
        // Any other value of selectedTab leaves both tabs unselected.
        TabsWidgetTabOptions[] tabs =
        [
            LogTab("DEFENSE", "icon_defense", selectedTab == "defense", "Your Recent Defenses",
                new() { kind = FeedType.Defences, nobody = "Nobody dares to attack you." }),
            LogTab("ATTACK", "icon_attack", selectedTab == "attack", "Your Recent Attacks",
                new() { kind = FeedType.Attacks, nobody = "You have not raided anybody yet." }),
        ];
        Show<MetroOverlayManager>(Templates.AttackLogWindow, new()
        {
            windowId = "FightLogs", title = "FIGHT LOGS",
            noQueue = true, closableOnExitButton = true, closeOnMaskClick = true,
            tabsWidgetOptions = new TabsWidgetOptions { buttonPrefab = Templates.SubTabsWidgetTab_IconLeft, buttons = tabs },
        });
    }

    /// <summary>Shows all fights that can be replayed, both attacks and defences.</summary>
    public void ShowGameReplays() => Show<MetroOverlayManager>(Templates.GameReplaysWindow, new ScrollWindowOptions
    {
        windowId = "replays", title = "GAME REPLAYS", closableOnExitButton = true, closeOnMaskClick = true,
        widgets = [Widget(Templates.AttackLogList,
            new AttackLogListOptions { kind = FeedType.Replays, nobody = "Nothing to see yet. Go and start something." })],
    });

    /// <summary>Lets the player share a replay with a message.</summary>
    public static void ShowReplayShareWindow(PastFight fight) =>
        Show<PopupOverlayManager>(Templates.ReplayShareWindow, new ReplayShareWindowOptions
    {
        title = "SHARE REPLAY", closableOnExitButton = true, closeOnMaskClick = true, fight = fight,
    });

    /// <summary>Shows the display for a replay.</summary>
    public static void ShowReplayModeOverlayWindow() => Show<SceneOverlayManager>(Templates.ReplayModeOverlayWindow, new()
    {
        noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display,
    });

    /// <summary>Shows the original result after a replay. The titles are meant for the attacker; other players read who has won.</summary>
    public void ShowReplayEndWindow()
    {
        var scene = SceneController.instance!;
        var fight = scene.attackHelper.attackInfo;
        // Of must come first: it sets Joining, which WithFight puts at the head of the crew.
        // Excuse becomes the title only if the raid was lost and no other title applies.
        var result = FightResult.Of(fight.data, scene.replayHelper.Excuse).WithFight(fight);
        // The title is replaced only when somebody else attacked; a raider named Max who lost
        // gives "MAX LOST". With no raider, or the player himself, the attacker's title stays.
        if (fight.user is { } raider && raider != User.instance)
            result = result with { Title = $"{Texts.EscapeMarkup(raider.info.name)} {(result.IsWon ? "won" : "lost")}".ToUpperInvariant() };
        // Because a next action is given, the window leaves out the player's balances, and its
        // button runs this action instead of offering new targets.
        ShowResult(result, ("PLAY AGAIN", () =>
        {
            // Shown is read at the click, not when the window opens; if it is null, nothing
            // happens.
            if (scene.replayHelper.Shown is var (user, id)) scene.sceneLoadHelper.LoadUserSceneForReplay(user, id);
        }));
    }

    static TabsWidgetTabOptions LogTab(string text, string icon, bool isOpen, string heading, AttackLogListOptions list) => new()
    {
        text = text, iconSprite = icon, selected = isOpen,
        widgets = [Widget(Templates.MetroInfoLabel, new MetroInfoLabelOptions { text = heading }), Widget(Templates.AttackLogList, list)],
    };
}
