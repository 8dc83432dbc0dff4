using Catalogue;

namespace Game;

/// <summary>Shows by how many percent the player's units are stronger than normal, and what the next step costs.</summary>
public sealed class BoostTileCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Value, Gain, Caption, Cost;
    [Part] public Box Next;
    [Part] public Button More;

    /// <param name="points">Number of skill points that the player has left.</param>
    /// <param name="unconfirmed">Number of steps that the player has bought, but that the server has not confirmed yet.</param>
    public void Show(string picture, Boost boost, IPlayerFacts player, long points, int unconfirmed = 0)
    {
        (Picture.Sprite, Caption.Text) = (Sprite.Named(picture), Items.instance.GetPropertyName(boost.Stat, isMultiName: false));
        Value.Text = $"{player.GetStat(boost.Stat) + unconfirmed * boost.PercentPerStep}%";
        int? cost = boost.GetCost(player, unconfirmed);
        (Next.Active, Gain.Active, More.Interactable) = (cost is not null, cost is not null, cost <= points);
        Gain.Text = $"+{boost.PercentPerStep}";
        Cost.Text = cost == 1 ? "1 point" : $"{cost} points";
        Cost.Color = cost <= points ? Color.White : Styles.Missing;
    }
}
