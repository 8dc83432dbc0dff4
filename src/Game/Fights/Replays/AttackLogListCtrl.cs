using Catalogue;

namespace Game;

public sealed class AttackLogListOptions : WidgetItemOptions
{
    /// <summary>
    /// Type of the list: <see cref="FeedType.Attacks"/> or <see cref="FeedType.Defences"/>,
    /// also for tournaments, or <see cref="FeedType.Replays"/>.
    /// </summary>
    public required string kind;

    /// <summary>Text for an empty list.</summary>
    public string nobody = "";
}

/// <summary>A list of past fights.</summary>
public sealed class AttackLogListCtrl : WidgetItemCtrl
{
    /// <summary>Number of placeholders while the list is being loaded.</summary>
    const int Expected = 5;

    IReadOnlyList<PastFight> _shown = [];

    [Part] public Box Fights;
    [Part] public EmptyLineCtrl Nobody;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AttackLogListOptions log) return;
        ShowWaiting();
        Nobody.Icon = Sprite.Named(log.kind.EndsWith(FeedType.Defences, StringComparison.Ordinal) ? "icon_defense" : "icon_attack_button");
        FightLog.FetchList(log.kind, fights =>
        {
            if (!this.IsAlive()) return;
            if (log.kind == FeedType.Defences) PlayModeOverlayWindowCtrl.instance?.ResetAttackLogBadge();
            if (fights is { Count: > 0 } && fights.SequenceEqual(_shown)) return; // portraits would flicker
            Show(fights ?? [], fights is null ? Texts.LoadingFailed : log.nobody);
        });
    }

    /// <param name="fights">Newest first.</param>
    public void Show(IReadOnlyList<PastFight> fights, string nobody)
    {
        _shown = fights;
        Fights.DestroyChildren();
        foreach (var fight in fights) Templates.AttackLogItem.Create(Fights).Show(fight);
        (Nobody.Message, Nobody.Node.Active) = (nobody, fights.Count == 0);
    }

    void ShowWaiting()
    {
        Nobody.Node.Active = false;
        _shown = [];
        for (int i = 0; i < Expected; i++)
        {
            var blank = Fights.Add(new Box { Style = Styles.Card, Height = 82 });
            blank.Attach<DelayedCtrl>();
            blank.Tween(0.25f, 0.55f, 0.5f, alpha => blank.Alpha = alpha, Ease.SineInOut).Delay(0.1f * i).Repeat(int.MaxValue, back: true);
        }
    }
}
