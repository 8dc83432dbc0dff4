namespace Game;

/// <summary>A card with a boss or a city, which may still be locked.</summary>
public abstract class LockableCardCtrl : MapCardCtrl
{
    /// <summary>Replaces the button of a locked card, and shows the reason.</summary>
    [Part] public Label Locked;

    [Part] public Button ButtonAttack;

    public override void ShowSelected(bool isSelected)
    {
        if (Locked.Active) Node.Style = Styles.LockedCard;
        else base.ShowSelected(isSelected);
    }

    /// <param name="why">The reason, such as "LEVEL 33"; null if the card is not locked.</param>
    protected void Lock(string? why) => (Locked.Text, Locked.Active, ButtonAttack.Active) = (why ?? "", why is not null, why is null);
}
