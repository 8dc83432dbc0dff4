namespace Game;

/// <summary>What one side of a fight has learned, such as to hit harder.</summary>
public sealed class AttackBoostItemCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Percent;

    public void Show(string icon, long percent) => (Picture.Sprite, Percent.Text) = (Sprite.Named(icon), $"+{percent}%");

    /// <summary>Takes off all that a list shows, and shows these. There is no list for nothing.</summary>
    public static void Fill(Box list, IReadOnlyList<(string Icon, long Percent)> boosts)
    {
        list.DestroyChildren();
        foreach (var (icon, percent) in boosts) Templates.AttackBoostItem.Create(list).Show(icon, percent);
        list.Active = boosts.Count > 0;
    }
}
