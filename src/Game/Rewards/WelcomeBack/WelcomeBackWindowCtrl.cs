/*
 * Shows the welcome-back bonus and claims it. SetOptions displays the base amount and then the
 * amount multiplied by the level. The click handler sends the claim, and its reply decides whether
 * the gains or an error appear before the window closes.
 */
using Catalogue;

namespace Game;

public sealed class WelcomeBackWindowOptions : ClosableWindowOptions
{
    public required Items.ItemConf offer;
    public required long level;
}

/// <summary>Gives cash to players who have been away for a long time. The amount is multiplied by their level.</summary>
public sealed class WelcomeBackWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds for which the window shows how the amount is calculated.</summary>
    const float ReadingSeconds = 2;

    [Part] public NumberTweenCtrl Rewards;
    [Part] public Label Message;
    [Part] public Button ClaimButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not WelcomeBackWindowOptions own) return;
        long cash = Util.GetLong(own.offer.Gives, [Stat.Cash]);
        Message.Text = own.offer.locale.description;
        Rewards.prefix = "$";
        Rewards.SetValue(cash);
        // At level 1 or without cash, the plain amount stays. With 500 at level 30, the label
        // reads "$500 x Lvl 30" and then counts to 15,000.
        if (own.level > 1 && cash > 0)
        {
            Rewards.Node.Text = $"${Texts.Number(cash)} x Lvl {own.level}";
            After(ReadingSeconds, () => Rewards.AnimateValue(cash * own.level));
        }
    }

    public void OnClickCollectButton()
    {
        if (GetOptions<WelcomeBackWindowOptions>() is not { offer: var offer }) return;
        // Prevents a second claim during the request. It stays disabled because the window closes
        // after either outcome.
        ClaimButton.Interactable = false;
        Offers.instance.Claim(offer.itemId, reply =>
        {
            // An accepted reply without gains also counts as a failure.
            if (reply.IsAccepted && reply.json![ReplySection.Offer]?[Trade.Gains] is { Count: > 0 } gains)
                UIController.instance?.ShowGains(offer.locale.name, gains, offer);
            else UIController.instance?.ShowError("Bonus claim unsuccessful!");
            if (!IsGone) Close();
        });
    }
}
