namespace Game;

sealed class WindowSample : Sample<ClosableWindowCtrl>
{
    /// <summary>Windows that show the player's resources only have space for a short title.</summary>
    protected override void Fill(ClosableWindowCtrl made, bool isLong)
    {
        bool hasRoom = made is not RoomWindowCtrl { HasMoney: true };
        made.SetTitle(isLong && hasRoom ? "EVERYTHING THAT HAPPENED IN THE NEIGHBOURHOOD" : "NEIGHBOURHOOD");
    }
}
