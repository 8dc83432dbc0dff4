namespace Game;

public sealed partial class User
{
    /// <summary>Members of the player's mob, in the order in which they joined.</summary>
    public sealed class MobsList
    {
        readonly List<string> _list = [];

        public IReadOnlyList<string> list => _list;

        public void UpdateData(Json? data)
        {
            for (int i = 0; data?[i] is { } user; i++) if (user.Text is { } id) _list.Add(id);
        }

        /// <summary>Adds and removes members, so that the list contains the same players as the family.</summary>
        /// <param name="family">Relation to each member, by user id; null if it has not changed.</param>
        public void UpdateFamily(Json? family)
        {
            if (family is null) return;
            _list.RemoveAll(id => family[id] is null);
            foreach (string id in family.Keys) AddToMobs(id);
        }

        public void AddToMobs(string userId)
        {
            if (!IsMobMember(userId)) _list.Add(userId);
        }

        public void RemoveMob(string userId) => _list.Remove(userId);

        public bool IsMobMember(string userId) => _list.Contains(userId);
    }
}
