namespace Game;

public sealed partial class UIController
{
    /// <summary>Tells the player something that he has to read.</summary>
    public void Alert(string title, string message, bool closableOnExitButton = true, bool noQueue = true) =>
        ShowMessageWindow(title, message, [new() { text = "OK", selected = true }], null, closableOnExitButton, noQueue: noQueue);

    /// <summary>Tells why something can't be done, where a <see cref="Refuse(string)"/> in passing would be missed.</summary>
    /// <param name="whenRead">It was closed, whichever way.</param>
    public void Refuse(string title, string message, Action? whenRead = null) =>
        ShowMessageWindow(title, message, [new() { text = "OK", selected = true }], _ => whenRead?.Invoke(), sound: UiSounds.Refused);

    /// <summary>Asks a question.</summary>
    /// <param name="title">Shown in capitals.</param>
    /// <param name="message">May hold marks; put what players wrote through <see cref="Texts.Plain"/>.</param>
    /// <param name="buttonTexts">The last one is the answer that is suggested, unless it ends something.</param>
    /// <param name="callback">Told the number of the button, or -1 when the window was closed without one; once.</param>
    /// <param name="usePointerDown">The buttons answer as soon as they are pressed.</param>
    /// <param name="closableOnExitButton">The back key closes it.</param>
    /// <param name="hideCloseButton">It has to be answered.</param>
    /// <param name="needsHand">The last answer spends something: Enter does not give it.</param>
    /// <param name="ends">The last answer ends something: the first one, to leave all as it is, is suggested instead.</param>
    /// <param name="windowId">For whoever closes it again when there is nothing to be asked any more.</param>
    /// <param name="isOver">Looks whether there is still something to be asked. It goes by itself when there is not.</param>
    public void Confirm(
        string title, string message, string[] buttonTexts, Action<int>? callback,
        bool usePointerDown = false, bool closableOnExitButton = true, bool hideCloseButton = false,
        bool needsHand = false, bool ends = false, string? windowId = null, Func<bool>? isOver = null)
    {
        var buttons = new MessageWindowButtonOptions[buttonTexts.Length];
        for (int i = 0; i < buttons.Length; i++)
            buttons[i] = new() { text = buttonTexts[i], usePointerDown = usePointerDown,
                selected = i == (ends ? 0 : buttons.Length - 1), needsHand = needsHand };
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
