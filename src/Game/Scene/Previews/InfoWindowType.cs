namespace Game;

/// <summary>What a window shows a preview for. It decides from where the model is seen.</summary>
public enum InfoWindowType { Introduction, UpgradeComplete, ResearchComplete, AttackResult, BossProfile, Generic }
