namespace Game;

/// <summary>One squad: faces with counts in the same columns as those of the others, so that they can be compared.</summary>
public sealed class AttackFormationListItemCtrl : Component<Box>
{
    [Part] public Label Name, Space, Hint;
    [Part] public Box SpaceRow, Units;
    [Part] public Button Choose;

    public void Show(Squad squad, bool isChosen)
    {
        bool isEmpty = squad.Units.Count == 0;
        (Name.Text, Space.Text, Hint.Text) = (squad.Name.ToUpperInvariant(), $"{squad.Space}", squad.Hint);
        (SpaceRow.Active, Hint.Active, Choose.Interactable) = (!isEmpty, isEmpty, !isEmpty);
        AttackLogUnitItemCtrl.Fill(Units, squad.Units);
        Node.Style = isChosen ? Styles.MyCard : Styles.Card;
        Hint.Color = isChosen ? Color.White : Hue.Lilac;
        Choose.Style = isChosen ? Styles.Go : Styles.Plain;
    }
}
