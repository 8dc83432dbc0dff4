namespace Game;

/// <summary>One squad in a list. The units of all squads have the same columns, so that they can be compared.</summary>
public sealed class AttackFormationListItemCtrl : Component<Box>
{
    [Part] public Label Name, Space, Hint;
    [Part] public Box SpaceRow, Units, Ways;
    [Part] public Button Choose;
    [Part] public PriceButtonCtrl GetReady;

    /// <summary>Adds a button that opens something for these units, such as their training.</summary>
    public void AddLinkButton(string text, string picture, Action open)
    {
        Ways.Active = true;
        var tile = Templates.HudButton.Create(Ways);
        (tile.Text, tile.Icon) = (text, Sprite.Named(picture));
        tile.Node.Click += open;
    }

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
