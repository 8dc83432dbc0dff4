namespace Game;

/// <summary>A way to sign in. The game has one instance of each, and remembers which one the player has used.</summary>
public interface ILoginHandler
{
    /// <param name="callback">Receives true if the player has signed in. Not called after <see cref="Cancel"/>.</param>
    void Authorize(Action<bool> callback);

    /// <summary>Returns the reason for the last failure as a text for the player; empty if there is none.</summary>
    string GetFailure();

    /// <summary>Cancels a running <see cref="Authorize"/>.</summary>
    void Cancel();

    /// <summary>Forgets the account, and signs the player out of the external service if there is one.</summary>
    void LogOut();

    /// <summary>Called when a stored session is continued.</summary>
    void OnRestoreAuth();

    /// <summary>Returns the account, and the proof of the login that the server requires.</summary>
    string GetSessionData();

    string GetUserID();

    /// <summary>Returns the data that this device needs to continue the session, or null if it must not be stored.</summary>
    Json? GetDataForStorage();

    void RestoreDataFromStorage(Json data);

    /// <summary>Returns the data of the account, such as "id", "name", "email" and "image"; an empty object if there is none.</summary>
    Json GetUserInfo();

    string GetUserName();

    /// <summary>Returns a short identifier, such as "uu" for a guest.</summary>
    string GetAuthType();

    /// <summary>Returns the name that is shown to the player.</summary>
    string GetAuthName();

    /// <param name="callback">Receives messages about the progress. Null removes it.</param>
    void SetUpdateStatusCallback(Action<string>? callback);
}
