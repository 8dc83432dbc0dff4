/*
 * Shows one answer to a question as a button, and reports a click with the item's list index to
 * the panel above it.
 */
namespace Game;

public sealed class DealerConfirmButtonOptions
{
    public string text = "";
    public bool selected, interactable = true;
}

public sealed class DealerConfirmButtonCtrl : DataListItemCtrl
{
    [Part] public Button Button;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOptions<DataListItemOptions>()?.item is not DealerConfirmButtonOptions own) return;
        Button.Text = own.text;
        Button.Interactable = own.interactable;
        Button.Style = own.selected ? Styles.SmallGo : Styles.SmallPlain;
    }

    public void OnClickButton()
    {
        // Disabled before the click is passed on, so that one answer isn't given twice; SetOptions
        // sets the state anew.
        Button.Interactable = false;
        Up<DealerConfirmPanelCtrl>()?.OnClickButton(GetOptions<DataListItemOptions>()!.index);
    }
}
