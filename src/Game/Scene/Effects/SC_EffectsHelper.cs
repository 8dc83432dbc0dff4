namespace Game;

/// <summary>Short animations that stand by themselves in the scene: handed out, played once, and used again.</summary>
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

    /// <summary>It has played.</summary>
    public void OnAnimationLoopEnd(EffectItemBaseCtrl item) => _bufferInstances.Give(item);

    /// <summary>Makes some while nobody needs them yet, one a frame.</summary>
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

/// <summary>Plays one sheet of pictures once.</summary>
public sealed class EffectItemBaseCtrl(SI_RenderPlaneCtrl renderPlane) : Component<Thing>
{
    /// <param name="itemId">Of the sheet in the configuration.</param>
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
