namespace Game;

/// <summary>Lets the edges of the game fade into the dark web page around it.</summary>
public sealed class WebGlEdgeBlendCtrl : ClosableWindowCtrl;
