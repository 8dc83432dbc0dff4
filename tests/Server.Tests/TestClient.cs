namespace Server.Tests;

/// <summary>A client that has signed in.</summary>
/// <param name="Key">Device key of the client.</param>
sealed record TestClient(Secrets Secrets, string Key, string Session, string User = "", string Token = "")
{
    static int _calls; // makes each signature different, like the time in real calls

    /// <summary>Reply to the sign-in.</summary>
    public Json Start { get; init; } = new();

    /// <summary>Returns the parameters of "user/get".</summary>
    public Dictionary<string, string?> SignIn() => Sign(("UIDKey", $"uu:{Key}::{SecureHash.sha256(Key, Secrets.Devices)}::"));

    /// <summary>Returns the signed parameters of a call. If the signed text is short, it is included.</summary>
    public Dictionary<string, string?> Sign(params (string Name, string Value)[] fields)
    {
        Dictionary<string, string?> form = new() { ["__v"] = "1", ["__u"] = User, ["__t"] = Token,
            ["__s"] = Session, ["__tdap"] = $"{Interlocked.Increment(ref _calls)}" };
        foreach (var (name, value) in fields) form[name] = value;
        string text = CallSignature.TextOf(form);
        form[CallSignature.Name] = CallSignature.Sign(text, Secrets.Calls);
        if (text.Length <= CallSignature.LongestText) form[CallSignature.TextName] = text;
        return form;
    }
}
