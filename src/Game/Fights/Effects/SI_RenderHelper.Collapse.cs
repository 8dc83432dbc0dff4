using Catalogue;

namespace Game;

/// <summary>Shows how a building collapses until only the ruin is left.</summary>
public sealed partial class SI_RenderHelper
{
    Look? _fall;

    /// <summary>Loads the pictures of the collapse and the ruin. Called when the building is badly damaged.</summary>
    public void PreloadCollapse()
    {
        if (_fall is not null || Ruin is not { } ruin) return;
        _fall = _parent.App.Scene.Ask(Fall);
        _parent.App.Scene.Ask(ruin);
    }

    /// <summary>
    /// Loads the pictures that are needed in a fight in advance. Units need theirs immediately; those of buildings and guns can wait.
    /// </summary>
    public void PreloadForFight()
    {
        _renderPrefab?.RequestFightPictures();
        if (Ruin is not { } ruin) return;
        var foreseen = _parent.App.Scene.Foreseen;
        if (CharacterPrefabs.IsGun(Whole)) foreseen.Enqueue($"{Whole}/aim");
        foreseen.Enqueue(Fall);
        foreseen.Enqueue(ruin);
    }

    /// <summary>Shows the building as a ruin, although it has already been restored, until the player has seen the damage.</summary>
    public void ShowAsRuin(bool isFallen)
    {
        if (GetSpriteSet(SceneItemState.Destroyed) is not [var ruin, ..]) return;
        SetCustomSpriteConfig(Body, isFallen ? Items.instance.GetItem(ruin.itemId) : null);
        UpdateSprite();
    }

    /// <summary>Loads only the pictures of a running unit, because the unit will flee.</summary>
    public void PreloadRunning() => _renderPrefab?.RequestPictures(SceneItemState.WalkRun);

    string Fall => $"{Whole}/fall";

    /// <summary>Name of the picture of the ruin; null for items that cannot collapse.</summary>
    string? Ruin =>
        _parent.walkHelper is null && GetSpriteSet(SceneItemState.Destroyed) is [var ruin, ..]
            && Items.instance.GetItem(ruin.itemId)?.spriteInfo is { } sheet
        ? SceneLooks.Of(sheet.urls[RenderDirection.A0]) : null;

    /// <param name="way">Direction of the shot on the ground.</param>
    public void Recoil(Vector3 way)
    {
        if (Thing is { } thing) Jolt.Of(thing).Kick(way);
    }

    /// <summary>Shows the collapse, unless its pictures are still missing.</summary>
    public void Collapse()
    {
        const float Crack = 0.06f;
        if (_fall is not { IsReady: true } fall || GetRenderPlane(Body) is not { } body) return;
        if (body.Node.Look is { IsReady: true }) GiveWay(body, fall);
        else _parent.After(Crack, () => GiveWay(body, fall)); // the picture of the ruin was unloaded, and is loaded again in the meantime
    }

    /// <summary>
    /// Lets a destroyed machine fall to the ground and blackens it. It remains visible until the end
    /// of the fight, and without soot it would look like a machine that is still working.
    /// </summary>
    public void BurnOut()
    {
        SetColor(new(0.34f, 0.31f, 0.33f));
        FallDown();
    }

    /// <summary>Shows the tilted storeys until the dust is thickest, which then hides the change to the ruin.</summary>
    void GiveWay(SI_RenderPlaneCtrl body, Look fall)
    {
        const float Seconds = 0.8f, Tremble = 0.07f;
        body.ShowInstead(fall, Seconds);
        _parent.Tween(0, Tremble, Seconds, way => body.Node.Sway = new(way, 0), Ease.Shake);
    }
}
