/*
 * Plays the dealer's clips by trigger name, and runs routines that blink from the start on and
 * move the lips while a sentence is spoken. The routines and the public gestures all end in
 * SetTigger, so they share one node for their clips. OnCreate publishes the component as the
 * instance that other code reaches.
 */
namespace Game;

/// <summary>A card dealer who talks to the players around the table.</summary>
public sealed class DealerCharacterCtrl : Component<Engine.Model>
{
    /// <summary>Angle between two seats in degrees.</summary>
    const float Seat = 24;

    static readonly Dictionary<char, string> _letterAnimationMap = Map(("aeijy", "lip_aei"),
        ("bfmpv", "lip_bmp"), ("cdghklnqrstxz", "lip_cdn"), ("ouw", "lip_ouw"));

    public static DealerCharacterCtrl? instance => Single<DealerCharacterCtrl>.It;

    public void IdleAll()
    {
        Turn(0);
        SetTigger("idle_expression");
        SetTigger("idle_hand");
    }

    /// <summary>Turns the dealer to a seat; 0 is the seat in the middle.</summary>
    public void Turn(int seatIndex) => Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, seatIndex * Seat * MathF.PI / 180);

    public void Clap() => SetTigger("clap");

    public void Distribute() => SetTigger("distribute");

    public void SetTigger(string triggerName)
    {
        // Other names are used as clip names directly, such as "clap" or "lip_ouw". Only the idle
        // clip repeats.
        string clip = triggerName switch { "idle_expression" or "idle_hand" => "idle", "distribute" => "attack", _ => triggerName };
        Node.Play(clip, clip == "idle" ? 2.6f : clip == "blink" ? 0.22f : 1, repeats: clip == "idle");
    }

    public void BlinkLoop() => Run(Blink());

    /// <summary>Plays a sound clip and moves the lips according to the letters of the sentence.</summary>
    public void Talk(string sentence, string clipName)
    {
        if (sentence == "") return;
        Run(Speak(sentence, R.data.sounds.GetClip(clipName)?.Seconds ?? 0));
        SoundController.instance.Play(clipName);
    }

    protected override void OnCreate() => Single<DealerCharacterCtrl>.It = this;

    protected override void OnStart() => BlinkLoop();

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            SetTigger("blink");
            yield return Wait.Seconds(App.Dice.Between(500, 5000) / 1000f);
        }
    }

    IEnumerator<Wait> Speak(string sentence, float seconds)
    {
        foreach (char letter in sentence)
        {
            // The map has lowercase letters only. Capitals, spaces and punctuation start no new
            // clip but still take their share of the time.
            if (_letterAnimationMap.TryGetValue(letter, out string? lips)) SetTigger(lips);
            // Spreads the characters evenly over the sound: 20 characters in 3 seconds get 0.15
            // seconds each. Talk returns early for an empty sentence, so the length is not 0 here.
            yield return Wait.Beat(seconds / sentence.Length);
        }
        yield return Wait.Seconds(0.1f);
        SetTigger("idle_expression");
    }

    /// <summary>
    /// Makes one entry per letter. A letter in two groups would make ToDictionary throw.
    /// </summary>
    static Dictionary<char, string> Map(params (string Letters, string Lips)[] groups) =>
        groups.SelectMany(static group => group.Letters.Select(letter => (letter, group.Lips)))
            .ToDictionary(static it => it.letter, static it => it.Lips);
}
