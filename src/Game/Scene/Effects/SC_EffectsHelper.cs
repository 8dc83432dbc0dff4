namespace Game;

/// <summary>Pool of short sprite animations that are played once at a position in the scene.</summary>
public sealed class SC_EffectsHelper : SceneHelper
{
    Pool<EffectItemBaseCtrl> _bufferInstances = null!;
    int _made;

    public Node EffectItemsContainer { get; private set; } = null!;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        EffectItemsContainer = parent.Node.Add(new Node { Name = "Effects" });
        _bufferInstances = new(Create, parent.Node.Add(new Node { Name = "Resting effects", Active = false }));
    }

    public EffectItemBaseCtrl GetEffectItem() => _bufferInstances.Take(EffectItemsContainer);

    /// <summary>Returns the effect to the pool after its animation has ended.</summary>
    public void OnAnimationLoopEnd(EffectItemBaseCtrl item) => _bufferInstances.Give(item);

    /// <summary>Creates effects in advance, one per frame, until this number exists.</summary>
    public void EnsureMinimumBufferCount(int count, Action? callback = null) => parent.Run(Fill(count, callback));

    IEnumerator<Wait> Fill(int count, Action? callback)
    {
        List<EffectItemBaseCtrl> made = [];
        while (_made < count)
        {
            made.Add(GetEffectItem());
            yield return Wait.Frame;
        }
        made.ForEach(OnAnimationLoopEnd);
        callback?.Invoke();
    }

    EffectItemBaseCtrl Create()
    {
        _made++;
        Thing thing = new() { Name = "Effect", Moves = true };
        return thing.Attach(new EffectItemBaseCtrl(thing.Attach(new SI_RenderPlaneCtrl())));
    }
}

/// <summary>Plays a sprite sheet once.</summary>
public sealed class EffectItemBaseCtrl(SI_RenderPlaneCtrl renderPlane) : Component<Thing>
{
    /// <param name="itemId">ID of the sprite sheet in the configuration.</param>
    public void PlayEffect(int itemId)
    {
        if (Catalogue.Items.instance.GetItem(itemId)?.spriteInfo is not { } sheet
            || !sheet.urls.TryGetValue(Catalogue.RenderDirection.A0, out string? url)) return;
        renderPlane.SetSpriteInfo(sheet);
        renderPlane.SetUrl(SceneLooks.Of(url));
        renderPlane.StartPlay(true);
        renderPlane.SetMaxLoop(1);
    }

    protected override void OnCreate() => renderPlane.OnEvent += OnEvent;

    void OnEvent(RenderPlaneEvent what)
    {
        if (what == RenderPlaneEvent.OnMaxLoop) SceneController.instance!.effectsHelper.OnAnimationLoopEnd(this);
    }
}
