using System.Net;

namespace Game;

/// <summary>Signs a developer in under any name. Only servers for developers accept this.</summary>
public sealed class TestLoginHandler() : LoginHandler("test", "Test")
{
    public override string GetSessionData() => _accessToken;

    public override Json? GetDataForStorage() => new Json { ["at"] = GetAuthType(), ["t"] = _accessToken };

    protected override void Begin() { }
}

/// <summary>Lets a developer view the game as another player. This login is not stored, so each start asks again.</summary>
public sealed class SimLoginHandler() : LoginHandler("sim", "Sim")
{
    string _uidKey = "", _simToken = "";

    public override string GetSessionData() => _uidKey;

    public override string GetUserName() => _uidKey;

    public override Json? GetDataForStorage() => null;

    public override void RestoreDataFromStorage(Json data) { }

    /// <summary>Sent with every signed call.</summary>
    public string GetSimulationToken() => _simToken;

    /// <param name="text">An address with parameters, or only the parameters.</param>
    public void SetSimulateRequestParams(string text)
    {
        Dictionary<string, string> fields = [];
        foreach (string field in (text.Split('?') is [_, var query, ..] ? query : text).Split('&'))
            if (field.Split('=', 2) is [var name, var value]) fields[WebUtility.UrlDecode(name)] = WebUtility.UrlDecode(value);
        (_uidKey, _simToken) = (fields.GetValueOrDefault("_uid", ""), fields.GetValueOrDefault("_s", ""));
    }

    protected override void Begin() { }
}
