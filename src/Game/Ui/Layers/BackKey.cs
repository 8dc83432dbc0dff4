namespace Game;

/// <summary>
/// Who is asked first when the back key is pressed. The first one that takes it is the only one that hears of it.
/// </summary>
public enum BackKeyTurn
{
    /// <summary>While it is active, the key always leads to the question whether to leave the game.</summary>
    Tutorial,
    TutorialWindow,

    // The layers from the uppermost to the lowest, so that the key closes what lies in front
    SystemLayer,
    Reward,
    TutorialLayer,

    /// <summary>What is covered by the doors can't be meant, nor what is still behind them.</summary>
    SceneOnItsWay,
    PopupLayer,
    MetroWindow,
    WindowLayer,

    /// <summary>What the player carries, he puts back first.</summary>
    Carrying,
    SceneTopLayer,
    SceneLayer,

    /// <summary>The view goes along with something. What the player has opened meanwhile goes first.</summary>
    Ride,

    FullScreen,
    AttackMode,
    VisitMode,
    ReplayMode,
    AssignWindow,
    RoadEditor,
    MissionUnits,
    MissionMode,
    BaseEditor,

    /// <summary>Nobody else wanted it.</summary>
    Last,
    Never,
}

/// <summary>A component of the running game that the back key may be meant for. It needs no further registration.</summary>
public interface ITakesBackKey
{
    BackKeyTurn BackKeyTurn { get; }

    /// <summary>Whether it wants the key at the moment.</summary>
    bool TakesBackKey => true;

    void OnClickAndroidBack();
}

/// <summary>Hears the back key and hands it to the one whose turn it is. Enter gives the answer that a question suggests.</summary>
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
            // of two alike, the upper one
            if (one.BackKeyTurn < BackKeyTurn.Never && one.BackKeyTurn <= (first?.BackKeyTurn ?? BackKeyTurn.Never) && one.TakesBackKey)
                first = one;
        first?.OnClickAndroidBack();
    }
}
