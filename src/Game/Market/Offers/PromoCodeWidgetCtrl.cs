using Catalogue;

namespace Game;

public sealed class PromoCodeWidgetOptions : WidgetItemOptions;

/// <summary>Input field for promo codes.</summary>
public sealed class PromoCodeWidgetCtrl : WidgetItemCtrl
{
    [Part] public Label Name, Description;
    [Part] public Field MessageBox;
    [Part] public Button SubmitButton;

    /// <summary>Leads to the page on which codes are published. Hidden if there is no such page.</summary>
    [Part] public Button LikeButton;

    static Items.ItemConf? Offer => Items.instance.GetGroupItem("FEEDBACK_REWARDS", "PROMO_CODE");

    /// <summary>Redeems a promo code, and shows the reward or the reason why there is none.</summary>
    /// <param name="callback">Receives the response of the server. Not called if the code is empty or the player has declined.</param>
    /// <param name="showConfirmWindow">True if the player has not typed the code. In this case, Babe announces it first.</param>
    /// <param name="whenRead">Called when the player has closed the message about a refused code.</param>
    public static void TriggerCollectPromoCode(
        string code, Action<IOResponse>? callback, bool showConfirmWindow, Action? whenRead = null)
    {
        if (!showConfirmWindow)
        {
            Redeem(code, callback, whenRead);
            return;
        }
        DealerMessageWindowOptions babe = new()
        {
            characterImageSpriteNameLeft = "girl_default", characterSound = "none",
            enableMask = true, isFullScreenButton = false, buttonClickCallback = OnAgreed,
        };
        string words = $"<color=#00B5FF>{Offer?.locale.name}</color>\n<size=30>You brought a code! Let's see what it opens.</size>";
        DealerMessagePanelOptions panel = new() { isFullScreenButton = false, buttonText = "CLAIM", message = words };
        UIController.instance?.ShowDealerMessageWindowBottom(babe, panel);

        void OnAgreed(DealerMessageWindowCtrl window)
        {
            window.Close();
            Redeem(code, callback, whenRead);
        }
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        LikeButton.Active = __Config.fbPageUrl != "";
        if (Offer is not { } offer) return;
        (Name.Text, Description.Text) = (offer.locale.name.ToUpperInvariant(), offer.locale.description);
    }

    public void OnClickSubmitButton()
    {
        if (!SubmitButton.Interactable) return;
        if (MessageBox.Text.Trim() == "")
        {
            UIController.instance?.ShowError("Promo Code", "Enter a valid Promo Code!", MessageBox.OfferToReplace);
            return;
        }
        SubmitButton.Interactable = false;
        TriggerCollectPromoCode(MessageBox.Text, reply =>
        {
            if (IsGone) return;
            SubmitButton.Interactable = true;
            if (reply.IsAccepted) MessageBox.Text = "";
        }, showConfirmWindow: false, MessageBox.OfferToReplace);
    }

    public void OnClickLikeButton() => Util.OpenURLConfirm(__Config.fbPageUrl, "Official Facebook Page");

    protected override void OnCreate() => MessageBox.Done += _ => OnClickSubmitButton();

    static void Redeem(string code, Action<IOResponse>? callback, Action? whenRead)
    {
        if (code.Trim() == "") UIController.instance?.ShowError("Need a valid Promo Code!");
        else
            Offers.Call("offers/trigger_promo_code", new() { ["pcd"] = code }, reply =>
            {
                if (reply.json is { } answer) Tell(answer, whenRead);
                callback?.Invoke(reply);
            });
    }

    static void Tell(Json answer, Action? whenRead)
    {
        if (UIController.instance is not { } hub) return;
        switch (answer[Refused.Code]?.Text)
        {
            case null: hub.ShowGains("PROMO CODE", answer[ReplySection.PromoCode]?[Trade.Gains], Offer); break;
            case Refused.BadRequest: hub.ShowError("Oops!", "This Promo Code is invalid!", whenRead); break;
            case Refused.Expired:
                string ago = Util.TimeAgo(Util.GetLong(answer, [Refused.ExpiredAt]));
                hub.ShowError("You're Late!", $"This Promo Code expired {ago}!", whenRead);
                break;
            case Refused.Claimed: hub.ShowError("Not Anymore!", "You have already claimed this Promo Code!", whenRead); break;
            default: hub.ShowError("Oops!", "This Promo Code does not exist!", whenRead); break;
        }
    }
}
