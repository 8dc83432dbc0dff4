namespace Game;

static partial class Stages
{
    public static IEnumerator<Wait> Jobs(StageGuide guide)
    {
        yield break;
    }
}
