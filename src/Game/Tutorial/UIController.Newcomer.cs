using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <param name="callback">Called when the window is closed, even without an answer.</param>
    public void ShowPlayerNameWindow(Action? callback) =>
        AskNewcomer("UV_PLAYER_NAME", callback,
            new() { prefab = Templates.PlayerNamePanel, options = new PlayerNamePanelOptions { message = Line("NAME_PROMPT") } });

    /// <inheritdoc cref="ShowPlayerNameWindow"/>
    public void ShowPlayerRaceWindow(Action? callback) => AskNewcomer("UV_PLAYER_CLASS", callback, new()
    {
        prefab = Templates.RaceSelectorPanel,
        options = new RaceSelectorPanelOptions
        {
            itemConf = Items.instance.GetGroupItem("USER_ACTIONS", "CHANGE_RACE"),
            closeOnSelection = true,
            buttonPrefab = Templates.RaceSelectorButtonItem,
            message = Line("RACE_PROMPT"),
        },
    });

    /// <summary>Shows the buttons that are available during the tutorial.</summary>
    /// <param name="isMission">True for the first jobs.</param>
    public void ShowTutorialWindow(bool isMission = false)
    {
        TutorialWindowCtrl.instance?.Close();
        Show<TutorialTopOverlayManager>(Templates.TutorialWindow,
            new TutorialWindowOptions { hasMask = false, soundEffect = false, noQueue = true, isMission = isMission });
    }

    /// <summary>Shows a question from Uncle Vin. Taps elsewhere don't close it.</summary>
    static void AskNewcomer(string voice, Action? callback, ClosableWindowOptionsWidget question) =>
        Show<TutorialOverlayManager>(Templates.DealerMessageWindowBottom, new DealerMessageWindowOptions
        {
            hasMask = false,
            isFullScreenButton = false,
            buttonClickCallback = static _ => Login.instance.ExitApp(),
            characterPosition = "full_height",
            characterNameLeft = "Uncle Vin",
            characterImageSpriteNameLeft = "uncle_vin",
            characterSound = "uncle_vin",
            voiceOver = voice,
            widgets = [question],
            initCallback = window =>
            {
                window.Node.Press += static _ => { }; // blocks taps on the menu and the hood
                window.OnClose += _ => callback?.Invoke();
            },
        });

    /// <summary>Returns the text of a line of dialogue.</summary>
    internal static string Line(string name) => Items.instance.GetGroupItem("DIALOGUES", name)?.locale.Get("v") ?? "";
}
