namespace Game;

/// <summary>A boat or plane is ready: a tap leads to it. Until then it tells the time, or that nobody steers it.</summary>
public sealed class SIC_PostIconCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Box Ready, Missing;
    [Part] public Image Picture;
    [Part] public TimeLeftCtrl Time;
    [Part] public Label Info;

    public override bool IsPickable => true;

    /// <summary>Whoever steers it is seen below.</summary>
    protected override float OverRoof => 1.5f;

    protected override void OnCreate() => Info.Text = "<b>Assign</b> <color=red>Operator!</color>";

    public void Show(SI_CarrierPostHelper post)
    {
        if (post.IsReady && !Ready.Active) Node.Get<Animator>()!.Trigger("show");
        long left = post.TimeRemaining ?? 0;
        (Ready.Active, Missing.Active) = (post.IsReady, post is { IsBoarded: false, HasCrew: false });
        Time.Node.Active = post is { IsBoarded: true, IsReady: false } && left > 0;
        Picture.Sprite = Sprite.Named(post.ReadyPicture);
        Time.Show(left, post.Interval);
    }
}
