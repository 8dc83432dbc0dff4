namespace Game;

/// <summary>One boost of a side in a fight, such as more attack power.</summary>
public sealed class AttackBoostItemCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Percent;

    public void Show(string icon, long percent) => (Picture.Sprite, Percent.Text) = (Sprite.Named(icon), $"+{percent}%");

    /// <summary>Replaces the content of a list. Without boosts, the list is hidden.</summary>
    public static void Fill(Box list, IReadOnlyList<(string Icon, long Percent)> boosts)
    {
        list.DestroyChildren();
        foreach (var (icon, percent) in boosts) Templates.AttackBoostItem.Create(list).Show(icon, percent);
        list.Active = boosts.Count > 0;
    }
}
