namespace Catalogue;

/// <summary>Direction in which a scene item faces, in steps of 45 degrees.</summary>
public enum RenderDirection
{
    A0,
    A45,
    A90,
    A135,
    A180,
    A225,
    A270,
    A315,
}
