namespace Game;

/// <summary>The bosses in a row, at full length.</summary>
public sealed class BossListWidgetMapViewCtrl : MapListCtrl
{
    public void Show(IReadOnlyList<BossRound> bosses) =>
        ShowCards(Templates.BossListWidgetMapViewItem, bosses, static (card, boss) => card.Show(boss));
}
