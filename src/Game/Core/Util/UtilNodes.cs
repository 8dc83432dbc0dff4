namespace Game;

/// <summary>Members of <see cref="Util"/> for nodes, components and delayed calls.</summary>
public static class UtilNodes
{
    extension(Util)
    {
        /// <summary>Returns true if the object is null or has been destroyed.</summary>
        public static bool IsNull(IDestroyable? obj) => !obj.IsAlive();

        /// <summary>
        /// Calls an action after a delay in seconds of game time. Another call with the same key replaces
        /// the pending one, so that only the last of several quick calls has an effect. The action is
        /// dropped when its target is destroyed; without a target, it belongs to the game itself.
        /// </summary>
        public static void LazyExec(string key, float time, Action? callback, Component? target = null) =>
            (target.OrNull() ?? Main.instance)?.After(time, callback ?? (static () => { }), key);

        /// <summary>Changes the speed of game time gradually. The duration is in seconds of real time.</summary>
        public static Tween TweenTimeScale(Component host, float toScale, float duration) =>
            host.Tween(host.App.Clock.Scale, toScale, duration, scale => App.Current.Clock.Scale = scale).InRealTime();

        /// <summary>Brings the list into a random order.</summary>
        public static void Shuffle<T>(IList<T> list)
        {
            for (int n = list.Count; n > 1; n--)
            {
                int k = App.Current.Dice.Below(n);
                (list[k], list[n - 1]) = (list[n - 1], list[k]);
            }
        }
    }
}
