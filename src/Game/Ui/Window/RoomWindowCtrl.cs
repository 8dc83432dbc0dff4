namespace Game;

/// <summary>A full-screen window with a picture of a place behind its content.</summary>
public class RoomWindowCtrl : ClosableWindowCtrl
{
    [Part] public PosterCtrl Backdrop;

    /// <summary>Name of the poster that shows the place.</summary>
    public string Place = "boulevard";

    /// <summary>Shows the player's resources in their usual position. For windows in which something is bought or won.</summary>
    public bool HasMoney;

    protected override void OnCreate()
    {
        base.OnCreate();
        Backdrop.Poster = Place;
        if (HasMoney) Templates.Money.Create(Node).ShowCurrentPlayer();
    }
}
