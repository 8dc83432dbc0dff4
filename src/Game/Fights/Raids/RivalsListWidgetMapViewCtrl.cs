namespace Game;

public sealed class RivalsListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>A list of players who have attacked the player's hood, for retaliation.</summary>
public sealed class RivalsListWidgetMapViewCtrl : RivalListCtrl
{
    protected override AttackInfo.AttackType Reason => AttackInfo.AttackType.RivalList;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Search();
    }
}
