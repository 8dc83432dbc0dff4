namespace Server;

/// <summary>A group of actions in a player's hood, by the codes that clients send.</summary>
interface IActions
{
    void AddTo(Dictionary<string, Action<SceneAction>> actions);
}
