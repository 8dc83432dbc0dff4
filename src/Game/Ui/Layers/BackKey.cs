namespace Game;

/// <summary>Order in which components are offered the back key. Only the first one that takes the key is called.</summary>
public enum BackKeyPriority
{
    /// <summary>Reserved for the tutorial, which can let the key ask whether to leave the game. Not used at present.</summary>
    Tutorial,
    TutorialWindow,

    // Layers from top to bottom, so that the key closes the window in front
    SystemLayer,
    Reward,
    TutorialLayer,

    /// <summary>While a transition is shown, the key has no effect: the player can see neither the old scene nor the next one.</summary>
    Transition,
    PopupLayer,
    MetroWindow,
    WindowLayer,

    /// <summary>If the player is dragging an item, the key puts it back first.</summary>
    DraggedItem,
    SceneTopLayer,
    SceneLayer,

    /// <summary>The camera is following something. Windows that the player has opened meanwhile are closed first.</summary>
    CameraFollowing,

    FullScreen,
    AttackMode,
    VisitMode,
    ReplayMode,
    AssignWindow,
    RoadEditor,
    MissionUnits,
    MissionMode,
    BaseEditor,

    /// <summary>Used if no other component takes the key.</summary>
    Last,
    Never,
}

/// <summary>A component that can take the back key. It is found automatically while it is part of the running game.</summary>
public interface ITakesBackKey
{
    BackKeyPriority BackKeyTurn { get; }

    /// <summary>True if the component takes the key at the moment.</summary>
    bool TakesBackKey => true;

    void OnClickAndroidBack();
}

/// <summary>Passes the back key to the component whose turn comes first. The Enter key gives the suggested answer of a question.</summary>
public sealed class BackKey : Component
{
    protected override void OnUpdate()
    {
        if (App.Keys.WentUp(Key.Escape)) Press();
        if (App.Keys.WentUp(Key.Enter) && App.Root.All<MessageWindowCtrl>() is [.., var uppermost]) uppermost.OnClickSuggested();
    }

    public void Press()
    {
        ITakesBackKey? first = null;
        foreach (var one in App.Root.All<ITakesBackKey>())
            // if two have the same turn, the upper one is called
            if (one.BackKeyTurn < BackKeyPriority.Never && one.BackKeyTurn <= (first?.BackKeyTurn ?? BackKeyPriority.Never)
                && one.TakesBackKey)
                first = one;
        first?.OnClickAndroidBack();
    }
}
