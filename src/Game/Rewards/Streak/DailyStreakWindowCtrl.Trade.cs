using Catalogue;

namespace Game;

/// <summary>Sends the boat, and claims what it has brought.</summary>
public sealed partial class DailyStreakWindowCtrl
{
    public void OnClickSendButton()
    {
        if (Offers.GetCurrentDailyStreakItem() is not { } day) return;
        if (_trip == BoatTrip.Here) UIController.instance!.PayOrRefill(Price.Read(day.Costs, -1), Send);
        else Collect();
    }

    void Send() => Ask("dailystreak/send", _ =>
    {
        if (IsGone) return; // the player has turned to something else; the boat leaves all the same
        SI_DailyShipmentPostHelper.instance?.SendOff();
        Close();
    });

    /// <summary>Claims what the boat has brought. After the celebration, the window shows the next day.</summary>
    void Collect() => Ask("dailystreak/claim", reply =>
    {
        const float Seen = 1;
        SI_DailyShipmentPostHelper.instance?.OnTrade();
        var gains = reply[ReplySection.Offer]?[Trade.Gains];
        string day = Items.instance.GetItem(Util.GetInt(reply, ["dsiid"]))?.locale.name ?? "";
        string message = Util.SerializeRewards(gains, null, "\n", color: false, applyTextFormatting: true);
        UIController.instance!.ShowStatsCollectWindow(new()
        {
            rewards = gains, effectPrefab = Templates.StatsCollectWindowEffect,
            effectPrefabOptions = new() { title = day, message = message, iconSprite = _day?.Picture },
        });
        if (!IsGone) After(Seen, Refresh);
    });

    void Ask(string path, Action<Json> then)
    {
        if (!SendButton.Interactable || !IO.instance.HasArrived(path)) return; // the window may have been reopened meanwhile
        SendButton.Interactable = false;
        IO.Api(path, [], reply =>
        {
            if (SceneController.instance is not { sceneMode: SceneModes.Play }) return;
            if (!IsGone) SendButton.Interactable = true;
            if (reply.IsAccepted) then(reply.json!);
            else if (reply.json?[Refused.Code]?.Text is { Length: > 0 } code) UIController.instance!.ShowError(IOErrors.Find(code) ?? code);
        }, IORequestOptions.Signed);
    }
}
