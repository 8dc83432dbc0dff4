using System.Globalization;
using Catalogue;

namespace Game;

public sealed class ClanGiftDonateWindowOptions : ClosableWindowOptions
{
    public required FeedItem request;
}

/// <summary>Lets the player choose units for a gang member who has requested backup. Each click sends one unit.</summary>
public sealed class ClanGiftDonateWindowCtrl : VisitorWindowCtrl
{
    /// <summary>Item ids of sent units that the server has not confirmed yet. They are shown immediately.</summary>
    readonly List<int> _unconfirmed = [];

    /// <summary>
    /// One card for each kind of unit that was listed. The cards stay when none is left, so that a quick click never sends
    /// the next kind instead.
    /// </summary>
    readonly List<SceneItemPreviewCampUnitsWidgetItemCtrl> _cards = [];

    FeedItem? _request;

    [Part] public Label Heading;
    [Part] public Box Sent, List;
    [Part] public Scroll View;
    [Part] public EmptyLineCtrl Nobody;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ClanGiftDonateWindowOptions { request: { } request }) return;
        Show(request);
        ShowCrew(GetMercs());
    }

    public void Show(FeedItem request)
    {
        if (_request is null)
        {
            Place.Style = Styles.DuskStage;
            ShowVisitor(PlayerModels.Of(request.from), Texts.EscapeMarkup(request.from.info.name).ToUpperInvariant());
        }
        _request = request;
        int[] sent = [.. BackupRequest.Of(request).Sent, .. _unconfirmed];
        Heading.Text = IsOpen(request) ? $"{Items.instance.MaxBackupUnits - sent.Length} MORE WOULD HELP" : "THAT WILL DO!";
        ClanGiftFeedListItemCtrl.ShowSent(Sent, sent);
    }

    internal void ShowCrew(IReadOnlyList<(Items.ItemConf Unit, int Count)> mercs)
    {
        Nobody.Node.Active = mercs.All(static one => one.Count <= 0);
        View.Active = !Nobody.Node.Active;
        // A card that the player is pressing must not be replaced, or the click is lost.
        if (!_cards.Select(static card => card.Unit!.itemId).SequenceEqual(mercs.Select(static one => one.Unit.itemId)))
        {
            List.DestroyChildren();
            _cards.Clear();
            _cards.AddRange(mercs.Select(_ => MakeCard()));
        }
        foreach (var (card, (unit, count)) in _cards.Zip(mercs))
        {
            card.Show(unit, $"x{Texts.Number(count)}", hasCloseButton: false);
            card.Node.Clickable = count > 0;
            card.Node.Alpha = count > 0 ? 1 : 0.45f;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (SceneController.instance is not { } scene) return;
        scene.unitsHelper.OnCampUnitsUpdate += _ => Renew();
        scene.researchHelper.OnResearchUpdate += _ => Renew();
    }

    /// <summary>Returns true if further units can be sent in addition to those that the server has not confirmed yet.</summary>
    bool IsOpen(FeedItem request) =>
        BackupRequest.Of(request) is { IsOpen: true } state && state.Sent.Count + _unconfirmed.Count < Items.instance.MaxBackupUnits;

    /// <summary>Returns the units that the player can send.</summary>
    List<(Items.ItemConf Unit, int Count)> GetMercs()
    {
        var counts = SceneController.instance!.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true);
        return [.. SC_UnitsHelper.GetListed("TRAIN_LIST", "MERC_LIST").Where(Items.IsBackup)
            .Select(unit => (unit, counts.GetValueOrDefault(unit.itemId) - _unconfirmed.Count(sent => sent == unit.itemId)))
            .Where(one => one.Item2 > 0 || _cards.Exists(card => card.Unit!.itemId == one.unit.itemId))];
    }

    SceneItemPreviewCampUnitsWidgetItemCtrl MakeCard()
    {
        var card = Templates.SceneItemPreviewCampUnitsWidgetItem.Create(List);
        card.Node.Click += () => Send(card.Unit!);
        return card;
    }

    void Renew()
    {
        if (!IsWindowCloseCalled()) ShowCrew(GetMercs());
    }

    void Send(Items.ItemConf unit)
    {
        if (_request is not { } request || !IsOpen(request) || IsWindowCloseCalled()) return;
        _unconfirmed.Add(unit.itemId);
        Show(request);
        Renew();
        Dictionary<string, string?> fields = new()
        {
            ["k"] = request.key, ["iid"] = unit.itemId.ToString(CultureInfo.InvariantCulture)
        };
        IO.Api("clans/donate", fields, reply =>
        {
            _unconfirmed.Remove(unit.itemId);
            SocketController.instance.PublishFeedEntry(FeedType.BackupRequests, User.instance.info.clanId, reply.json);
            if (!reply.IsAccepted) Explain(reply.json);
            if (IsGone) return;
            Show((reply.json?[ReplySection.Entry] is { } told ? FeedItem.Read(told) : null) ?? _request);
            Renew();
            if (reply.IsAccepted) Thank(_request);
        }, IORequestOptions.Signed);
    }

    static void Explain(Json? reply)
    {
        if (reply?[Refused.Code]?.Text is Refused.Claimed or Refused.CampFull)
            UIController.instance!.ShowError("Others were faster: nobody else is needed there.");
        else IOErrors.ShowError(reply);
    }

    /// <summary>Called when a unit has been sent. The window closes when no more units are needed.</summary>
    void Thank(FeedItem request)
    {
        UiSounds.Play("message_pop");
        if (BackupRequest.Of(request).IsOpen) Visitor.Model.Play("victory", 0.9f);
        else CelebrateAndClose();
    }
}
