namespace Game;

/// <summary>How it stands with a boat or plane, in words. When it is ready, a tap leads to it; until then it tells the time.</summary>
public sealed class SIC_PostIconCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Box Ready;
    [Part] public Image Picture;
    [Part] public TimeLeftCtrl Time;
    [Part] public Label Info;

    public override bool IsPickable => true;

    /// <summary>Whoever steers it is seen below.</summary>
    protected override float OverRoof => 1.5f;

    /// <summary>Beside its bubble, over the ends of its words, a neighbour's sign may stand.</summary>
    public override bool Covers(Vector2 at) =>
        Array.Exists([Ready, Time.Node, (Box)Info.Parent!], part => part.Active && part.Seen.Contains(at));

    public void Show(SI_CarrierPostHelper post)
    {
        if (post.IsReady && !Ready.Active) Node.Get<Animator>()!.Trigger("show");
        long left = post.TimeRemaining ?? 0;
        (Ready.Active, Info.Text) = (post.IsReady, post.Status);
        Time.Node.Active = post is { IsBoarded: true, IsReady: false } && left > 0;
        Picture.Sprite = Sprite.Named(post.ReadyPicture);
        Time.Show(left, post.Interval);
    }
}
