using Catalogue;

namespace Game;

public sealed partial class SI_IOHelper
{
    /// <summary>Raised when <see cref="IsOrdered"/> changes.</summary>
    public Signal OnOrderUpdate;

    /// <summary>True until the server has answered the last <see cref="Order"/>.</summary>
    public bool IsOrdered { get; private set; }

    /// <summary>
    /// Orders an upgrade, or finishes or cancels it. Does nothing until the server has answered, because a second click would repeat it.
    /// </summary>
    /// <param name="action">One of the codes in <see cref="HoodAction"/>.</param>
    /// <returns>False if nothing was sent. The callback is not called then.</returns>
    public bool Order(string action, Action<IOResponse>? callback = null)
    {
        if (IsOrdered || parent.stageHelper is { IsFinishing: true }) return false;
        SetOrdered(true);
        DoAction(new() { [HoodAction.Code] = action }, reply =>
        {
            SetOrdered(false);
            callback?.Invoke(reply);
        }, isInstantApi: true);
        return true;
    }

    void SetOrdered(bool isOrdered)
    {
        IsOrdered = isOrdered;
        OnOrderUpdate.Raise();
    }
}
