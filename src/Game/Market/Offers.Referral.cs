using Catalogue;

namespace Game;

/// <summary>Who was sent by a friend is thanked for it.</summary>
public sealed partial class Offers
{
    /// <summary>The same code is not talked about twice.</summary>
    string _lastRefererMobCode = "";

    /// <param name="callback">He has seen what he got.</param>
    /// <param name="otherwise">There was nothing for him.</param>
    public void TriggerRefererReward(string mobCode, Action? callback, Action? otherwise = null)
    {
        if (mobCode == _lastRefererMobCode)
        {
            otherwise?.Invoke();
            return;
        }
        _lastRefererMobCode = mobCode;
        string thanks = Texts.Lines(Items.instance.GetLanguage("REFER_FRIEND_COLLECT", ""));
        DealerMessageWindowOptions uncleVin = new()
        {
            characterImageSpriteNameLeft = "uncle_vin", characterNameLeft = "Uncle Vin", characterSound = "none",
            enableMask = true, isFullScreenButton = false,
            buttonClickCallback = window => ClaimReferReward(mobCode, reply =>
            {
                window.Close();
                Show(reply.json, callback, otherwise);
            }),
        };
        string message = thanks.Replace("{0}", Texts.Plain(mobCode), StringComparison.Ordinal);
        DealerMessagePanelOptions words = new() { buttonText = "Collect", message = message, isFullScreenButton = false };
        UIController.instance?.ShowDealerMessageWindowBottom(uncleVin, words);
    }

    public void ClaimReferReward(string mobCode, Action<IOResponse>? callback) =>
        Call("offers/trigger_referer_reward", new() { ["mcd"] = mobCode }, callback);

    static void Show(Json? reply, Action? callback, Action? otherwise)
    {
        if (reply?[ReplySection.Referral]?[Trade.Gains] is not { } gains)
        {
            IOErrors.ShowError(reply);
            otherwise?.Invoke();
            return;
        }
        string title = "Referral Reward";
        if (UserStore.instance.GetUser(reply["uido"]?.Text ?? "")?.info.name is { } friend)
            title += $"\n<size=25>Invited By: <b>{Texts.Plain(friend)}</b></size>";
        UIController.instance?.ShowGains(title, gains, null, callback: callback);
    }
}
