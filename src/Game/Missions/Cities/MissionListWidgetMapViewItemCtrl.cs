using Catalogue;

namespace Game;

/// <summary>A city with jobs, as it lies there: how well the player knows it, or why he cannot go there.</summary>
public sealed class MissionListWidgetMapViewItemCtrl : LockableCardCtrl
{
    [Part] public Image Picture;
    [Part] public PosterCtrl Poster;
    [Part] public Label Name, Note;
    [Part] public MasteryLineCtrl Mastery;

    /// <summary>Which one it is. Null for a made-up one.</summary>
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
