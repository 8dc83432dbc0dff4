namespace Game;

/// <summary>Signs for the status of a boat or plane, and for the number of gifts in the crate.</summary>
public sealed partial class SI_UIHelper
{
    SIC_PostIconCtrl? _postIcon;
    SIC_GiftCountCtrl? _giftCount;

    public void ShowPostIcon(bool show)
    {
        if (item.carrierPostHelper is not { } post) return;
        bool isBoarding = post is { ExpectsCrew: true, HasCrew: true };
        SetVisible(ref _postIcon, show && IsAtHome && post.IsOpen && !isBoarding && !item.GetSelected(), Templates.SIC_PostIcon);
        _postIcon?.Show(post);
    }

    /// <param name="count">Null hides the sign.</param>
    public void ShowGiftCount(string? count)
    {
        SetVisible(ref _giftCount, count is not null, Templates.SIC_GiftCount);
        _giftCount?.Count.Text = count!;
    }
}
