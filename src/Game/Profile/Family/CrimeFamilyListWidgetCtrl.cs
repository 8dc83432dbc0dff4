namespace Game;

public sealed class CrimeFamilyListWidgetOptions : WidgetItemOptions;

/// <summary>Who belongs to the player's family, and what he is to him.</summary>
public sealed class CrimeFamilyListWidgetCtrl : PlayerListCtrl
{
    protected override IReadOnlyList<string> Ids => [.. User.instance.info.family?.Keys ?? []];

    /// <summary>Where players recruit each other.</summary>
    public void OnClickFindButton()
    {
        MetroOverlayManager.instance?.CloseActiveWindow();
        UIController.instance?.ShowRecruitWindow();
    }

    protected override void Fill(PlayerRowCtrl row, UserBase user) => row.Show(user, user.relation);
}
