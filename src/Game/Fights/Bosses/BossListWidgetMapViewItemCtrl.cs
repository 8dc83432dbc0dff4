using Catalogue;

namespace Game;

/// <summary>A card with a boss. Bosses that the player does not know yet are shown as a shadow with the required level.</summary>
public sealed class BossListWidgetMapViewItemCtrl : LockableCardCtrl
{
    static readonly Color Shadow = new(0x2A1C48);

    [Part] public ModelPictureCtrl Figure;
    [Part] public Image Glow;
    [Part] public Label Name, Cash, Product;
    [Part] public Box Rounds, Prize;

    BossRound? _boss;

    /// <summary>The round that can be fought next.</summary>
    public Items.ItemConf? Round => _boss?.Fight;

    public void Show(BossRound boss)
    {
        _boss = boss;
        Figure.Model = boss.Look;
        (Name.Text, Cash.Text, Product.Text) = (boss.Name, Texts.Number(boss.Cash), Texts.Number(boss.Product));
        Rounds.DestroyChildren();
        for (int i = 0; i < boss.Rounds; i++)
            Rounds.Add(new Box { Style = i < boss.Won ? Styles.RoundDone : Styles.RoundOpen, Width = 18, Height = 18 });
        Lock(boss.Locked);
        (Figure.Node.Tint, Glow.Active, Prize.Alpha) = boss.IsKnown ? (Color.White, true, 1) : (Shadow, false, 0.5f);
    }

    protected override void OnCreate()
    {
        ButtonAttack.Click += Attack;
        if (Main.instance is { } main) main.OnTimerTick += Tick;
    }

    void Attack()
    {
        if (_boss?.Fight is { } fight) SceneController.instance?.sceneLoadHelper.LoadBossSceneForAttack(fight);
    }

    /// <summary>Updates the time until the boss can be fought again.</summary>
    void Tick()
    {
        if (_boss is not { Fight: { } fight, Locked: not null }) return;
        _boss = _boss with { Locked = BossRound.WhyLocked(fight, User.instance.bossFights.GetBossFightInfo(fight.itemId).eta) };
        Lock(_boss.Locked);
        if (_boss.Locked is null) ShowSelected(false); // no longer grey
    }
}
