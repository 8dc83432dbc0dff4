namespace Game;

/// <summary>A way to sign in.</summary>
public interface ILoginHandler
{
    /// <summary>Two letters or so, such as "uu" for a guest.</summary>
    string GetAuthType();

    /// <param name="callback">Whether somebody is signed in now.</param>
    void Authorize(Action<bool> callback);

    /// <summary>Who has signed in, with the proof that the server asks for.</summary>
    string GetSessionData();
}
