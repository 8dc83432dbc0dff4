using Catalogue;

namespace Game;

/// <summary>A mine or another trap. It blinks for its owner, and is invisible to all other players.</summary>
public sealed class SI_MineHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float BlinkSeconds = 1;

    /// <summary>
    /// Animation frames of the inactive and the triggered trap, and how often it alternates between them before it explodes.
    /// </summary>
    const int Calm = 0, Armed = 2, Ticks = 6;

    Routine? _idleAnimation;
    bool _triggered;

    public override void OnParentInit() => UpdateMineStatus();

    public override void OnRestoreDestroyed()
    {
        _triggered = false;
        UpdateMineStatus();
    }

    public override void OnMoveSceneItemToBuffer()
    {
        _idleAnimation?.Stop();
        _triggered = false;
    }

    /// <summary>
    /// Called when a unit has stepped on the trap. It becomes visible, ticks, and explodes whether the unit is still there or not.
    /// </summary>
    public void TriggerExplode(SceneItemBaseCtrl target)
    {
        if (_triggered || parent.isDestroyed) return;
        _triggered = true;
        _idleAnimation?.Stop();
        parent.aiHelper.EnableColliders(false);
        parent.renderHelper.SetColor(Color.White);
        SceneController.instance!.combatHelper.Battle.OnTrap(parent, target);
        Tick(Ticks);
    }

    /// <summary>Called four times per second while the electric damage continues. The trap crackles once per second.</summary>
    /// <param name="pulse">Starts at 0.</param>
    public void OnPulse(int pulse)
    {
        if (pulse % 4 == 1) parent.PlaySound(parent.itemConf!.soundInfo.fireSoundAsset, targeted: true, skipRealTimeCheck: true);
    }

    /// <summary>Shows the trap as burnt out when its electric damage is over.</summary>
    public void OnAttackEnd()
    {
        parent.particleHelper.ApplyParticles(parent.itemConf!.particlesConfig?.particleBurn);
        _idleAnimation?.Stop();
        Wear(null);
    }

    void Tick(int left)
    {
        SceneController.instance!.combatHelper.After(parent.itemConf!.aiConfig.triggerDelayTime / Ticks, () =>
        {
            if (parent.renderHelper.GetRenderPlane(0) is { } plane)
            {
                bool isCalm = plane.GetFrame() == Calm;
                plane.SetFrame(isCalm ? Armed : Calm);
                if (isCalm)
                    SoundController.instance.PlaySceneSound(App.Current.Sounds.Find("MINE_TICK"), parent.Node, skipRealTimeCheck: true);
            }
            if (left > 1)
            {
                Tick(left - 1);
                return;
            }
            parent.aiHelper.OnHealthReachZero();
            parent.aiHelper.ExplodeAsMine();
            if (parent.itemConf!.aiConfig.damageType == "tesla") Sting();
        });
    }

    /// <summary>Shows the trap as active while its electric damage continues after the explosion.</summary>
    void Sting()
    {
        Wear(Items.instance.GetItem(parent.itemConf!.spriteLinks!.links[SceneItemState.Idle][0].itemId));
        if (parent.renderHelper.GetRenderPlane(0) is { } plane) _idleAnimation = Main.instance!.Run(Blink(plane));
    }

    /// <param name="sheet">Null for the picture of the current state.</param>
    void Wear(Items.ItemConf? sheet)
    {
        parent.renderHelper.SetCustomSpriteConfig(0, sheet);
        parent.renderHelper.UpdateSprite();
    }

    /// <summary>Shows the trap to its owner, and hides it from all other players.</summary>
    public void UpdateMineStatus()
    {
        if (parent.renderHelper.GetRenderPlane(0) is not { } plane) return;
        _idleAnimation?.Stop();
        var scene = SceneController.instance!;
        bool isOwn = scene.sceneMode.IsHome || scene.sceneMode == SceneModes.Replay && scene.attackHelper.attackInfo.IsAgainstPlayer;
        plane.SetColor(isOwn ? Color.White : default);
        if (isOwn) _idleAnimation = Main.instance!.Run(Blink(plane)); // on Main, because the scene may still be hidden
    }

    IEnumerator<Wait> Blink(SI_RenderPlaneCtrl plane)
    {
        while (parent.IsAlive())
        {
            yield return Wait.Beat(BlinkSeconds);
            plane.SetFrame(plane.GetFrame() == 0 ? 1 : 0);
        }
    }
}
