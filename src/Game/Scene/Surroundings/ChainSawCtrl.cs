using Models;

namespace Game;

/// <summary>A chainsaw on the beach that runs on its own. It idles, and speeds up from time to time.</summary>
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
        if (MachineStarted || power <= Started || SceneController.instance is { sceneMode.IsFight: true }) return;
        // outside the view, the player could not tell where the sound comes from
        if (CameraController.instance?.IsPointInCameraView(Node.WorldPosition) is not true) return;
        MachineStarted = true;
        SoundController.instance.PlaySceneSound("METAL_DROP", Node);
    }

    /// <summary>Returns the power from 0 to 1.</summary>
    static float PowerAt(float time)
    {
        const float Round = 14, Roar = 4;
        float into = time % Round - (Round - Roar);
        return into <= 0 ? Idle : Idle + (1 - Idle) * MathF.Sin(into / Roar * MathF.PI);
    }
}
