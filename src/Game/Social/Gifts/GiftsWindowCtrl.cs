using Catalogue;

namespace Game;

/// <param name="Ago">Such as "12m ago".</param>
public sealed record Gift(UserBase From, string Ago, Price Gains);

/// <summary>What has come down on parachutes since the last visit.</summary>
public sealed class GiftsWindowCtrl : RoomWindowCtrl
{
    [Part] public Box Sum, List;
    [Part] public EmptyLineCtrl NoGifts;
    [Part] public Button CollectAllButton;

    public Signal Collected;

    /// <summary>He sends one back.</summary>
    public Signal<UserBase> Answered;

    public void Show(IReadOnlyList<Gift> gifts)
    {
        List.DestroyChildren();
        foreach (var gift in gifts)
        {
            var row = Templates.GiftRow.Create(List);
            row.Show(gift);
            row.SendButton.Click += () => Answered.Raise(gift.From);
        }
        RewardTags.Fill(Sum, new(gifts.Sum(static gift => gift.Gains.Cash), gifts.Sum(static gift => gift.Gains.Product), 0, 0));
        (NoGifts.Node.Active, CollectAllButton.Active) = (gifts.Count == 0, gifts.Count > 0);
    }

    public void OnClickCollectAllButton() => Collected.Raise();
}
