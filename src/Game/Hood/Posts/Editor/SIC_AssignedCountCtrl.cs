namespace Game;

/// <summary>Number of places for guards that are taken at a building; green if there is room for more guards.</summary>
public sealed class SIC_AssignedCountCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Text;

    public override bool IsPickable => true;

    public void Show(int used, int room) =>
        Text.Text = $"<color={(used < room ? "#B9F59A" : "#FF8A70")}>{Texts.Number(used)}/{Texts.Number(room)}</color>";
}
