namespace Game;

public sealed class AttackListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>People worth a raid, side by side: one click from the list to the fight.</summary>
public sealed class AttackListWidgetMapViewCtrl : WidgetItemCtrl
{
    /// <summary>Shown while the server looks for them.</summary>
    const int Expected = 5;

    /// <summary>Seconds between two cards that come.</summary>
    const float Gap = 0.06f;

    int _searches;

    [Part] public Scroll View;
    [Part] public Box Cards;
    [Part] public EmptyLineCtrl Nobody;
    [Part] public Button Again;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Search();
    }

    /// <summary>For others than before.</summary>
    public void Search()
    {
        ShowWaiting();
        IO.Api("attack/get_random_list", new() { ["f"] = $"{_searches++}" }, reply =>
        {
            if (!this.IsAlive()) return;
            List<Rival> rivals = [];
            if (reply.IsAccepted) for (int i = 0; reply.json!["list"]?[i]?.Text is { } id; i++) rivals.Add(Rival.Of(UserStore.instance.GetOrAddUser(id)));
            Show(rivals);
        }, IORequestOptions.Signed);
    }

    /// <summary>The first of them is the one to look at.</summary>
    public void Show(IReadOnlyList<Rival> rivals)
    {
        Clear(isWaiting: false);
        Nobody.Node.Active = rivals.Count == 0;
        for (int i = 0; i < rivals.Count; i++)
        {
            var card = Templates.AttackListWidgetMapViewItem.Create(Cards);
            card.SetOptions(new AttackListWidgetMapViewItemOptions { rival = rivals[i], selected = i == 0 });
            card.Node.Click += () => Select(card);
            card.Node.Alpha = 0;
            After(Gap * i, () => card.Node.Attach(new Animator { Motion = Motions.Card }).Trigger("show"));
        }
        if (rivals.Count > 0) UiSounds.Play("woosh_quick");
    }

    /// <summary>Cards without anybody, that breathe.</summary>
    public void ShowWaiting()
    {
        Clear(isWaiting: true);
        for (int i = 0; i < Expected; i++)
        {
            var blank = Cards.Add(new Box { Style = Styles.ItemCard, Width = 196, Height = 404, Alpha = 0.5f });
            blank.Tween(0.25f, 0.55f, 0.5f, alpha => blank.Alpha = alpha, Ease.SineInOut).Delay(Gap * 2 * i).Repeat(int.MaxValue, back: true);
        }
    }

    void Clear(bool isWaiting)
    {
        Cards.DestroyChildren();
        Nobody.Node.Active = false;
        Again.Interactable = !isWaiting;
        View.ScrollTo(0, 0);
    }

    void Select(AttackListWidgetMapViewItemCtrl chosen)
    {
        foreach (var card in Cards.Children) card.Get<AttackListWidgetMapViewItemCtrl>()?.ShowSelected(card == chosen.Node);
    }
}
