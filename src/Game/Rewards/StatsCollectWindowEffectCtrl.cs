using Catalogue;

namespace Game;

public sealed class StatsCollectWindowEffectOptions : WidgetItemOptions
{
    public const string UsualSound = "daily_bonus_collect";

    public string title = "", message = "";

    /// <summary>Address or sprite of the large picture.</summary>
    public string? iconUrl;
    public Sprite? iconSprite;

    /// <summary>Rewards that are shown one after the other. If null, all of them are shown at once.</summary>
    public Json? rewards;

    /// <summary>Name of the sound that is played for each reward.</summary>
    public string sound = UsualSound;
}

/// <summary>Shows a reward in the middle of the screen, with confetti and sounds.</summary>
public sealed class StatsCollectWindowEffectCtrl : WidgetItemCtrl, IWindowAnimationEvents
{
    /// <summary>Number of seconds for which each reward is shown, and delay before its number changes.</summary>
    const float RewardSeconds = 2, Count = 0.5f;

    [Part] public Animator animator, EffectAnimator;
    [Part] public Label Title, Message;
    [Part] public ImageItemCtrl Icon;
    [Part] public Image IconSprite;
    [Part] public Confetti Confetti;

    StatsCollectWindowCtrl? _parent;

    public void SetParent(StatsCollectWindowCtrl parent) => _parent = parent;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not StatsCollectWindowEffectOptions own) return;
        (Title.Text, Message.Text) = (own.title, own.message);
        Icon.SetUrl(own.iconUrl);
        IconSprite.Sprite = own.iconSprite;
        Run(own.rewards is { } rewards ? PlayEach(rewards) : Play());
        animator.Trigger("show");
    }

    /// <summary>Called by the opening animation when the panel appears.</summary>
    public void OnPanelPopUp() => SoundController.instance.PlayWindowOpened(UiSounds.Open);

    public void OnFinishShowAnimation()
    {
        if (GetOptions<StatsCollectWindowEffectOptions>() is { rewards: not null }) return; // the rewards are still being shown one by one
        _parent?._ShowStatFlyEffect();
        animator.Trigger("hide");
    }

    public void OnFinishHideAnimation() => Close();

    IEnumerator<Wait> Play()
    {
        Celebrate();
        yield return Wait.Seconds(2 * RewardSeconds);
        Close();
    }

    IEnumerator<Wait> PlayEach(Json rewards)
    {
        foreach (string key in rewards.Keys)
        {
            long amount = Util.GetLong(rewards, [key]);
            yield return Wait.Seconds(Count);
            string? icon = key switch
            {
                Stat.Cash => "cash", Stat.Product => "icon_product", Stat.Stamina => "icon_stamina", Stat.SpecialCash => "gem", _ => null,
            };
            if (icon is not null) IconSprite.Sprite = Confetti.Prize = R.data.spriteCollection_Icons.GetSprite(icon);
            Message.Text = amount < 1 ? ""
                : $"<b>{(key == Stat.Cash ? "$" : "")}{Texts.Number(amount)}</b> {Items.instance.GetPropertyName(key, isMultiName: false)}";
            _parent?.UpdateStatsPanel(key, amount, showLast: false);
            yield return Wait.Seconds(Count);
            Celebrate();
            yield return Wait.Seconds(RewardSeconds);
        }
        Close();
    }

    void Celebrate()
    {
        EffectAnimator.Trigger("Show");
        Confetti.Play();
        if (GetOptions<StatsCollectWindowEffectOptions>() is { } own) SoundController.instance.Play(own.sound);
    }
}
