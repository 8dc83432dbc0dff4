using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The shop or social network from which the game was started. The player can invite friends there.</summary>
public interface IInvitations
{
    /// <summary>Lets the player share a link. The subject and the message are suggestions.</summary>
    /// <param name="link">Friends who open it join the player's mob.</param>
    void Share(string subject, string message, string link);

    /// <summary>Lets the player choose friends and invite them.</summary>
    /// <param name="callback">Called once, with false if this failed or was cancelled.</param>
    void Invite(Action<bool> callback);
}

/// <summary>Invites friends to the game. Without a shop or network, the player can still send the invitation by e-mail.</summary>
public sealed class Invitations : Service<Invitations>
{
    public IInvitations? invitations { get; set; }

    /// <summary>Shares a link that contains the player's own code. Friends who open it join the player's mob.</summary>
    public void ShareCode()
    {
        string link = string.Create(CultureInfo.InvariantCulture, $"{__Config.apiPath}/link/MobInvite/{User.instance.info.mobCode}");
        string[] text = Items.instance.GetLanguage("SHARE_CODE_MSG", "").Split('|', 2);
        string message = Texts.UnescapeLineBreaks(text[^1].Replace("{0}", link, StringComparison.Ordinal));
        Share(text.Length > 1 ? text[0] : "", message, link);
    }

    void Share(string subject, string message, string link)
    {
        if (IPhone.instance is not null) Util.NativeShare(subject, message);
        else if (invitations is { } own) own.Share(subject, message, link);
        else Util.ComposeEmail(subject, message);
    }

    public void Invite(Action<bool> callback)
    {
        if (invitations is { } own) own.Invite(callback);
        else callback(false);
    }
}
