namespace Game;

/// <summary>How many somebody stands for.</summary>
public sealed class SIC_CharacterCountCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Count;

    public void SetMessage(string message) => Count.Text = message;
}
