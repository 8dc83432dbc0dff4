/*
 * Tints an image by the state that SocketController reports: yellow while connecting, red when
 * disconnected, green when connected. The tint changes only with an event, so the image keeps its
 * template colour until the first one arrives.
 */
namespace Game;

/// <summary>Indicator light for the state of the live connection.</summary>
public sealed class LiveStatusWindowCtrl : ClosableWindowCtrl
{
    [Part] public Image SoketSatus;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        SocketController.instance.OnConnectionStatusUpdate += OnConnectionStatusUpdate;
    }

    /// <summary>
    /// Other states, such as "getting_host", keep the last colour.
    /// </summary>
    void OnConnectionStatusUpdate(string action) => SoketSatus.Tint = action switch
    {
        "connecting" => new(1, 0.92156863f, 0.015686275f),
        "disconnected" => new(1, 0, 0),
        "connected" => new(0, 1, 0),
        _ => SoketSatus.Tint,
    };
}
