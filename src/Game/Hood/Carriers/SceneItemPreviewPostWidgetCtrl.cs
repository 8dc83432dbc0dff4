using Catalogue;

namespace Game;

/// <summary>Status of a boat or plane, with a button to send it or to collect its cargo.</summary>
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

    /// <param name="left">Seconds until the vehicle returns; 0 if it is here.</param>
    /// <param name="trip">Text of the button. Null hides it.</param>
    /// <param name="received">Number of gifts received today, and daily maximum; null if the post doesn't receive gifts.</param>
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
