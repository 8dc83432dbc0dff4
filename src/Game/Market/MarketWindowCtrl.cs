namespace Game;

/// <summary>Diamonds for money, and everything else for diamonds.</summary>
public sealed class MarketWindowCtrl : RoomWindowCtrl
{
    /// <summary>Units that the host needs beside the goods; with less he stays at home.</summary>
    const float HostRoom = 200;

    [Part] public ModelView Host;
    [Part] public Label CharacterNameLeft;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (AutoScale.instance is { } scale) scale.OnScreenSizeUpdate += MakeRoom;
        MakeRoom();
    }

    void MakeRoom()
    {
        var goods = TabsWidget!.Node;
        bool hasHost = App.Screen.Size.X - goods.Width > HostRoom;
        Host.Active = CharacterNameLeft.Active = hasHost;
        goods.Anchor = hasHost ? new(1, 0, 1, 1) : new(0.5f, 0, 0.5f, 1);
    }
}
