namespace Game;

/// <summary>A card for somebody or somewhere that the player may not have reached yet.</summary>
public abstract class LockableCardCtrl : MapCardCtrl
{
    /// <summary>Stands in the place of the button and says what is missing.</summary>
    [Part] public Label Locked;

    [Part] public Button ButtonAttack;

    public override void ShowSelected(bool isSelected)
    {
        if (Locked.Active) Node.Style = Styles.LockedCard;
        else base.ShowSelected(isSelected);
    }

    /// <param name="why">Such as "LEVEL 33"; null for what is open.</param>
    protected void Lock(string? why) => (Locked.Text, Locked.Active, ButtonAttack.Active) = (why ?? "", why is not null, why is null);
}
