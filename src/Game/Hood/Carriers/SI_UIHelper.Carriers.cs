namespace Game;

/// <summary>Over a post: what can be done there, how long its boat or plane is away, or who is missing.</summary>
public sealed partial class SI_UIHelper
{
    SIC_PostIconCtrl? _postIcon;

    public void ShowPostIcon(bool show)
    {
        if (item.carrierPostHelper is not { } post) return;
        Switch(ref _postIcon, show && IsAtHome && post.IsOpen && !item.GetSelected(), Templates.SIC_PostIcon);
        _postIcon?.Show(post);
    }
}
