using Catalogue;

namespace Game;

/// <summary>Rewards players who have been invited by a friend.</summary>
public sealed partial class Offers
{
    /// <summary>Code of the last invitation. The same code is not handled again.</summary>
    string _lastRefererMobCode = "";

    /// <param name="callback">Called after the player has seen the reward.</param>
    /// <param name="otherwise">Called if there is no reward. Receives false if the server could not be reached.</param>
    public void TriggerRefererReward(string mobCode, Action? callback, Action<bool>? otherwise = null)
    {
        if (mobCode == _lastRefererMobCode)
        {
            otherwise?.Invoke(true);
            return;
        }
        _lastRefererMobCode = mobCode;
        string thanks = Texts.UnescapeLineBreaks(Items.instance.GetLanguage("REFER_FRIEND_COLLECT", ""));
        bool isClaiming = false;
        DealerMessageWindowOptions uncleVin = new()
        {
            characterImageSpriteNameLeft = "uncle_vin", characterNameLeft = "Uncle Vin", characterSound = "none",
            enableMask = true, isFullScreenButton = false,
            buttonClickCallback = window =>
            {
                if (isClaiming) return; // the window stays open until the server answers
                isClaiming = true;
                ClaimReferReward(mobCode, reply =>
                {
                    window.Close();
                    Show(reply, callback, otherwise);
                });
            },
        };
        string message = thanks.Replace("{0}", Texts.EscapeMarkup(mobCode), StringComparison.Ordinal);
        DealerMessagePanelOptions words = new() { buttonText = "Collect", message = message, isFullScreenButton = false };
        UIController.instance?.ShowDealerMessageWindowBottom(uncleVin, words);
    }

    public void ClaimReferReward(string mobCode, Action<IOResponse>? callback) =>
        Call("offers/trigger_referer_reward", new() { ["mcd"] = mobCode }, callback);

    static void Show(IOResponse response, Action? callback, Action<bool>? otherwise)
    {
        if (response.json is not { } reply || reply[ReplySection.Referral]?[Trade.Gains] is not { } gains)
        {
            IOErrors.ShowError(response.json);
            otherwise?.Invoke(!response.isCancelled);
            return;
        }
        string title = "Referral Reward";
        if (UserStore.instance.GetUser(reply["uido"]?.Text ?? "")?.info.name is { } friend)
            title += $"\n<size=25>Invited By: <b>{Texts.EscapeMarkup(friend)}</b></size>";
        UIController.instance?.ShowGains(title, gains, null, callback: callback);
    }
}
