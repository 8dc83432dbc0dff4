using Catalogue;

namespace Game;

/// <summary>A card with a city, and the player's progress there or the reason why it is locked.</summary>
public sealed class MissionListWidgetMapViewItemCtrl : LockableCardCtrl
{
    [Part] public Image Picture;
    [Part] public PosterCtrl Poster;
    [Part] public Label Name, Note;
    [Part] public MasteryLineCtrl Mastery;

    /// <summary>The city on this card; null for samples.</summary>
    public Items.ItemConf? missionSetInfo { get; private set; }

    public void Show(CityVisit city)
    {
        missionSetInfo = city.City;
        Poster.Poster = city.Poster;
        (Name.Text, Note.Text) = (city.Name.ToUpperInvariant(), city.Words);
        Mastery.Show(city.Mastered, city.Progress);
        Lock(city.Locked);
        Mastery.Node.Active = city.Locked is null;
        Picture.Effect = city.Locked is null ? Effect.None : Effect.Grey;
    }

    protected override void OnCreate() =>
        ButtonAttack.Click += () => { if (missionSetInfo is { } city) MissionListWidgetMapViewCtrl.Go(city); };
}
