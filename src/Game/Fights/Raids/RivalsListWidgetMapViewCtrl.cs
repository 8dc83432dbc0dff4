namespace Game;

public sealed class RivalsListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>Those who have been here, and are owed a visit.</summary>
public sealed class RivalsListWidgetMapViewCtrl : RivalListCtrl
{
    protected override AttackInfo.AttackType Reason => AttackInfo.AttackType.RivalList;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Search();
    }
}
