namespace Game;

/// <summary>Purpose of a window with a preview. Determines the camera angle.</summary>
public enum InfoWindowType { Introduction, UpgradeComplete, ResearchComplete, AttackResult, BossProfile, Generic }
