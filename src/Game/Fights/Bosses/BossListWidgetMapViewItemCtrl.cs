using Catalogue;

namespace Game;

/// <summary>One of the bosses. Who is still to come is a shadow with the level he asks for.</summary>
public sealed class BossListWidgetMapViewItemCtrl : LockableCardCtrl
{
    static readonly Color Shadow = new(0x2A1C48);

    [Part] public ModelPictureCtrl Figure;
    [Part] public Image Glow;
    [Part] public Label Name, Cash, Product;
    [Part] public Box Rounds, Prize;

    BossRound? _boss;

    /// <summary>The one that can be fought.</summary>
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

    /// <summary>He comes back while the player looks at him.</summary>
    void Tick()
    {
        if (_boss is { Fight: { } fight, Locked: not null })
            Lock(BossRound.WhyLocked(fight, User.instance.bossFights.GetBossFightInfo(fight.itemId).eta));
    }
}
