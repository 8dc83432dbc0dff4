/*
 * Shows a question with a list of answers, and passes on the index of the chosen one. SetOptions
 * has the list render the buttons from buttonPrefab; a clicked button looks up this panel and
 * calls OnClickButton.
 */
namespace Game;

public sealed class DealerConfirmPanelOptions : WidgetItemOptions
{
    public string message = "";
    public DealerConfirmButtonOptions[] buttons = [];
    public Template<DealerConfirmButtonCtrl>? buttonPrefab;

    /// <summary>Receives the index of the answer.</summary>
    public Action<int>? buttonClickCallback;
}

/// <summary>Speech bubble with a question and its answers.</summary>
public sealed class DealerConfirmPanelCtrl : WidgetItemCtrl
{
    [Part] public Label Message;
    [Part] public DataListCtrl ButtonList;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DealerConfirmPanelOptions own) return;
        Message.Text = own.message;
        ButtonList.RenderItems(new() { items = own.buttons, componentPrefab = own.buttonPrefab });
    }

    public void OnClickButton(int buttonIndex)
    {
        // The callback gets the answer first, because the next call makes the window close or run
        // its own callback.
        GetOptions<DealerConfirmPanelOptions>()?.buttonClickCallback?.Invoke(buttonIndex);
        Up<DealerMessageWindowCtrl>()?.OnClickContinueButton();
    }
}
