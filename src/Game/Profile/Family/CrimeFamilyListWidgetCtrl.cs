namespace Game;

public sealed class CrimeFamilyListWidgetOptions : WidgetItemOptions;

/// <summary>Lists the members of the player's family, with their relation to the player.</summary>
public sealed class CrimeFamilyListWidgetCtrl : PlayerListCtrl
{
    protected override IReadOnlyList<string> Ids => [.. User.instance.info.family?.Keys ?? []];

    /// <summary>Opens the window in which players recruit each other.</summary>
    public void OnClickFindButton() => UIController.instance?.ShowRecruitWindow();

    protected override void Fill(PlayerRowCtrl row, UserBase user) => row.Show(user, user.relation);
}
