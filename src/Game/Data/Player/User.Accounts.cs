namespace Game;

public sealed partial class User
{
    /// <summary>An account with which the player can sign in.</summary>
    public sealed class AccountData
    {
        public string name { get; private set; } = "Guest";
        public string operatingSystem { get; private set; } = "OS";
        public string? email { get; private set; }
        public long timeLastAccess { get; private set; }

        /// <summary>False if the account was linked before, but no longer is.</summary>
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

        /// <summary>Accounts by type and user id, separated by a colon.</summary>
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
