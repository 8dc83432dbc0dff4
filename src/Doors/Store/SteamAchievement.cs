/*
 * Runs once attached to a node: OnUpdate reacts to the space key only in the ExplotionCheck scene
 * mode, changes the one achievement it was given and logs the state read back. It calls the store
 * client directly, without going through Steam.
 */
namespace Doors.Store;

/// <summary>
/// For testing the store's achievements: in the effects builder, the space key unlocks an achievement and locks it again.
/// </summary>
public sealed class SteamAchievement(IStoreClient client, string achievement01) : Component
{
    /// <summary>
    /// True after this component's own unlock. It starts false without asking the store, so the
    /// first press always unlocks.
    /// </summary>
    bool _toggle;

    public void SteamAchievementUnlocker(string achievement)
    {
        client.SetAchievement(achievement);
        client.StoreStats();
    }

    public void SteamAchievementLocker(string achievement)
    {
        client.ClearAchievement(achievement);
        client.StoreStats();
    }

    /// <summary>
    /// The switch binds tighter than the plus, so it tests the client's answer and not the joined
    /// text.
    /// </summary>
    public string SteamAcheivementValidator(string achievement) => achievement + client.GetAchievement(achievement) switch
    {
        true => " unlocked",
        false => " locked by command",
        null => " has error fetching status",
    };

    protected override void OnUpdate()
    {
        if (SceneController.instance?.sceneMode != SceneModes.ExplotionCheck || !App.Keys.WentDown(Key.Space)) return;
        if (_toggle) SteamAchievementLocker(achievement01);
        else SteamAchievementUnlocker(achievement01);
        _toggle = !_toggle;
        Util.Log(SteamAcheivementValidator(achievement01));
    }
}
