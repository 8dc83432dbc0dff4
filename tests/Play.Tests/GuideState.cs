namespace Play.Tests;

/// <summary>What the tutorial's pointer shows.</summary>
static class GuideState
{
    /// <summary>Control at which the pointer points.</summary>
    public static Box? Shown => TutorialWindowMessageItemCtrl.instance?.Target;

    public static bool IsAtQuestBook() => Shown is not null && Shown == GuideTargets.Tasks;

    public static bool IsInView()
    {
        var at = Shown!.ToWorld(new(Shown.Area.Center, 0));
        return MathF.Abs(at.X) < 640 && MathF.Abs(at.Y) < 360;
    }
}
