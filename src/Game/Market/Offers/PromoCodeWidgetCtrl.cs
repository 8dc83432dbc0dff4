using Catalogue;

namespace Game;

public sealed class PromoCodeWidgetOptions : WidgetItemOptions;

/// <summary>Whoever knows a word gets something for it.</summary>
public sealed class PromoCodeWidgetCtrl : WidgetItemCtrl
{
    [Part] public Label Name, Description;
    [Part] public Field MessageBox;
    [Part] public Button SubmitButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (Items.instance.GetGroupItem("FEEDBACK_REWARDS", "PROMO_CODE") is not { } offer) return;
        (Name.Text, Description.Text) = (offer.locale.name.ToUpperInvariant(), offer.locale.description);
    }

    public void OnClickSubmitButton()
    {
        if (MessageBox.Text.Trim() == "") UIController.instance?.Refuse("Enter a valid Promo Code!");
    }
}
