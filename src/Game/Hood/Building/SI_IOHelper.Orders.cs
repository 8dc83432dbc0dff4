using Catalogue;

namespace Game;

public sealed partial class SI_IOHelper
{
    /// <summary>Raised when <see cref="IsOrdered"/> changes.</summary>
    public Signal OnOrderUpdate;

    /// <summary>True until the server has answered the last order.</summary>
    public bool IsOrdered { get; private set; }

    /// <summary>
    /// Sends an action that the player pays for, or that ends one. Does nothing until the server has answered the previous order,
    /// because a second click would repeat it, even if the player has closed the window and opened it again.
    /// </summary>
    /// <param name="actionParams">Parameters of the action. The object is modified.</param>
    /// <returns>False if nothing was sent. The callback is not called then.</returns>
    public bool Order(Json actionParams, Action<IOResponse>? callback = null)
    {
        if (IsOrdered || parent.stageHelper is { IsFinishing: true }) return false;
        SetOrdered(true);
        DoAction(actionParams, reply =>
        {
            SetOrdered(false);
            callback?.Invoke(reply);
        }, isInstantApi: true);
        return true;
    }

    /// <inheritdoc cref="Order(Json, Action{IOResponse}?)"/>
    /// <param name="action">One of the codes in <see cref="HoodAction"/>.</param>
    public bool Order(string action, Action<IOResponse>? callback = null) =>
        Order(new Json { [HoodAction.Code] = action }, callback);

    void SetOrdered(bool isOrdered)
    {
        IsOrdered = isOrdered;
        OnOrderUpdate.Raise();
    }
}
