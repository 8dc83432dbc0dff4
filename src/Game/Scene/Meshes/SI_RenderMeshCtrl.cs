using System.Collections.Concurrent;
using Catalogue;
using Models;

namespace Game;

/// <summary>
/// Shows its item as the mesh that the configuration names, one frame after the other. Without a speed it stands still, at the frame
/// that was set.
/// </summary>
public sealed class SI_RenderMeshCtrl : Component
{
    /// <summary>Seconds by which copies that are placed together are apart, at most.</summary>
    const float Apart = 0.9f;

    /// <summary>It has played as often as it was told to.</summary>
    public Signal<RenderMeshEvent> OnEvent;

    /// <summary>Made once for all who wear them, by the ids of their assets.</summary>
    static readonly ConcurrentDictionary<(int Shape, int Frames), string?> Looks = new();

    SceneItemBaseCtrl? _parent;
    SI_RenderMeshUpdater? _updater;
    Thing? _body;
    int _frame, _frameCount, _lastFrame = -1, _loopCount, _maxLoop = -1;
    double _playStartTime = -1;
    float _timeOffset;

    public Items.MeshDataConfig? meshDataConfig { get; private set; }

    public void SetParent(SceneItemBaseCtrl val) => _parent = val;

    public void SetAnimationInfo(Items.MeshDataConfig config) => meshDataConfig = config;

    /// <summary>Nothing is seen until all of it has come.</summary>
    public void LoadMeshDataAssets()
    {
        if (meshDataConfig is not { } config) return;
        MeshAnimationAssets.GetTexture(config.meshTextureUrl, texture =>
            MeshAnimationAssets.GetMeshDataAsset(config.meshDataUrl, frames =>
            {
                if (config.meshUVSourceUrl is null) Finish(config, texture, frames, frames);
                else MeshAnimationAssets.GetMeshDataAsset(config.meshUVSourceUrl, shape => Finish(config, texture, shape, frames), 1);
            }, config.rescaleFrames));
    }

    public void StartPlay(bool state)
    {
        if (!state) _playStartTime = -1;
        if (!state || _playStartTime >= 0 || _body is null) return;
        (_frame, _lastFrame, _playStartTime) = (0, -1, App.Clock.Time + _timeOffset - App.Dice.Between(0, Apart));
        InternalUpdate();
    }

    public void SetFrame(int val)
    {
        _frame = val;
        SetRenderFrame(val);
    }

    /// <param name="val">-1 for ever. After the first time through, each frame of the game counts as one more.</param>
    public void SetMaxLoop(int val) => _maxLoop = val;

    /// <param name="seconds">Later than now.</param>
    public void SetTimeOffset(float seconds)
    {
        _timeOffset = seconds;
        if (_playStartTime >= 0) _playStartTime = App.Clock.Time + seconds;
    }

    /// <summary>Which frame it is time for follows from the start, so nothing is lost while nobody looks.</summary>
    internal void InternalUpdate()
    {
        if (_playStartTime < 0 || meshDataConfig is not { } config) return;
        int frame = Math.Abs((int)(config.rescaleFrames * (App.Clock.Time - _playStartTime) * config.fps));
        if (_maxLoop >= 0 && frame >= _frameCount && ++_loopCount == _maxLoop)
        {
            _updater!.Enabled = false;
            OnEvent.Raise(RenderMeshEvent.OnMaxLoop);
            return;
        }
        SetRenderFrame(frame);
    }

    /// <summary>Beyond the last frame it begins anew.</summary>
    void SetRenderFrame(int frame)
    {
        if (_body.OrNull() is not { } body || _frameCount == 0) return;
        frame %= _frameCount;
        if (frame == _lastFrame) return;
        _lastFrame = frame;
        body.Phase = (frame + AnimatedModelMeshCtrl.Hair) / _frameCount;
    }

    void Finish(Items.MeshDataConfig config, byte[] texture, MeshDataAsset shape, MeshDataAsset frames)
    {
        if (IsGone || _parent is not { IsGone: false } item || config != meshDataConfig) return;
        if (Looks.GetOrAdd((shape.assetId, frames.assetId), _ => MakeLook(config, texture, shape, frames)) is not { } look) return;
        _body = item.renderHelper.Wear(look);
        (_frameCount, _lastFrame, _loopCount, _playStartTime) = (frames.meshData[0].vert.Length, -1, 0, -1);
        _updater ??= Node.Attach(new SI_RenderMeshUpdater(this));
        _updater.Enabled = config.canAnimate;
        if (config.canAnimate) StartPlay(true);
        else SetRenderFrame(_frame);
    }

    /// <returns>Its name; null when nobody could see it.</returns>
    static string? MakeLook(Items.MeshDataConfig config, byte[] texture, MeshDataAsset shape, MeshDataAsset frames)
    {
        try
        {
            var colors = Texture.Read(texture);
            var look = FileBody.Make([.. shape.meshData.Zip(frames.meshData, (mesh, moving) =>
            {
                TriangleMesh first = new(Scaled(mesh.vert.FirstOrDefault() ?? [], config), mesh.triangles ?? [], mesh.uv);
                Vector3[][] all = [.. moving.vert.Select(points => Scaled(points, config))];
                return new MovingMesh(first.Checked(), all, Math.Max(1, config.fps), colors);
            })], isEven: false);
            Kinds.Add(look);
            return look.Name;
        }
        catch (InvalidDataException fault)
        {
            Util.LogError($"{config.meshDataUrl}: {fault.Message}");
            return null;
        }
    }

    static Vector3[] Scaled(Vector3[] points, Items.MeshDataConfig config) => Array.ConvertAll(points, point => point * config.scale);
}

public enum RenderMeshEvent { OnMaxLoop }

/// <summary>Runs only while its mesh plays, and after whoever else moves the body.</summary>
public sealed class SI_RenderMeshUpdater(SI_RenderMeshCtrl master) : Component
{
    protected override void OnLateUpdate() => master.InternalUpdate();
}
