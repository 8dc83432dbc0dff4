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

        public void AddToMobs(string userId) => _list.Add(userId);

        public void RemoveMob(string userId) => _list.Remove(userId);

        public bool IsMobMember(string userId) => _list.Contains(userId);
    }
}
