namespace Game;

/// <summary>Another one of its kind, for an interface that is fitted apart.</summary>
public sealed class AutoScaleScene : AutoScale
{
    public static new AutoScaleScene? instance => Single<AutoScaleScene>.It;

    protected override void OnCreate() => Single<AutoScaleScene>.It = this;
}
