namespace Game;

/// <summary>Lets the player choose a squad for the fight. The available units change immediately.</summary>
public sealed class AttackFormationListWidgetCtrl : ClosableWindowCtrl
{
    [Part] public Scroll View;
    [Part] public Box List;

    public static AttackFormationListWidgetCtrl? instance => Single<AttackFormationListWidgetCtrl>.It;

    /// <param name="chosen">The current squad.</param>
    /// <param name="take">Called with the squad that the player has chosen.</param>
    public void Show(IReadOnlyList<Squad> squads, Squad? chosen, Action<Squad> take)
    {
        const float Row = 118, Rim = 16, Most = 480;
        List.DestroyChildren();
        View.Height = MathF.Min(squads.Count * Row + Rim, Most);
        foreach (var squad in squads)
        {
            var row = Templates.AttackFormationListItem.Create(List);
            row.Show(squad, squad == chosen);
            row.Choose.Click += () =>
            {
                take(squad);
                Close();
            };
        }
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<AttackFormationListWidgetCtrl>.It = this;
        base.SetOptions(options);
        if (SceneController.instance is not { sceneMode: SceneModes.Attack, attackHelper: var fight } scene) return;
        fight.Started += OnStartAttack;
        fight.Ended += Close;
        var squads = Squad.List(User.instance, scene.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: true));
        Show(squads, squads.Find(squad => squad.Index == fight.attackInfo.formationIndex),
            squad => fight.SelectAttackFormation(squad.Index));
    }

    /// <summary>After the start of the fight, the squad can no longer be changed.</summary>
    void OnStartAttack(string startType) => Close();
}
