/*
 * Builds one row for each entry in Items.instance.reputations and leaves the medals and the text
 * about the next level to the row itself.
 */
using Catalogue;

namespace Game;

public sealed class AchievementProfileListWidgetOptions : WidgetItemOptions
{
    public required UserBase user;
}

/// <summary>Lists the reputations of a player.</summary>
public sealed class AchievementProfileListWidgetCtrl : WidgetItemCtrl
{
    [Part] public Box List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AchievementProfileListWidgetOptions { user: var user }) return;
        // SetOptions can run again, and the old rows would otherwise stay above the new ones.
        List.DestroyChildren();
        foreach (var chain in Items.instance.reputations) Templates.AchievementProfileGroupItem.Create(List).Show(user, chain);
    }
}
