using Models;

namespace Game;

/// <summary>Runs by itself on the beach: it idles, and now and then it roars up.</summary>
public sealed class ChainSawCtrl : Component<Thing>
{
    const float ScrollSpeed = 0.5f, Idle = 0.1f, Started = 0.4f;

    float _time, _way;

    public bool MachineStarted { get; private set; }

    protected override void OnUpdate()
    {
        _time += App.Clock.Delta;
        float power = PowerAt(_time);
        _way += App.Clock.Delta * ScrollSpeed * power;
        Node.Phase = _way * Coast.ChainTeeth % 1;
        if (MachineStarted || power <= Started) return;
        MachineStarted = true;
        SoundController.instance.PlaySceneSound("METAL_DROP", Node);
    }

    /// <summary>From 0 to 1.</summary>
    static float PowerAt(float time)
    {
        const float Round = 14, Roar = 4;
        float into = time % Round - (Round - Roar);
        return into <= 0 ? Idle : Idle + (1 - Idle) * MathF.Sin(into / Roar * MathF.PI);
    }
}
