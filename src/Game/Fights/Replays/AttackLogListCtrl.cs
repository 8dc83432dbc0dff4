namespace Game;

public sealed class AttackLogListOptions : WidgetItemOptions
{
    /// <summary>Newest first.</summary>
    public required IReadOnlyList<PastFight> fights;

    /// <summary>Said when there are none.</summary>
    public string nobody = "";
}

/// <summary>One line for each fight.</summary>
public sealed class AttackLogListCtrl : WidgetItemCtrl
{
    [Part] public Box Fights;
    [Part] public EmptyLineCtrl Nobody;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AttackLogListOptions log) return;
        Fights.DestroyChildren();
        foreach (var fight in log.fights) Templates.AttackLogItem.Create(Fights).Show(fight);
        (Nobody.Message, Nobody.Node.Active) = (log.nobody, log.fights.Count == 0);
    }
}
