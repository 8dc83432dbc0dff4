/*
 * Shows the guide's messages and questions by wrapping a panel as the single widget of a window.
 * Messages go through Say to the tutorial layer, whose queue shows them one at a time unless
 * noQueue is set. Long texts are first split into pages, and each page becomes its own request.
 * Questions go to the scene layer instead and build their widget themselves.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>Separates the pages of a long message.</summary>
    internal const string PageBreak = "===";

    public void ShowDealerMessageWindow(string message, string buttonText) =>
        ShowDealerMessageWindow(new DealerMessageWindowOptions(), new() { message = message, buttonText = buttonText });

    public void ShowDealerMessageWindow(DealerMessageWindowOptions windowOptions, DealerMessagePanelOptions panelOptions) =>
        Show<TutorialOverlayManager>(Templates.DealerMessageWindow, Say(windowOptions, panelOptions));

    public void ShowDealerMessageWindowBottom(DealerMessageWindowOptions windowOptions, DealerMessagePanelOptions panelOptions)
    {
        // Overwrites the caller's value in the caller's own object, so the layer neither darkens
        // the scene nor takes the keyboard from text fields.
        windowOptions.hasMask = false;
        Show<TutorialOverlayManager>(Templates.DealerMessageWindowBottomTransparent, Say(windowOptions, panelOptions));
    }

    /// <summary>Opens one window for each page of the message, one after the other.</summary>
    public void ShowDealerMessageWindowBottomWithSplit(DealerMessageWindowOptions windowOptions, DealerMessagePanelOptions panelOptions)
    {
        // For example, "Hi===\r\n===Bye" gives three parts but two windows, because the middle
        // part is empty after trimming.
        foreach (string part in panelOptions.message.Split(PageBreak))
        {
            // Decoding comes first, so that white space it produces at the ends is trimmed too.
            string page = Util.DecodeEncodedNonAsciiCharacters(part)!.Trim().Replace("\r", "", StringComparison.Ordinal);
            if (page == "") continue;
            // The queue keeps a reference to the options until the window opens. With one shared
            // panel, all waiting pages would show the text of the last.
            var panel = panelOptions.Clone();
            panel.message = page;
            ShowDealerMessageWindowBottom(windowOptions.Clone(), panel);
        }
    }

    /// <summary>Lets the guide ask a question. A tap next to the answers closes it without an answer.</summary>
    public void ConfirmDealer(string message, string[] buttonTexts, Action<int>? callback, string characterPosition = "default") =>
        Show<SceneOverlayManager>(Templates.DealerMessageWindow, new DealerMessageWindowOptions
        {
            characterPosition = characterPosition,
            widgets =
            [
                new()
                {
                    prefab = Templates.DealerConfirmPanel,
                    options = new DealerConfirmPanelOptions
                    {
                        message = message, buttonClickCallback = callback, buttonPrefab = Templates.DealerConfirmButton,
                        buttons = Array.ConvertAll(buttonTexts, static text => new DealerConfirmButtonOptions { text = text }),
                    },
                },
            ],
        });

    /// <param name="message">Text of one or more pages, separated by "===".</param>
    /// <param name="characterImageSpriteNameLeft">Name of the picture of the character that speaks.</param>
    /// <param name="callback">Called after each page.</param>
    public void ShowFAQDialouges(string message, string characterImageSpriteNameLeft = "girl_default", Action? callback = null) =>
        ShowDealerMessageWindowBottomWithSplit(
            new()
            {
                characterImageSpriteNameLeft = characterImageSpriteNameLeft, enableMask = true, characterSound = "none",
                buttonClickCallback = window =>
                {
                    // Runs while the page is still open, once for each page whose button is
                    // clicked. The following pages are already in the queue by then.
                    callback?.Invoke();
                    window.Close();
                },
            },
            new() { buttonText = "Hmm...", message = message });

    /// <summary>
    /// Replaces any widgets the caller has set, and returns the same window object, not a copy.
    /// </summary>
    static DealerMessageWindowOptions Say(DealerMessageWindowOptions window, DealerMessagePanelOptions panel)
    {
        window.widgets = [new() { prefab = Templates.DealerMessagePanel, options = panel }];
        return window;
    }
}
