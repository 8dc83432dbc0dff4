using Catalogue;

namespace Game;

/// <summary>Lies in wait. Its owner sees it blink; nobody else sees it.</summary>
public sealed class SI_MineHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float BlinkSeconds = 1;

    /// <summary>Pictures of the trap asleep, and as it goes off; before that the two take turns.</summary>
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

    /// <summary>Somebody has stepped on it. It ticks, is seen, and goes off whoever is there by then.</summary>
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

    /// <summary>What it has left stinging is out.</summary>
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

    /// <summary>It blinks on as long as nobody should come near. Only then is it seen that it is burnt out.</summary>
    void Sting()
    {
        Wear(Items.instance.GetItem(parent.itemConf!.spriteLinks!.links[SceneItemState.Idle][0].itemId));
        if (parent.renderHelper.GetRenderPlane(0) is { } plane) _idleAnimation = Main.instance!.Run(Blink(plane));
    }

    /// <param name="sheet">Null for that of the state it is in.</param>
    void Wear(Items.ItemConf? sheet)
    {
        parent.renderHelper.SetCustomSpriteConfig(0, sheet);
        parent.renderHelper.UpdateSprite();
    }

    /// <summary>For whoever looks at the scene now.</summary>
    public void UpdateMineStatus()
    {
        if (parent.renderHelper.GetRenderPlane(0) is not { } plane) return;
        _idleAnimation?.Stop();
        var scene = SceneController.instance!;
        bool isOwn = scene.sceneMode.IsHome || scene.sceneMode == SceneModes.Replay && scene.attackHelper.attackInfo.IsAgainstPlayer;
        plane.SetColor(isOwn ? Color.White : default);
        if (isOwn) _idleAnimation = Main.instance!.Run(Blink(plane)); // also while the scene is still hidden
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
