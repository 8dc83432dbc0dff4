namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows a message that the player has to close.</summary>
    public void Alert(string title, string message, bool closableOnExitButton = true, bool noQueue = true) =>
        ShowMessageWindow(title, message, [new() { text = "OK", selected = true }], null, closableOnExitButton, noQueue: noQueue);

    /// <summary>
    /// Explains in a window why an action is not possible, if the short message of <see cref="ShowError(string)"/> could be missed.
    /// </summary>
    /// <param name="whenRead">Called when the window has closed, in whatever way.</param>
    public void ShowError(string title, string message, Action? whenRead = null) =>
        ShowMessageWindow(title, message, [new() { text = "OK", selected = true }], _ => whenRead?.Invoke(), sound: UiSounds.Refused);

    /// <summary>Asks the player a question.</summary>
    /// <param name="title">Shown in capitals.</param>
    /// <param name="message">May contain markup. Use <see cref="Texts.EscapeMarkup"/> for texts that were written by players.</param>
    /// <param name="buttonTexts">The last answer is suggested, unless it ends something.</param>
    /// <param name="callback">Called once, with the index of the answer, or -1 if the window was closed without one.</param>
    /// <param name="usePointerDown">True to answer when a button is pressed, not when it is released.</param>
    /// <param name="closableOnExitButton">True if the back key can close the window.</param>
    /// <param name="hideCloseButton">True if the player has to answer.</param>
    /// <param name="needsHand">True if the last answer spends or abandons something. It can't be given with the Enter key then.</param>
    /// <param name="ends">True if the last answer ends something. The first answer, which changes nothing, is suggested instead.</param>
    /// <param name="windowId">Allows to close the window when the question is out of date.</param>
    /// <param name="isOver">Checked while the window is open. The window closes as soon as this returns true.</param>
    public void Confirm(
        string title, string message, string[] buttonTexts, Action<int>? callback,
        bool usePointerDown = false, bool closableOnExitButton = true, bool hideCloseButton = false,
        bool needsHand = false, bool ends = false, string? windowId = null, Func<bool>? isOver = null)
    {
        var buttons = new MessageWindowButtonOptions[buttonTexts.Length];
        for (int i = 0; i < buttons.Length; i++)
            buttons[i] = new() { text = buttonTexts[i], usePointerDown = usePointerDown,
                selected = i == (ends ? 0 : buttons.Length - 1), requiresClick = needsHand };
        ShowMessageWindow(title, message, buttons, callback, closableOnExitButton, hideCloseButton, windowId: windowId, isOver: isOver);
    }

    public void ShowMessageWindow(
        string? title, string message, MessageWindowButtonOptions[] buttons, Action<int>? callback,
        bool closableOnExitButton = true, bool hideCloseButton = false,
        bool noQueue = true, string sound = "window_message", string? windowId = null, Func<bool>? isOver = null)
    {
        Show<SystemOverlayManager>(Templates.MessageWindow, new MessageWindowOptions
        {
            windowId = windowId,
            title = title,
            message = message,
            buttons = buttons,
            buttonPrefab = Templates.MessageWindowButton,
            buttonClickCallback = callback,
            isOver = isOver,
            closableOnExitButton = closableOnExitButton,
            hideCloseButton = hideCloseButton,
            noQueue = noQueue,
            openSound = sound,
        });
    }
}
