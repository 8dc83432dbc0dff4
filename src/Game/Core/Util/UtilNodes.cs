namespace Game;

/// <summary>What <see cref="Util"/> offers for nodes, components and delayed work.</summary>
public static class UtilNodes
{
    extension(Util)
    {
        /// <summary>There is none, or it has been destroyed.</summary>
        public static bool IsNull(IMortal? obj) => !obj.IsAlive();

        /// <summary>
        /// Runs the action after so many seconds of game time, unless the same key is used again before: of a burst only the
        /// last one runs. It is dropped when its target goes; without a target it belongs to the game itself.
        /// </summary>
        public static void LazyExec(string key, float time, Action? callback, Component? target = null) =>
            (target.OrNull() ?? Main.instance)?.After(time, callback ?? (static () => { }), key);

        /// <summary>Makes game time run faster or slower, in so many seconds of real time.</summary>
        public static Tween TweenTimeScale(Component host, float toScale, float duration) =>
            host.Tween(host.App.Clock.Scale, toScale, duration, scale => App.Current.Clock.Scale = scale).InRealTime();

        /// <summary>Every order is equally likely.</summary>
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
