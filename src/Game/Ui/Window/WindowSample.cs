namespace Game;

sealed class WindowSample : Sample<ClosableWindowCtrl>
{
    /// <summary>Beside the player's money there is room for a word.</summary>
    protected override void Fill(ClosableWindowCtrl made, bool isLong)
    {
        bool hasRoom = made is not RoomWindowCtrl { HasMoney: true };
        made.SetTitle(isLong && hasRoom ? "EVERYTHING THAT HAPPENED IN THE NEIGHBOURHOOD" : "NEIGHBOURHOOD");
    }
}
