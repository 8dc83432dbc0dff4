namespace Game;

/// <summary>One of the cards over the street.</summary>
public abstract class MapCardCtrl : WidgetItemCtrl
{
    public virtual void ShowSelected(bool isSelected) => Node.Style = isSelected ? Styles.ItemCardOn : Styles.ItemCard;
}
