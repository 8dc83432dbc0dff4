namespace Game;

/// <summary>Base class of the cards with opponents and cities.</summary>
public abstract class MapCardCtrl : WidgetItemCtrl
{
    public virtual void ShowSelected(bool isSelected) => Node.Style = isSelected ? Styles.ItemCardOn : Styles.ItemCard;
}
