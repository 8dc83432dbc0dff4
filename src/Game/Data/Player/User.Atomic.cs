/*
 * Holds the numbers behind the button badges and tells listeners when the game itself changes one.
 * Server data enters through UpdateData, which overwrites the counters without raising an event.
 * Changes made by the game go through the UpdateAtomic methods, which hand their assignment to
 * Count so that it is followed by OnAtomicUpdate.
 */
namespace Game;

public sealed partial class User
{
    /// <summary>Counters for the badges on the buttons.</summary>
    public sealed class Atomic
    {
        public long notificationCount { get; internal set; }
        public long mobGiftCount { get; internal set; }
        public long defenseCount { get; internal set; }
        public long mobRequestCount { get; internal set; }
        public long clanGiftRequestCount { get; internal set; }
        /// <summary>
        /// Has a private setter, like the two reward counters below, so it changes only through
        /// UpdateData.
        /// </summary>
        public long clanFreehitCount { get; private set; }
        public long profileCommentCount { get; internal set; }
        public long clanRewardsCount { get; private set; }
        public long tournamentRewardsCount { get; private set; }

        /// <summary>
        /// Passes each current value as the fallback, so a reply that has only "mg" changes
        /// mobGiftCount and leaves the other counters as they are.
        /// </summary>
        public void UpdateData(Json? data)
        {
            notificationCount = Util.GetLong(data, ["n"], notificationCount);
            mobGiftCount = Util.GetLong(data, ["mg"], mobGiftCount);
            defenseCount = Util.GetLong(data, ["dc"], defenseCount);
            mobRequestCount = Util.GetLong(data, ["mrc"], mobRequestCount);
            clanGiftRequestCount = Util.GetLong(data, ["clgrc"], clanGiftRequestCount);
            clanFreehitCount = Util.GetLong(data, ["clfhc"], clanFreehitCount);
            profileCommentCount = Util.GetLong(data, ["cc"], profileCommentCount);
            clanRewardsCount = Util.GetLong(data, ["clrwc"], clanRewardsCount);
            tournamentRewardsCount = Util.GetLong(data, ["trnmrwc"], tournamentRewardsCount);
        }
    }

    /// <param name="count">New number; -1 adds one to the current number.</param>
    public void UpdateAtomicNotificationCount(long count) =>
        Count(() => atomic.notificationCount = count == -1 ? atomic.notificationCount + 1 : count);

    /// <summary>
    /// Stores the number as given; unlike in UpdateAtomicNotificationCount, -1 does not add one
    /// here or in the methods below.
    /// </summary>
    public void UpdateAtomicMobGiftCount(long count) => Count(() => atomic.mobGiftCount = count);
    public void UpdateAtomicDefenseCount(long count) => Count(() => atomic.defenseCount = count);
    public void UpdateAtomicMobRequestCount(long count) => Count(() => atomic.mobRequestCount = count);
    public void UpdateAtomicClanGiftRequestCount(long count) => Count(() => atomic.clanGiftRequestCount = count);
    public void UpdateAtomicProfileChatCount(long count) => Count(() => atomic.profileCommentCount = count);

    void Count(Action change)
    {
        // Must run before the event, so that listeners read the new number. The event follows even
        // if the number stayed the same.
        change();
        OnAtomicUpdate.Raise();
    }
}
