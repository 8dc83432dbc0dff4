using Catalogue;

namespace Game;

/// <summary>By how much the player's people are stronger than those of others, and what one step more costs.</summary>
public sealed class BoostTileCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Value, Gain, Caption, Cost;
    [Part] public Box Next;
    [Part] public Button More;

    /// <param name="points">That the player has.</param>
    public void Show(string picture, Boost boost, IPlayerFacts player, long points)
    {
        (Picture.Sprite, Caption.Text) = (Sprite.Named(picture), Items.instance.GetPropertyName(boost.Stat, isMultiName: false));
        Value.Text = $"{player.GetStat(boost.Stat)}%";
        int? cost = boost.GetCost(player);
        (Next.Active, Gain.Active, More.Interactable) = (cost is not null, cost is not null, cost <= points);
        Gain.Text = $"+{boost.PercentPerStep}";
        Cost.Text = cost == 1 ? "1 point" : $"{cost} points";
        Cost.Color = cost <= points ? Color.White : Styles.Missing;
    }
}
