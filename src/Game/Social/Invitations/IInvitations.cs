using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The shop or the network that the game came from, where the player has friends who don't play yet.</summary>
public interface IInvitations
{
    /// <summary>He tells them in his own words, or in these.</summary>
    /// <param name="link">Leads them into his mob.</param>
    void Share(string subject, string message, string link);

    /// <summary>He chooses whom to ask.</summary>
    /// <param name="callback">Told once, with whether that is done.</param>
    void Invite(Action<bool> callback);
}

/// <summary>Brings friends into the city. A game that came from nowhere knows none of them, but a mail reaches everybody.</summary>
public sealed class Invitations : Service<Invitations>
{
    public IInvitations? invitations { get; set; }

    /// <summary>The player's own code, in an address that leads into his mob.</summary>
    public void ShareCode()
    {
        string link = string.Create(CultureInfo.InvariantCulture, $"{__Config.apiPath}/link/MobInvite/{User.instance.info.mobCode}");
        string[] text = Items.instance.GetLanguage("SHARE_CODE_MSG", "").Split('|', 2);
        string message = Texts.Lines(text[^1].Replace("{0}", link, StringComparison.Ordinal));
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
