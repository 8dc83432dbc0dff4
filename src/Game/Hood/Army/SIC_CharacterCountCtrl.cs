namespace Game;

/// <summary>A label above a figure: the number of units that it stands for, or the health of a boss.</summary>
public sealed class SIC_CharacterCountCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Count;

    public void SetMessage(string message) => Count.Text = message;
}
