using Catalogue;

namespace Game;

/// <summary>Where the boat or the plane of a post is, and what can be done about it.</summary>
public sealed class SceneItemPreviewPostWidgetCtrl : SceneItemWidgetCtrl
{
    SceneItemBaseCtrl? _parent;

    [Part] public Label Timer, Info;
    [Part] public TimeLeftCtrl Left;
    [Part] public ActButtonCtrl TripButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _parent = (options as SceneItemWidgetOptions)?.parent;
        Render();
    }

    /// <param name="left">Seconds until it is back; 0 when it is here.</param>
    /// <param name="trip">What the button says; null for no button.</param>
    /// <param name="received">What came today, of so many; null where nothing comes.</param>
    internal void Show(string status, long left, long whole, string? trip, (long Count, long Most)? received)
    {
        Timer.Text = status;
        Left.Node.Active = left > 0;
        Left.Show(left, whole);
        Info.Active = received is not null;
        if (received is var (count, most)) Info.Text = $"Received <color=white><b>{count}</b>/<b>{most}</b></color> Air Drops today";
        TripButton.Node.Active = trip is not null;
        TripButton.Show(trip ?? "", 0);
    }

    protected override void OnCreate()
    {
        TripButton.Node.Click += () =>
        {
            if (_parent.OrNull()?.carrierPostHelper is not { IsReady: true } post) return;
            Close();
            SceneItemOptionsWindowCtrl.OfferTrip(post).Do();
        };
        if (Main.instance is { } main) main.OnTimerTick += Render;
    }

    void Render()
    {
        if (_parent.OrNull()?.carrierPostHelper is not { } post) return;
        long left = post is { IsReady: false, IsBoarded: true } ? Math.Max(0, post.TimeRemaining ?? 0) : 0;
        string? trip = post.IsReady ? SceneItemOptionsWindowCtrl.OfferTrip(post).Word : null;
        (long, long)? received = post is SI_MobGiftsPostHelper
            ? (User.instance.infoExtended.mobGftReceivedCountToday, Items.instance.GetGameConfig("MGFDRC", 0)) : null;
        Show(post.Status, left, post.Interval, trip, received);
    }
}
