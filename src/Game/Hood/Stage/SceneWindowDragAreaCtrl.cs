namespace Game;

/// <summary>Turns the model when the player drags it, and zooms in on a click.</summary>
public sealed class SceneWindowDragAreaCtrl : Component<ModelView>
{
    float _last;

    public bool dragEnabled = true;

    CharactersTargetSceneCtrl? Scene => Node.Diorama.Get<CharactersTargetSceneCtrl>();

    protected override void OnCreate()
    {
        Node.DragStart += _ => Scene?.SmoothRotate(false, 0);
        Node.Drag += Drag;
        Node.DragEnd += pointer => { if (dragEnabled && !pointer.IsResting) Scene?.SmoothRotate(true, _last); };
        Node.Click += () => Scene?.OnClickPreviewThumb();
    }

    /// <summary>Turns the model by one degree per interface unit.</summary>
    void Drag(Pointer pointer)
    {
        if (!dragEnabled) return;
        _last = -pointer.Moved.X;
        Scene?.SetCharacterRotationDelta(_last);
    }
}
