namespace Game;

/// <summary>A way to sign in. The game has one of each, and remembers which the player has taken.</summary>
public interface ILoginHandler
{
    /// <param name="callback">Whether somebody is signed in now. Not told when it was cancelled.</param>
    void Authorize(Action<bool> callback);

    /// <summary>Why the last attempt failed, in words for the player. Empty when there is nothing to say.</summary>
    string GetFailure();

    /// <summary>Gives up what <see cref="Authorize"/> has begun.</summary>
    void Cancel();

    /// <summary>Where he is signed in elsewhere, he is no more.</summary>
    void LogOut();

    /// <summary>The stored session goes on.</summary>
    void OnRestoreAuth();

    /// <summary>Who has signed in, with the proof that the server asks for.</summary>
    string GetSessionData();

    string GetUserID();

    /// <summary>What this device has to remember to go on with the session; null for nothing.</summary>
    Json? GetDataForStorage();

    void RestoreDataFromStorage(Json data);

    /// <summary>What is known of him there: "id", "name", "email", "image" and the like. An empty record for nothing.</summary>
    Json GetUserInfo();

    string GetUserName();

    /// <summary>Two letters or so, such as "uu" for a guest.</summary>
    string GetAuthType();

    /// <summary>What players call it.</summary>
    string GetAuthName();

    /// <param name="callback">Told how it goes on; null for nobody.</param>
    void SetUpdateStatusCallback(Action<string>? callback);
}
