namespace Server;

/// <summary>Things of one kind that a player can do in his hood, by the code that the game sends.</summary>
interface IActions
{
    void AddTo(Dictionary<string, Action<SceneAction>> actions);
}
