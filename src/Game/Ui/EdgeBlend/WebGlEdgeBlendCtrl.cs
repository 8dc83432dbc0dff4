namespace Game;

/// <summary>Lets the game fade into a dark page round it.</summary>
public sealed class WebGlEdgeBlendCtrl : ClosableWindowCtrl;
