namespace Game;

/// <summary>What is said between two actions.</summary>
public sealed partial class Welcome
{
    static void Greet(Actor actor) => Scene.uiHelper.Say(actor.Node, $"<color=#1E9E4A>{DialoguePage.Of("BUBBLE_HEY").Words}</color>");
}
