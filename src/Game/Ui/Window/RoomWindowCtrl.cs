namespace Game;

/// <summary>A window that fills the screen with a place.</summary>
public class RoomWindowCtrl : ClosableWindowCtrl
{
    [Part] public PosterCtrl Backdrop;

    /// <summary>The large picture of the place.</summary>
    public string Place = "boulevard";

    /// <summary>Something is bought or won here: what the player has hangs where it always does.</summary>
    public bool HasMoney;

    protected override void OnCreate()
    {
        base.OnCreate();
        Backdrop.Poster = Place;
        if (HasMoney) Templates.Money.Create(Node).Follow();
    }
}
