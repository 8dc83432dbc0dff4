/*
 * Stages the crew that appears around a building under construction. SI_StageHelper reports the
 * state on each check, and a change to building starts two routines: one hires the builders, the
 * other repeats the sound of the site. Each builder then goes round a loop: WalkToFront sends him
 * to a random cell, his walk event calls Work, and Hammer ends by calling WalkToFront again. Leave
 * breaks this loop for the whole crew. Buildings whose data lists permanent builders get them from
 * Stay as soon as they are initialised.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// The builders who work on a building during its construction. They are only shown, and don't belong to the player's units.
/// </summary>
public sealed class SI_BuilderHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Distance from the building at which builders appear and disappear, in cells.</summary>
    const int Away = 2;

    /// <summary>Seconds between the arrival of two builders.</summary>
    const float Gap = 0.1f;

    readonly List<SceneItemBaseCtrl> _builders = [];
    /// <summary>
    /// The hammering routine of each builder, by instance id. WalkToFront takes the entry out, so a
    /// builder on his way to the front has none.
    /// </summary>
    readonly Dictionary<string, Routine> _work = [];
    Routine? _coming, _welding;
    bool _isBuilding;

    /// <summary>Called when the construction begins or ends.</summary>
    public void OnBuildTimerStartEnd(bool isBuilding)
    {
        // CheckStage repeats its report on every tick. Without this test, each second of
        // construction would start another crew.
        if (isBuilding == _isBuilding) return;
        _isBuilding = isBuilding;
        if (isBuilding) (_coming, _welding) = (parent.Run(Come()), parent.Run(Weld()));
        else Leave(atOnce: false);
    }

    /// <summary>Hides the builders temporarily, for example during a mission.</summary>
    public void ShowHideAllBuilders(bool show) => _builders.ForEach(builder => builder.Node.Active = show);

    public override void OnParentInit()
    {
        // _isBuilding stays false for this crew, so a report that nothing is being built returns
        // early and doesn't send it away.
        if (parent.data[ThingMark.Builders] is { } always) _coming = parent.Run(Stay(always));
    }

    public override void OnParentMoveToCell() => _builders.ForEach(WalkToFront);

    public override void OnMoveSceneItemToBuffer() => Leave(atOnce: true);

    IEnumerator<Wait> Come()
    {
        var stage = parent.stageHelper!;
        // Must be read before the wait below, which would use up the second that is tested. With a
        // build time of 60, 60 seconds remaining give 0 and the builders drop in; 59 remaining
        // give 1, so the player has come back to a running site and finds them at work.
        bool hasJustBegun = stage.GetBuildTime() - stage.GetTimeRemaining() < 1;
        yield return Wait.Seconds(1);
        if (Items.instance.GetGroupItem("MISC_UNITS", "BUILDER") is not { } conf) yield break;
        for (long i = stage.GetItemConf().buildInfo.builderCountVisual; i > 0; i--)
        {
            yield return Wait.Seconds(Gap);
            if (Hire($"{conf.itemIdOrg}") is not { } builder) yield break;
            if (hasJustBegun) DropIn(builder);
            else Begin(builder);
        }
    }

    /// <summary>Plays the sound of the construction site every few seconds.</summary>
    IEnumerator<Wait> Weld()
    {
        // Has no end of its own; Leave stops it through _welding.
        while (true)
        {
            SoundController.instance.PlaySceneSound("BUILD_SPARKS", parent.Node);
            yield return Wait.Seconds(parent.App.Dice.Between(4f, 6));
        }
    }

    /// <summary>Adds the builders of buildings in mission cities that are always under construction.</summary>
    /// <param name="builders">Number of builders by unit id.</param>
    IEnumerator<Wait> Stay(Json builders)
    {
        foreach (string id in builders.Keys)
        {
            for (int i = Util.GetInt(builders, [id]); i > 0; i--)
            {
                yield return Wait.Seconds(Gap);
                if (Hire(id) is not { } builder) yield break;
                Begin(builder);
            }
        }
    }

    SceneItemBaseCtrl? Hire(string id)
    {
        int item = int.Parse(id, CultureInfo.InvariantCulture);
        // The builder starts at the building's own position with the building's owner. DropIn or
        // Begin moves him to his real place right after.
        var record = SC_ItemsHelper.CreateItemData(item, level: 0, parent.GetPosition(), parent.ownerId);
        if (SceneController.instance!.itemsHelper.AddSceneItem(record, null, null) is not { } builder) return null;
        _builders.Add(builder);
        // Arrival at the front starts the hammering. WalkAway has to undo this, or a dismissed
        // builder would go back to work.
        builder.walkHelper!.OnWalkEventCallback += OnWalkEvent;
        return builder;
    }

    void DropIn(SceneItemBaseCtrl builder)
    {
        // Comes first, because the ripple and the sounds below are placed where the builder
        // stands.
        builder.Node.Position = builder.aiHelper.FindRandomTargetBoundaryCell(parent, Away);
        SceneController.instance!.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", builder.GetTransformCenterPoint());
        SoundController.instance.PlaySceneSound("DROP_ANY", builder.Node);
        builder.PlaySound(builder.itemConf!.soundInfo.dropSoundAsset, targeted: false);
        builder.renderHelper.DropUnitEffect();
        builder.uiHelper.ShowCharacterMessage("<color=#1E9E4A>On It!</color>");
        WalkToFront(builder);
    }

    /// <summary>Shows a builder who is already at work.</summary>
    void Begin(SceneItemBaseCtrl builder)
    {
        builder.Node.Position = builder.aiHelper.FindRandomTargetFrontBoundaryCell(parent);
        Work(builder);
    }

    void WalkToFront(SceneItemBaseCtrl builder)
    {
        // Stops the hammering before the walk, which matters when the building is moved in the
        // middle of a bout.
        if (_work.Remove(builder.instanceId, out var work)) work.Stop();
        builder.walkHelper!.WalkToPoint(builder.aiHelper.FindRandomTargetFrontBoundaryCell(parent));
    }

    void OnWalkEvent(WalkEvent walkEvent, SceneItemBaseCtrl builder) => Work(builder);

    void Work(SceneItemBaseCtrl builder) => _work[builder.instanceId] = builder.Run(Hammer(builder));

    IEnumerator<Wait> Hammer(SceneItemBaseCtrl builder)
    {
        builder.walkHelper!.UpdateLookAtAngle(parent.GetTransformCenterPoint());
        builder.SetState(SceneItemState.Attack);
        var conf = builder.itemConf!;
        for (int i = builder.App.Dice.Between(3, 6); i > 0; i--)
        {
            builder.renderHelper.ResumeAnimationCycle();
            yield return Wait.Seconds(conf.aiConfig.hitTime);
            if (parent.GetSelected())
                builder.PlaySound(conf.soundInfo.fireHitSoundAsset, targeted: true, volume: SoundController.Background);
            yield return Wait.Seconds(conf.aiConfig.reloadTime);
        }
        // Closes the loop: the walk to another cell ends in OnWalkEvent, which starts a new bout.
        WalkToFront(builder);
    }

    void Leave(bool atOnce)
    {
        // Hiring has to stop first. Otherwise, a builder could still arrive after the list is
        // cleared, and nobody would send him away.
        _coming?.Stop();
        _welding?.Stop();
        foreach (var work in _work.Values) work.Stop();
        _work.Clear();
        foreach (var builder in _builders)
        {
            if (!builder.IsAlive()) continue;
            if (atOnce) Remove(builder);
            else WalkAway(builder);
        }
        _builders.Clear();
        // After a removal at once, the flag is reset, so that the next report of a running
        // construction hires a new crew. After a normal end, it is false already.
        _isBuilding &= !atOnce;
    }

    void WalkAway(SceneItemBaseCtrl builder)
    {
        builder.SetState(SceneItemState.Idle);
        // When the time has run out, the next level stays in the data until the server confirms
        // it, so the item still counts as busy here.
        if (parent.stageHelper!.IsBusy) builder.uiHelper.ShowCharacterMessage("<color=#1E9E4A>All Done!</color>"); // else cancelled
        builder.walkHelper!.OnWalkEventCallback -= OnWalkEvent;
        builder.walkHelper.NextWalkFinishCallback = static (_, builder) => Remove(builder);
        builder.walkHelper.WalkToItem(parent, new() { targetPositionType = TargetPositionType.RandomOuter1X });
    }

    static void Remove(SceneItemBaseCtrl builder) => SceneController.instance!.itemsHelper.RemoveSceneItem(builder.instanceId);
}
