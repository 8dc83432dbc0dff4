namespace Game;

/// <summary>
/// Shows a preview scene in a window, and keeps the scene active while it is visible:
/// <c>&lt;ModelView&gt;&lt;TargetSceneTextureCtrl sceneName="CharacterTargetScene"/&gt;&lt;/ModelView&gt;</c>.
/// </summary>
public sealed class TargetSceneTextureCtrl : Component<ModelView>
{
    string? _activated;

    public string sceneName = "";

    /// <summary>Size of the picture in interface units; 0 to use the size given by the layout.</summary>
    public int renderTextureWidth, renderTextureHeight;

    /// <summary>Called by the window when it is in front again.</summary>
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
