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
        var state = BackupRequest.Of(request);
        int missing = Items.instance.MaxBackupUnits - state.Sent.Count;
        Heading.Text = state.IsOpen ? $"{missing} MORE WOULD HELP" : "THAT WILL DO!";
        ClanGiftFeedListItemCtrl.ShowSent(Sent, state.Sent);
    }

    internal void ShowCrew(IReadOnlyList<(Items.ItemConf Unit, int Count)> mercs)
    {
        (View.Active, Nobody.Node.Active) = (mercs.Count > 0, mercs.Count == 0);
        List.DestroyChildren();
        foreach (var (unit, count) in mercs)
        {
            var card = Templates.SceneItemPreviewCampUnitsWidgetItem.Create(List);
            card.Show(unit, $"x{Texts.Number(count)}", hasCloseButton: false);
            card.Node.Click += () => Send(unit);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (SceneController.instance is not { } scene) return;
        scene.unitsHelper.OnCampUnitsUpdate += _ => Renew();
        scene.researchHelper.OnResearchUpdate += _ => Renew();
    }

    static List<(Items.ItemConf Unit, int Count)> GetMercs()
    {
        var counts = SceneController.instance!.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true);
        return [.. SC_UnitsHelper.GetListed("TRAIN_LIST", "MERC_LIST").Where(Items.IsBackup)
            .Select(unit => (unit, counts.GetValueOrDefault(unit.itemId))).Where(static one => one.Item2 > 0)];
    }

    void Renew()
    {
        if (!IsWindowCloseCalled()) ShowCrew(GetMercs());
    }

    void Send(Items.ItemConf unit)
    {
        if (_request is not { } request || !List.Interactable || IsWindowCloseCalled()) return;
        List.Interactable = false;
        Dictionary<string, string?> fields = new()
        {
            ["k"] = request.key, ["iid"] = unit.itemId.ToString(CultureInfo.InvariantCulture)
        };
        IO.Api("clans/donate", fields, reply =>
        {
            SocketController.instance.PublishFeedEntry(FeedType.BackupRequests, User.instance.info.clanId, reply.json);
            if (!reply.IsAccepted) Explain(reply.json);
            if (IsGone) return;
            List.Interactable = true;
            if (reply.IsAccepted) ShowSentUnit(reply.json![ReplySection.Entry] is { } told ? FeedItem.Read(told) ?? request : request);
        }, IORequestOptions.Signed);
    }

    static void Explain(Json? reply)
    {
        if (reply?[Refused.Code]?.Text is Refused.Claimed or Refused.CampFull)
            UIController.instance!.ShowError("Others were faster: nobody else is needed there.");
        else IOErrors.ShowError(reply);
    }

    /// <summary>Shows the updated request after a unit has been sent. The window closes when no more units are needed.</summary>
    void ShowSentUnit(FeedItem request)
    {
        Show(request);
        UiSounds.Play("message_pop");
        if (BackupRequest.Of(request).IsOpen) Visitor.Model.Play("victory", 0.9f);
        else
        {
            List.Interactable = false;
            CelebrateAndClose();
        }
    }
}
