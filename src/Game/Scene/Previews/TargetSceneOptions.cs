/*
 * Both option types add no members; they differ only in type.
 */
namespace Game;

public class TargetSceneOptions : BaseComponentOptions;

public class Full3DTargetSceneOptions : TargetSceneOptions;
