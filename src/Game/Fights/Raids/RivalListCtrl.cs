using Catalogue;

namespace Game;

/// <summary>Cards of people to raid.</summary>
public abstract class RivalListCtrl : MapListCtrl
{
    /// <summary>Shown while the server looks for them.</summary>
    const int Expected = 5;

    string? _nobody;

    [Part] public EmptyLineCtrl Nobody;

    /// <summary>How a fight with one of them comes about.</summary>
    protected abstract AttackInfo.AttackType Reason { get; }

    /// <param name="searches">Before this one: each brings others.</param>
    protected void Search(int searches = 0)
    {
        ShowWaiting();
        IO.Api("attack/get_random_list", new() { ["f"] = $"{searches}", ["at"] = AttackInfo.CodeOf(Reason) }, reply =>
        {
            if (!this.IsAlive()) return;
            List<Rival> rivals = [];
            if (reply.IsAccepted) for (int i = 0; reply.json!["list"]?[i]?.Text is { } id; i++)
                rivals.Add(Rival.Of(UserStore.instance.GetOrAddUser(id)));
            _nobody ??= Nobody.Text.Text;
            Nobody.Message = reply.IsAccepted ? _nobody : Texts.Unread;
            Show(rivals);
            SceneController.instance!.preloadHelper.Foresee(reply.json?[ReplySection.RivalThings]);
        }, IORequestOptions.Signed);
    }

    /// <summary>The first of them is the one to look at.</summary>
    public virtual void Show(IReadOnlyList<Rival> rivals)
    {
        ShowCards(Templates.AttackListWidgetMapViewItem, rivals, (card, rival) =>
            card.SetOptions(new AttackListWidgetMapViewItemOptions { rival = rival, reason = Reason, selected = rival == rivals[0] }));
        Nobody.Node.Active = rivals.Count == 0;
    }

    /// <summary>Cards without anybody, that breathe.</summary>
    public virtual void ShowWaiting()
    {
        Clear();
        Nobody.Node.Active = false;
        for (int i = 0; i < Expected; i++)
        {
            var blank = Cards.Add(new Box { Style = Styles.ItemCard, Width = 196, Height = 404, Alpha = 0.5f });
            blank.Tween(0.25f, 0.55f, 0.5f, alpha => blank.Alpha = alpha, Ease.SineInOut)
                .Delay(Gap * 2 * i).Repeat(int.MaxValue, back: true);
        }
    }
}
