namespace Game;

static partial class Stages
{
    /// <summary>The first hood that is somebody else's.</summary>
    public static IEnumerator<Wait> BossFight(Guide guide)
    {
        yield break;
    }

    public static IEnumerator<Wait> Raid(Guide guide)
    {
        yield break;
    }

    public static IEnumerator<Wait> Jobs(Guide guide)
    {
        yield break;
    }
}
