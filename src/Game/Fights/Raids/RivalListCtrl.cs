using Catalogue;

namespace Game;

/// <summary>A list of cards with players that can be attacked.</summary>
public abstract class RivalListCtrl : MapListCtrl
{
    /// <summary>Number of placeholders while the list is being loaded.</summary>
    const int Expected = 5;

    protected const string Path = "attack/get_random_list";

    string? _nobody;
    int _lastSearch;
    IReadOnlyList<Rival> _rivals = [];

    [Part] public EmptyLineCtrl Nobody;

    /// <summary>The kind of fight that is started from this list.</summary>
    protected abstract AttackInfo.AttackType Reason { get; }

    /// <summary>Called when a fight begins. Its opponent can't be attacked again for some time, and is replaced in the lists.</summary>
    public static void OnFight() => IO.ForgetLists(Path);

    protected static Dictionary<string, string?> FieldsOf(AttackInfo.AttackType reason, int searches = 0) =>
        new() { ["f"] = $"{searches}", ["at"] = AttackInfo.CodeOf(reason) };

    /// <param name="searches">Number of searches before this one. Each search returns other players.</param>
    protected void Search(int searches = 0)
    {
        int search = ++_lastSearch;
        ShowWaiting();
        IO.LoadList(Path, FieldsOf(Reason, searches), reply =>
        {
            if (!this.IsAlive() || search != _lastSearch) return;
            List<Rival> rivals = [];
            if (reply.IsAccepted) for (int i = 0; reply.json!["list"]?[i]?.Text is { } id; i++)
                rivals.Add(Rival.Of(UserStore.instance.GetOrAddUser(id)));
            _nobody ??= Nobody.Text.Text;
            Nobody.Message = reply.IsAccepted ? _nobody : Texts.LoadingFailed;
            if (rivals.Count > 0 && rivals.Select(static rival => rival.User).SequenceEqual(_rivals.Select(static rival => rival.User)))
                foreach (var (card, rival) in Cards.All<AttackListWidgetMapViewItemCtrl>().Zip(rivals)) card.ShowLoot(rival);
            else Show(rivals);
            SceneController.instance!.preloadHelper.PreparePictures(reply.json?[ReplySection.RivalThings]);
        });
    }

    /// <summary>Shows the players, and selects the first one.</summary>
    public virtual void Show(IReadOnlyList<Rival> rivals)
    {
        _rivals = rivals;
        ShowCards(Templates.AttackListWidgetMapViewItem, rivals, (card, rival) =>
            card.SetOptions(new AttackListWidgetMapViewItemOptions { rival = rival, reason = Reason, selected = rival == rivals[0] }));
        Nobody.Node.Active = rivals.Count == 0;
    }

    /// <summary>Shows placeholders without content, which fade in and out.</summary>
    public virtual void ShowWaiting()
    {
        Clear();
        _rivals = [];
        Nobody.Node.Active = false;
        for (int i = 0; i < Expected; i++)
        {
            var blank = Cards.Add(new Box { Style = Styles.ItemCard, Width = 196, Height = 404, Alpha = 0.5f });
            blank.Attach<DelayedCtrl>();
            blank.Tween(0.25f, 0.55f, 0.5f, alpha => blank.Alpha = alpha, Ease.SineInOut)
                .Delay(Gap * 2 * i).Repeat(int.MaxValue, back: true);
        }
    }
}
