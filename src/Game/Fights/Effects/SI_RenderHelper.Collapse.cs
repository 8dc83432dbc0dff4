using Catalogue;

namespace Game;

/// <summary>A house that gives way: its storeys tip over and tremble, and when the dust settles there is the ruin.</summary>
public sealed partial class SI_RenderHelper
{
    Look? _fall;

    /// <summary>It will not stand for long: the pictures of its end are fetched.</summary>
    public void ExpectCollapse()
    {
        if (_fall is not null || Ruin is not { } ruin) return;
        _fall = _parent.App.Scene.Ask(Fall);
        _parent.App.Scene.Ask(ruin);
    }

    /// <summary>
    /// Nobody may wait for pictures of what happens in a fight. Those who fight need theirs at once; a house or a gun has a while.
    /// </summary>
    public void ExpectFight()
    {
        _renderPrefab?.ExpectFight();
        if (Ruin is not { } ruin) return;
        var foreseen = _parent.App.Scene.Foreseen;
        if (CharacterPrefabs.IsGun(Whole)) foreseen.Enqueue($"{Whole}/aim");
        foreseen.Enqueue(Fall);
        foreseen.Enqueue(ruin);
    }

    /// <summary>It stands already, and is seen as it was left until the player has had a good look.</summary>
    public void LieInRuins(bool isFallen)
    {
        if (GetSpriteSet(SceneItemState.Destroyed) is not [var ruin, ..]) return;
        SetCustomSpriteConfig(Body, isFallen ? Items.instance.GetItem(ruin.itemId) : null);
        UpdateSprite();
    }

    /// <summary>He will only run away.</summary>
    public void ExpectFlight() => _renderPrefab?.Expect(SceneItemState.WalkRun);

    string Fall => $"{Whole}/fall";

    /// <summary>Null for what cannot fall down.</summary>
    string? Ruin =>
        _parent.walkHelper is null && GetSpriteSet(SceneItemState.Destroyed) is [var ruin, ..]
            && Items.instance.GetItem(ruin.itemId)?.spriteInfo is { } sheet
        ? SceneLooks.Of(sheet.urls[RenderDirection.A0]) : null;

    /// <param name="way">Of the shot, on the ground.</param>
    public void Recoil(Vector3 way)
    {
        if (Thing is { } thing) Jolt.Of(thing).Kick(way);
    }

    /// <summary>What is not there by now would come too late.</summary>
    public void Collapse()
    {
        const float Crack = 0.06f;
        if (_fall is not { IsReady: true } fall || GetRenderPlane(Body) is not { } body) return;
        if (body.Node.Look is { IsReady: true }) GiveWay(body, fall);
        else _parent.After(Crack, () => GiveWay(body, fall)); // the ruin had to make room: by then it has been asked for again
    }

    void GiveWay(SI_RenderPlaneCtrl body, Look fall)
    {
        const float Seconds = 1.5f, Tremble = 0.07f;
        body.ShowInstead(fall, Seconds);
        _parent.Tween(0, Tremble, Seconds, way => body.Node.Sway = new(way, 0), Ease.Shake);
    }
}
