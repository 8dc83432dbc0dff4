namespace Game;

/// <summary>A city with jobs, as it lies there: how well the player knows it, or why he cannot go there.</summary>
public sealed class MissionListWidgetMapViewItemCtrl : LockableCardCtrl
{
    [Part] public Image Picture;
    [Part] public PosterCtrl Poster;
    [Part] public Label Name, Note;
    [Part] public MasteryLineCtrl Mastery;

    public void Show(CityVisit city)
    {
        Poster.Poster = city.Poster;
        (Name.Text, Note.Text) = (city.Name.ToUpperInvariant(), city.Words);
        Mastery.Show(city.Mastered, city.Progress);
        Lock(city.Locked);
        Mastery.Node.Active = city.Locked is null;
        Picture.Effect = city.Locked is null ? Effect.None : Effect.Grey;
    }
}
