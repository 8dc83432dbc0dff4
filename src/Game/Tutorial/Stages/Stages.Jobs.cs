namespace Game;

static partial class Stages
{
    public static IEnumerator<Wait> Jobs(Guide guide)
    {
        yield break;
    }
}
