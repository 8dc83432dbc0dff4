namespace Game;

/// <summary>Signs the player in, and out.</summary>
public sealed class Login : Service<Login>
{
    /// <summary>How the player has signed in; null before.</summary>
    public ILoginHandler? loginHandler { get; private set; }

    /// <summary>Seconds that the player took to sign in.</summary>
    public float GetTotalLoginTime() => 0;

    /// <param name="callback">Told who has signed in, with the proof of it.</param>
    public void Init(Action<string> callback)
    {
        DeviceLoginHandler guest = new();
        guest.Authorize(isKnown =>
        {
            if (isKnown)
            {
                loginHandler = guest;
                callback(guest.GetSessionData());
            }
            else Main.instance?.After(1, () => Init(callback));
        });
    }

    /// <summary>Leads back to the login.</summary>
    public void LogOut()
    {
        LocalStore.instance.SetLocalSetting("_logged_out", "1", defferedCommit: false);
        Main.instance?.After(1, Util.ReloadApplication);
    }
}
