namespace Server.Tests;

/// <summary>A game that has signed in.</summary>
/// <param name="Key">Of its device.</param>
sealed record Visitor(Secrets Secrets, string Key, string Session, string User = "", string Token = "")
{
    static int _calls; // no two calls are signed alike, as no two come at the same time

    /// <summary>What it was told at the sign-in.</summary>
    public Json Start { get; init; } = new();

    /// <summary>The parameters of "user/get".</summary>
    public Dictionary<string, string?> SignIn() => Sign(("UIDKey", $"uu:{Key}::{SecureHash.sha256(Key, Secrets.Devices)}::"));

    /// <summary>The parameters of a call. The signed text goes along while it is short.</summary>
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
