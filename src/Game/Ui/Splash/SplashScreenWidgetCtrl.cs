namespace Game;

/// <summary>
/// The neon sign and the two characters on the splash screen. When the
/// player has to sign in, the sign disappears and the characters move aside.
/// </summary>
public sealed class SplashScreenWidgetCtrl : WidgetItemCtrl
{
    const float MoveSeconds = 0.5f;

    [Part] public Box AppLogo, HoodlumCharacterRect, BabeCharacterRect;

    public void SwitchToLoginMode() => Move(new(-284, -48), new(-112, -44), 0);

    public void SwitchToSplashMode() => Move(new(-64, 3), new(108, 7), 1);

    protected override void OnCreate()
    {
        (HoodlumCharacterRect.Offset, BabeCharacterRect.Offset) = (new(-64, 3), new(108, 7));
        Breathe(HoodlumCharacterRect, 1.7f);
        Breathe(BabeCharacterRect, 1.45f);
    }

    static void Breathe(Box person, float seconds)
    {
        person.Pivot = new(0.5f, 0);
        person.Tween(1, 1.012f, seconds, height => person.Scale = new(1, height, 1),
            Ease.SineInOut).Repeat(int.MaxValue, back: true).InRealTime();
    }

    void Move(Vector2 hoodlum, Vector2 babe, float sign)
    {
        var (fromHoodlum, fromBabe, fromSign) = (HoodlumCharacterRect.Offset, BabeCharacterRect.Offset, AppLogo.Alpha);
        Tween(0, 1, MoveSeconds, part =>
        {
            HoodlumCharacterRect.Offset = Vector2.Lerp(fromHoodlum, hoodlum, part);
            BabeCharacterRect.Offset = Vector2.Lerp(fromBabe, babe, part);
            AppLogo.Alpha = fromSign + (sign - fromSign) * part;
        }, Ease.CubicInOut).InRealTime();
    }
}
