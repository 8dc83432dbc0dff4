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

    public void Share(string subject, string message, string link)
    {
        if (invitations is { } own) own.Share(subject, message, link);
        else Util.ComposeEmail(subject, message);
    }

    public void Invite(Action<bool> callback)
    {
        if (invitations is { } own) own.Invite(callback);
        else callback(false);
    }
}
