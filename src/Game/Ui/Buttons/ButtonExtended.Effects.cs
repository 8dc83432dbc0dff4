/*
 * Plays the sound of a click and shows its particle effect, which is created under the button on
 * first use, then hidden and reused. PlayParticle restarts a timer on Host that ends in
 * HideParticle; OnDisable stops it and hides the effect at once.
 */
namespace Game;

/// <summary>What is heard and seen of a click.</summary>
public partial class ButtonExtended
{
    const float EffectSeconds = 1;

    Box? _particleSource;
    Routine? _autodisableParticle;

    public void PlayAudio()
    {
        if (clickSound != "none") SoundController.instance.Play(clickSound, skipRealTimeCheck: true);
    }

    public void PlayParticle()
    {
        if (!Node.ActiveInTree || Templates.All.GetValueOrDefault("particles." + clickEffect) is not Template<Box> effect) return;
        if (!_particleSource.IsAlive())
        {
            _particleSource = effect.Create(Node);
            if (clickEffectSiblingIndex != -1) _particleSource.Index = clickEffectSiblingIndex;
        }
        _particleSource.Active = true;
        _particleSource.Get<Animator>()?.Trigger("play");
        // Otherwise the timer of a click 0.6 seconds ago would hide the restarted effect after 0.4
        // seconds.
        _autodisableParticle?.Stop();
        _autodisableParticle = Host.After(EffectSeconds, HideParticle);
    }

    protected override void OnDisable()
    {
        _autodisableParticle?.Stop();
        HideParticle();
    }

    void HideParticle()
    {
        if (_particleSource.IsAlive()) _particleSource.Active = false;
    }
}
