using Catalogue;

namespace Game;

public sealed partial class ClanBase
{
    public sealed class MemberItem
    {
        public required UserBase user { get; init; }

        /// <summary>The boss has the highest rank, 9.</summary>
        public int rank { get; private set; }

        /// <summary>Item that contains the name of the rank.</summary>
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
        /// <summary>Ranks that may edit the gang and manage its members.</summary>
        static readonly int[] Administrators = [9, 8, 5];

        readonly OrderedDictionary<string, MemberItem> _members = [];

        /// <summary>In the order in which the server has sent them.</summary>
        public IReadOnlyList<MemberItem> list => _members.Values;

        /// <summary>Replaces all members, because the server always sends the complete list.</summary>
        public void UpdateData(Json? data)
        {
            if (data is null) return;
            _members.Clear();
            for (int i = 0; data[i] is { } told; i++)
            {
                if (told[CardField.Member]?.Text is not { Length: > 0 } id) continue;
                MemberItem member = new() { user = UserStore.instance.GetOrAddUser(id) };
                member.UpdateData(told);
                _members[id] = member;
            }
        }

        public MemberItem? GetMemberItem(string userId) => _members.GetValueOrDefault(userId);

        /// <param name="ranks">Accepted ranks. If there are none, every member is accepted.</param>
        public bool isMember(string userId, params ReadOnlySpan<int> ranks) =>
            GetMemberItem(userId) is { } member && (ranks.IsEmpty || ranks.Contains(member.rank));

        public bool isAdmin(string userId) => isMember(userId, Administrators);
    }
}
