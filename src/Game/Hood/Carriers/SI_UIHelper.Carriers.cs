namespace Game;

/// <summary>What boat and plane of a post are about, and how many presents have come down.</summary>
public sealed partial class SI_UIHelper
{
    SIC_PostIconCtrl? _postIcon;
    SIC_GiftCountCtrl? _giftCount;

    public void ShowPostIcon(bool show)
    {
        if (item.carrierPostHelper is not { } post) return;
        bool isBoarding = post is { ExpectsCrew: true, HasCrew: true };
        Switch(ref _postIcon, show && IsAtHome && post.IsOpen && !isBoarding && !item.GetSelected(), Templates.SIC_PostIcon);
        _postIcon?.Show(post);
    }

    /// <param name="count">Null for none.</param>
    public void ShowGiftCount(string? count)
    {
        Switch(ref _giftCount, count is not null, Templates.SIC_GiftCount);
        _giftCount?.Count.Text = count!;
    }
}
