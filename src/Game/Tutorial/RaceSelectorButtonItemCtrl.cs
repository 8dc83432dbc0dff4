using Catalogue;

namespace Game;

/// <summary>Card of a talent, with a picture and a list of its advantages.</summary>
public sealed class RaceSelectorButtonItemCtrl : DataListItemCtrl
{
    [Part] public Image Picture;
    [Part] public Label RaceName, Description;

    /// <summary>List with one line for each activity that becomes faster or slower.</summary>
    [Part] public Box Talents;

    /// <summary>Shown if this is the player's current talent.</summary>
    [Part] public Box Chosen;

    Items.ItemConf? _race;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOptions<DataListItemOptions>()?.item is not Items.ItemConf race) return;
        _race = race;
        Chosen.Active = race.name == User.instance.info.race;
        Picture.Sprite = R.data.spriteCollection_Race_Avatars.GetSprite("race_" + race.name);
        RaceName.Text = race.locale.name.ToUpperInvariant();
        Description.Text = race.locale.description;
        Talents.DestroyChildren();
        foreach (string talent in Describe(race)) Talents.Add(new Label { Style = Styles.Gain, Text = talent, Wraps = false });
    }

    public void OnClickButton()
    {
        if (_race is not null) Up<RaceSelectorPanelCtrl>()?.Choose(_race);
    }

    static IEnumerable<string> Describe(Items.ItemConf race)
    {
        var (items, talent) = (Items.instance, race.playerRaceInfo!);
        foreach (var (property, seconds) in new[] { (items.cashPropertyConf, talent.timerModifierCash),
            (items.productPropertyConf, talent.timerModifierProduct), (items.staminaPropertyConf, talent.timerModifierStamina) })
            if (seconds != 0 && property?.regainPropertyInfo is { regainInterval: > 0 } regain)
                yield return Faster(property.locale.name, (float)seconds / regain.regainInterval);
        if (talent.timerModifierPercentBuild != 0) yield return Faster("Building", talent.timerModifierPercentBuild);
        if (talent.timerModifierPercentTrain != 0) yield return Faster("Training", talent.timerModifierPercentTrain);
    }

    /// <param name="part">Fraction of the time that is added, or saved if negative.</param>
    static string Faster(string what, float part) => $"{what} {MathF.Round(MathF.Abs(part) * 100)}% {(part < 0 ? "faster" : "slower")}";
}
