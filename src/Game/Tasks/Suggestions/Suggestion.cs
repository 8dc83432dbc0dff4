using Catalogue;

namespace Game;

public enum NextStep { Build, Upgrade, Research }

/// <summary>Something that the player could do next in his hood.</summary>
/// <param name="Item">At the level that is built or reached; what is taught, at its next level.</param>
/// <param name="House">That would grow, or in which it is taught; null for something new.</param>
public sealed record Suggestion(NextStep Step, Items.ItemConf Item, SceneItemBaseCtrl? House = null);

public sealed partial class User
{
    /// <summary>Looks for what the player could do next. It takes a while, and no frame feels it.</summary>
    /// <param name="maxTaskCount">Of what the story asks for, and of whatever else can be built, improved and taught.</param>
    /// <param name="callback">Called once.</param>
    public static Routine GetUserTasks(int maxTaskCount, Action<IReadOnlyList<Suggestion>> callback) =>
        Main.instance!.Run(new SuggestionSearch(maxTaskCount).Run(callback));
}
