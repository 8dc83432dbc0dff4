using Catalogue;

namespace Game;

public sealed partial class ClanBase
{
    public sealed class MemberItem
    {
        public required UserBase user { get; init; }

        /// <summary>9 is the boss.</summary>
        public int rank { get; private set; }

        /// <summary>What the rank is called.</summary>
        public Items.ItemConf? rankConf { get; private set; }

        public string tagLine { get; private set; } = "";

        public void UpdateData(Json data)
        {
            if (data[GangField.Rank] is not null)
            {
                rank = Util.GetInt(data, [GangField.Rank], rank);
                rankConf = Items.instance.GetGroupItem("CLAN_RANKS", $"{rank}");
            }
            tagLine = data[GangField.Motto]?.Text ?? tagLine;
        }
    }

    public sealed class Members
    {
        /// <summary>They may change the gang and its members.</summary>
        static readonly int[] Administrators = [9, 8, 5];

        readonly OrderedDictionary<string, MemberItem> _members = [];

        /// <summary>In the order in which the server tells them.</summary>
        public IReadOnlyList<MemberItem> list => _members.Values;

        /// <summary>The server has told of all of them.</summary>
        public void UpdateData(Json? data)
        {
            if (data is null) return;
            _members.Clear();
            for (int i = 0; data[i] is { } told; i++)
            {
                if (told[CardField.Member]?.Text is not { Length: > 0 } id) continue;
                MemberItem member = new() { user = id == User.instance.userId ? User.instance : UserStore.instance.GetOrAddUser(id) };
                member.UpdateData(told);
                _members[id] = member;
            }
        }

        public MemberItem? GetMemberItem(string userId) => _members.GetValueOrDefault(userId);

        /// <param name="ranks">He has one of these; none stands for any.</param>
        public bool isMember(string userId, params ReadOnlySpan<int> ranks) =>
            GetMemberItem(userId) is { } member && (ranks.IsEmpty || ranks.Contains(member.rank));

        public bool isAdmin(string userId) => isMember(userId, Administrators);
    }
}
