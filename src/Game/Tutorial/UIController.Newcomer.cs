using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <param name="callback">When the window has closed, with a name or without.</param>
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

    /// <summary>While the guide shows the player round.</summary>
    /// <param name="isMission">How jobs go.</param>
    public void ShowTutorialWindow(bool isMission = false)
    {
        TutorialWindowCtrl.instance?.Close();
        Show<TutorialTopOverlayManager>(Templates.TutorialWindow,
            new TutorialWindowOptions { hasMask = false, soundEffect = false, noQueue = true, isMission = isMission });
    }

    /// <summary>Uncle Vin wants to know: a tap beside the question does not answer it.</summary>
    static void AskNewcomer(string voice, Action? callback, ClosableWindowOptionsWidget question) => Show<TutorialOverlayManager>(Templates.DealerMessageWindowBottom, new DealerMessageWindowOptions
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
            window.Node.Press += static _ => { }; // menu and hood wait for the answer
            window.OnClose += _ => callback?.Invoke();
        },
    });

    /// <summary>What somebody of the cast says.</summary>
    internal static string Line(string name) => Items.instance.GetGroupItem("DIALOGUES", name)?.locale.Get("v") ?? "";
}
