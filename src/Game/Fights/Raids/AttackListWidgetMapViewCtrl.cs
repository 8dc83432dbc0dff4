/*
 * Searches for rivals when its options are set and again on demand, and keeps Again disabled from
 * ShowWaiting until Show.
 */
namespace Game;

public sealed class AttackListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>A list of players that can be raided.</summary>
public sealed class AttackListWidgetMapViewCtrl : RivalListCtrl
{
    [Part] public Button Again;

    protected override AttackInfo.AttackType Reason => AttackInfo.AttackType.AttackMap;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // Repeats the current count, so a list that is opened again sends the same fields as
        // before; the other overload raises the count first.
        Search(SceneController.instance!.attackHelper.RivalSearches);
    }

    /// <summary>Shows other players than before.</summary>
    public void Search() => Search(++SceneController.instance!.attackHelper.RivalSearches);

    public override void Show(IReadOnlyList<Rival> rivals)
    {
        base.Show(rivals);
        Again.Interactable = true;
    }

    public override void ShowWaiting()
    {
        base.ShowWaiting();
        Again.Interactable = false;
    }
}
