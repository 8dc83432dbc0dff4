namespace Game;

/// <summary>
/// Lets a picture in a window show a preview scene, and keeps that scene active meanwhile:
/// <c>&lt;ModelView&gt;&lt;TargetSceneTextureCtrl sceneName="CharacterTargetScene"/&gt;&lt;/ModelView&gt;</c>.
/// </summary>
public sealed class TargetSceneTextureCtrl : Component<ModelView>
{
    string? _activated;

    public string sceneName = "";

    /// <summary>In units of the interface: the picture gets as many pixels as it takes on the screen. 0 leaves it to the layout.</summary>
    public int renderTextureWidth, renderTextureHeight;

    /// <summary>For the window to call when it has come to the front again.</summary>
    public void OnFocus() => Resize();

    protected override void OnEnable()
    {
        Resize();
        if (_activated is not null) return;
        TargetSceneManager.instance.ActivateScene(_activated = sceneName, enabled: true);
    }

    protected override void OnDisable()
    {
        if (_activated is { } name) TargetSceneManager.instance.ActivateScene(name, enabled: false);
        _activated = null;
    }

    void Resize()
    {
        if (renderTextureWidth > 0) Node.Width = renderTextureWidth;
        if (renderTextureHeight > 0) Node.Height = renderTextureHeight;
        if (TargetSceneManager.instance.CreateGetTargetScene(sceneName) is { } scene) Node.Diorama = scene.Node;
    }
}
