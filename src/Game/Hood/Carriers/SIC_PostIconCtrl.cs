namespace Game;

/// <summary>Status of a boat or plane above its post: an icon when it is ready, otherwise the remaining time.</summary>
public sealed class SIC_PostIconCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Box Ready;
    [Part] public Image Picture;
    [Part] public TimeLeftCtrl Time;
    [Part] public Label Info;

    public override bool IsPickable => true;

    /// <summary>Leaves the operator below visible.</summary>
    protected override float OverRoof => 1.5f;

    /// <summary>Counts only the visible parts, so that signs of buildings nearby can be placed beside them.</summary>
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
