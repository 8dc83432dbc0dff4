/*
 * Shows an object found in the hood and lets the player claim it. SetOptions builds the details
 * from the offer, with raised gains and a description that may mention repeat claims, and Show
 * lays them out. A click passes the offer to the inherited Take, whose callback tracks the
 * collection and removes the object from the scene.
 */
using Catalogue;

namespace Game;

public sealed class SceneItemOfferWindowOptions : ClosableWindowOptions
{
    /// <summary>The object in the hood that the player has clicked.</summary>
    public SceneItemBaseCtrl? parent;

    public Items.ItemConf? offer;
}

/// <summary>Shows an object that has appeared in the hood, and what the player gets for picking it up.</summary>
public sealed class SceneItemOfferWindowCtrl : BargainWindowCtrl
{
    Items.ItemConf? _offer;

    [Part] public Label OfferName, Description;
    [Part] public Box Gains;
    [Part] public ActButtonCtrl CollectButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemOfferWindowOptions { offer: { } offer }) return;
        _offer = offer;
        // Replaces the plain gains that OfferDetails.Of reads, so the window shows the amounts
        // with the league bonus for finds included.
        var gains = Price.Read(User.instance.Raise(offer.Gives, LeagueBonus.Finds));
        Show(OfferDetails.Of(offer, "COLLECT") with { Words = Describe(offer), Gains = gains });
    }

    /// <summary>Returns the description. For recurring offers, adds how often and how long they can be claimed.</summary>
    static string Describe(Items.ItemConf offer)
    {
        // An interval of 3,600 with 86,400 seconds left adds the sentence. With the two swapped,
        // the offer would end before a second claim, so the plain description is returned, as it
        // is for an interval of 0.
        long left = Offers.GetEnd(offer) - (long)User.instance.Now(), interval = Util.GetLong(offer.data, ["C", "rgi"]);
        string words = offer.locale.description;
        if (interval <= 0 || interval >= left) return words;
        return $"{words}\nYou can claim this offer every <b>{Texts.Time(interval)}</b> in the next <b>{Texts.Time(left)}</b>.";
    }

    public void Show(OfferDetails offer)
    {
        (OfferName.Text, Description.Text) = (offer.Name, offer.Words);
        // Rows are appended below, so a second call would otherwise leave the old ones in place.
        Gains.DestroyChildren();
        Add(Currency.Cash, offer.Gains.Cash);
        Add(Currency.Product, offer.Gains.Product);
        Add(Currency.Diamonds, offer.Gains.SpecialCash);
        CollectButton.Show(offer.Button, offer.Costs.Cash, offer.Costs.Product, offer.Costs.SpecialCash);
        (Visitor.Width, Visitor.Height, Visitor.Margin) = (262, 300, new(20, 0, 0, 40));
        (Visitor.Look, Visitor.Pitch, Who.Text) = (offer.Look, 20, "FOUND");

        void Add(Currency what, long amount)
        {
            // Currencies that the offer does not give get no row.
            if (amount > 0) Templates.Trade.Create(Gains).Show(what, amount, isGiven: false);
        }
    }

    public void OnClickCollectButton()
    {
        if (_offer is not { } offer) return;
        // Only the id is kept for the callback. It is null if the window was opened without an
        // object, and then nothing is removed from the scene.
        string? find = GetOptions<SceneItemOfferWindowOptions>()?.parent.OrNull()?.instanceId;
        Take(offer, offer.locale.name, CollectButton.Node, () =>
        {
            Analytics.instance.TrackCustom("sale_item_collect");
            if (find is not null) SceneController.instance?.itemsHelper.RemoveSceneItem(find);
        });
    }

    protected override void OnCreate()
    {
        const float Swing = 30; // degrees, so that the front stays visible
        base.OnCreate();
        // The angle runs through a full circle, so the sine takes the model from 0 to 30 degrees,
        // back to -30 and to 0 again. Each repeat therefore starts where the last one ended,
        // without a jump.
        Visitor.Tween(0, MathF.Tau, 8, angle => Visitor.Turn = Swing * MathF.Sin(angle), Ease.Linear).Repeat(int.MaxValue).InRealTime();
    }
}
