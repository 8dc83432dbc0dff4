namespace Game;

/// <summary>Separate instance for an interface that is scaled independently.</summary>
public sealed class AutoScaleScene : AutoScale
{
    public static new AutoScaleScene? instance => Single<AutoScaleScene>.It;

    protected override void OnCreate() => Single<AutoScaleScene>.It = this;
}
