namespace Game;

public sealed class AttackListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>People worth a raid, side by side: one click from the list to the fight.</summary>
public sealed class AttackListWidgetMapViewCtrl : MapListCtrl
{
    /// <summary>Shown while the server looks for them.</summary>
    const int Expected = 5;

    int _searches;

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
        ShowCards(Templates.AttackListWidgetMapViewItem, rivals, (card, rival) =>
            card.SetOptions(new AttackListWidgetMapViewItemOptions { rival = rival, selected = rival == rivals[0] }));
        Nobody.Node.Active = rivals.Count == 0;
        Again.Interactable = true;
    }

    /// <summary>Cards without anybody, that breathe.</summary>
    public void ShowWaiting()
    {
        Clear();
        Nobody.Node.Active = Again.Interactable = false;
        for (int i = 0; i < Expected; i++)
        {
            var blank = Cards.Add(new Box { Style = Styles.ItemCard, Width = 196, Height = 404, Alpha = 0.5f });
            blank.Tween(0.25f, 0.55f, 0.5f, alpha => blank.Alpha = alpha, Ease.SineInOut).Delay(Gap * 2 * i).Repeat(int.MaxValue, back: true);
        }
    }
}
