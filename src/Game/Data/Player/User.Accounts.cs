namespace Game;

public sealed partial class User
{
    /// <summary>A way in which the player can sign in.</summary>
    public sealed class AccountData
    {
        public string name { get; private set; } = "Guest";
        public string operatingSystem { get; private set; } = "OS";
        public string? email { get; private set; }
        public long timeLastAccess { get; private set; }

        /// <summary>Off: it was one of his ways once.</summary>
        public bool isLinked { get; private set; }

        public void UpdateData(Json data)
        {
            isLinked = !data.IsNull;
            if (data["n"]?.Text is { Length: > 0 } told) name = Util.DecodeEncodedNonAsciiCharacters(told)!;
            operatingSystem = data["os"]?.Text ?? operatingSystem;
            email = data["e"]?.Text ?? email;
            timeLastAccess = Util.GetLong(data, ["tla"], timeLastAccess);
        }
    }

    public sealed class AccountsList
    {
        readonly Dictionary<string, AccountData> _list = [];

        /// <summary>By kind, a colon and who the player is there.</summary>
        public IReadOnlyDictionary<string, AccountData> list => _list;

        public void UpdateData(Json? data)
        {
            foreach (string key in data?.Keys ?? [])
            {
                if (!_list.TryGetValue(key, out var account)) _list[key] = account = new();
                account.UpdateData(data![key]!);
            }
        }
    }
}
