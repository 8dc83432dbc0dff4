namespace Game;

/// <summary>Whatever hood, mission or fight is on the screen.</summary>
public sealed class SceneController : Component
{
    public static SceneController? instance => Single<SceneController>.It;

    public SceneModes sceneMode { get; set; }

    /// <summary>For reports: what the player does.</summary>
    public string GetCurrentScreen() => sceneMode.ToString();

    /// <summary>Shows the player's own hood.</summary>
    /// <param name="callback">Once it is shown.</param>
    public void LoadUserSceneForPlay(Action callback)
    {
        Node.Attach(new HomeCtrl(HoodKind.Newcomer));
        callback();
    }

    protected override void OnCreate() => Single<SceneController>.It = this;
}
