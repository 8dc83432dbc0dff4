using Catalogue;

namespace Game;

/// <summary>One of the three stars of a raid, with the condition for it.</summary>
public sealed class AttackStarCtrl : Component<Box>
{
    bool? _isWon;

    [Part] public ImageItemCtrl Picture;
    [Part] public Image Glow;
    [Part] public Label Goal;

    public void Name(string goal) => (Goal.Text, Goal.Active) = (goal, goal != "");

    /// <summary>Stars that are won while the window is open are animated.</summary>
    public void Show(bool isWon)
    {
        if (isWon == _isWon) return;
        bool isNew = _isWon is false;
        _isWon = isWon;
        Picture.RawImage.Effect = isWon ? Effect.None : Effect.Grey;
        Picture.RawImage.Tint = isWon ? Color.White : Hue.Slate;
        Glow.Active = isWon;
        if (!isNew) return;
        UiSounds.Play("collect_star_gun_blast");
        Tween(1.9f, 1, 0.45f, size => Picture.Node.Scale = new(size, size, 1), Ease.BackOut);
    }

    protected override void OnCreate()
    {
        Picture.SetUrl($"{Items.instance.Media.Base}/emblem/star.png");
        Goal.Active = Glow.Active = false;
    }
}
