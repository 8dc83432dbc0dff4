/*
 * Turns the error code in a server response into a window for the player. ShowError first picks
 * out the codes that need a window or an action of their own. The rest go to Explain, which builds
 * texts from game settings, remaining times and details of the response, and falls back to the
 * fixed Messages through Find. Explain reads Items.instance and User.instance, so both must exist
 * before such codes are shown.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Shows the player why the server has refused a request.</summary>
public static partial class IOErrors
{
    const string Oops = "Oops!";

    /// <param name="errSrcKey">Key of the error code in the response, usually "err".</param>
    /// <param name="whenRead">Called when the player has closed the message.</param>
    public static void ShowError(Json? response, string errSrcKey = Refused.Code, Action? whenRead = null)
    {
        if (response is null || UIController.instance is not { } hub) return;
        if (response[ReplySection.SignedInElsewhere] is not null) return; // a separate message asks the player to reload
        string code = response[errSrcKey]?.Text ?? "";
        switch (code)
        {
            case Stat.SpecialCash: hub.ShowNotEnoughDiamonds(); break;
            // A lack of any other property goes on to Explain, which names it: "Not enough ...!".
            case Refused.CannotPay when response[Refused.Property]?.Text == Stat.SpecialCash: hub.ShowNotEnoughDiamonds(); break;
            case "mntc": hub.ShowError("Server Under Maintenance"); break;
            // With reason "1", closing the message reloads the game. Other blocks show the same
            // text through the default case, with the caller's whenRead.
            case "blk" when response["err_reason"]?.Text == "1": hub.ShowError(Oops, Messages[code], Util.ReloadApplication); break;
            default:
                // Only this window receives whenRead. If there is no text for the code, nothing is
                // shown unless the status reports a failure.
                if (Explain(code, response) is { } message) hub.ShowError(Oops, message, whenRead);
                else if (response[ReplySection.Status]?.Text == IOResponse.ApiStatus.Failure) hub.ShowError(Oops, "Unknown Error.");
                break;
        }
    }

    /// <summary>Returns the fixed message for an error code, or null if there is none.</summary>
    internal static string? Find(string? code) => code is null ? null : Messages.GetValueOrDefault(code);

    /// <summary>Returns null for an unknown code.</summary>
    static string? Explain(string code, Json response)
    {
        // The reason "other" means that the condition failed for the other player or gang, which
        // changes the wording below.
        bool isOther = response["err_reason"]?.Text == "other";
        string left = Texts.Time(Util.GetLong(response, [Refused.TimeLeft]));
        // An arm with a condition must stand before the general arm of its code. Codes whose
        // condition fails and that have no general arm, such as "clnasa" without "other", reach
        // Find and get their fixed message.
        return code switch
        {
            "hlminl" => $"You need to be min <b>Level {Setting("HLMINL")}</b> to claim a Bounty",
            "clmbl" => $"Gang members need to be at least <b>Level {Setting("CLMBL")}</b> to be assigned as the new BOSS",
            Refused.GangLevelTooLow =>
                $"{(isOther ? "Other player need" : "You need")} to reach minimum <b>LEVEL {Setting("CLMML", 3600)}</b> to join a GANG",
            "clminsz" => $"You need to have at least <b>{Setting("CLMINMC", 3600)}</b> members in your gang to do this.",
            "clmamz" when isOther => $"Other GANG need to have at least <b>{Setting("CLMINAMC", 3600)}</b> ACTIVE members to do this.",
            "clmamz" => $"You need to have at least <b>{Setting("CLMINAMC", 3600)}</b> ACTIVE members in your gang to do this.",
            "clwwai" => $"You have already initiated a war with this gang in the last 24hrs. Can initiate another in {left}",
            Refused.GangTooSoon when isOther => $"The OTHER user have to wait {left} before joining a new GANG.",
            Refused.GangTooSoon => $"You have to wait {left} before you can join a new GANG.",
            Refused.Shielded => $"This player's Shield is currently Active{ShieldLeft(response)}",
            Refused.BlockedByThem when response["err_reason"]?.Text == "clan_comments" =>
                "This gang's boss has blocked you from posting to their gang wall!",
            "clnasa" when isOther => "Other gang member is not a BOSS.",
            Refused.CannotPay => response[Refused.Property]?.Text is { } property
                ? $"Not enough {Items.instance.GetPropertyName(property, isMultiName: true)}!" : "Not enough Resources!",
            _ => Find(code),
        };
    }

    /// <summary>
    /// The invariant culture keeps the number's format independent of the system language.
    /// </summary>
    static string Setting(string key, int missing = 0) => Items.instance.GetGameConfig(key, missing).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Subtracts the current time from the end of the shield. With an end of 1000 and a time of
    /// 940, the text covers 60 seconds; with an end of 900 the result is negative, and the sentence
    /// ends without a time.
    /// </summary>
    static string ShieldLeft(Json response) =>
        Util.GetLong(response, [PlayerInfo.ShieldEnd]) - (long)User.instance.Now() is > 0 and var seconds
            ? $" for <color=green>{Texts.Time(seconds)}</color>" : "";
}
