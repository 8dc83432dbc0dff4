namespace Game;

public sealed class RivalsListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>A list of players who have attacked the player's hood, for retaliation.</summary>
public sealed class RivalsListWidgetMapViewCtrl : RivalListCtrl
{
    protected override AttackInfo.AttackType Reason => AttackInfo.AttackType.RivalList;

    /// <summary>Asks the server whether the list contains anybody.</summary>
    public static void Check(Action<bool> callback) => IO.Api(Path, FieldsOf(AttackInfo.AttackType.RivalList),
        reply => callback(reply.IsAccepted && reply.json!["list"]?.Count > 0), IORequestOptions.Signed);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Search();
    }
}
