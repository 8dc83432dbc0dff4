namespace Game;

/// <summary>Turns what a preview shows when it is dragged, and comes near when it is tapped.</summary>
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

    /// <summary>What is under the pointer follows it: a degree for each unit.</summary>
    void Drag(Pointer pointer)
    {
        if (!dragEnabled) return;
        _last = -pointer.Moved.X;
        Scene?.SetCharacterRotationDelta(_last);
    }
}
