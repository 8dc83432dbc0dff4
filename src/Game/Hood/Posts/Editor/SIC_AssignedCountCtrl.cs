namespace Game;

/// <summary>How many places of a building are taken: green while there is room for somebody.</summary>
public sealed class SIC_AssignedCountCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Text;

    public override bool IsPickable => true;

    public void Show(int used, int room) =>
        Text.Text = $"<color={(used < room ? "#B9F59A" : "#FF8A70")}>{Texts.Number(used)}/{Texts.Number(room)}</color>";
}
