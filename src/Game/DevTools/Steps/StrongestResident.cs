using Catalogue;

namespace Game;

/// <summary>
/// Finds an opponent with one of the largest hoods. It is not always the same resident, because residents sometimes start again.
/// </summary>
public static class StrongestResident
{
    /// <summary>Stands for the ID of this resident in the step "attack".</summary>
    public const string Name = "strongest";

    /// <param name="callback">Receives the resident with the most experience outside the player's gang.</param>
    public static void Find(Action<UserBase> callback) =>
        IO.Api("leaders/get_leaders", new() { ["stat"] = Stat.Xp, ["count"] = "50", ["skip"] = "0" }, reply =>
        {
            for (int i = 0; reply.json?["leaders"]?[i]?[CardField.Player]?.Text is { } id; i++)
            {
                var user = UserStore.instance.GetOrAddUser(id);
                bool isGangMember = user.info.clan is { } gang && gang.clanId == User.instance.info.clan?.clanId;
                if (isGangMember || id == User.instance.userId) continue;
                callback(user);
                return;
            }
        }, IORequestOptions.Signed);
}
