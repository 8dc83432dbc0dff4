using System.Collections.Concurrent;
using Catalogue;
using Models;

namespace Game;

/// <summary>
/// Shows an item as the mesh given in its configuration, and plays its
/// animation. Without a speed, the mesh stays at the frame that was set.
/// </summary>
public sealed class SI_RenderMeshCtrl : Component
{
    /// <summary>Maximum random time difference in seconds between several copies, so that they don't move in step.</summary>
    const float MaxStartOffset = 0.9f;

    /// <summary>Raised when the animation has been repeated as often as requested.</summary>
    public Signal<RenderMeshEvent> OnEvent;

    /// <summary>Names of the looks created so far, by the IDs of their assets. Null for an invalid mesh.</summary>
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

    /// <summary>Loads the mesh, its texture and its animation. Nothing is shown until all of them are available.</summary>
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
        (_frame, _lastFrame, _playStartTime) = (0, -1, App.Clock.Time + _timeOffset - App.Dice.Between(0, MaxStartOffset));
        InternalUpdate();
    }

    public void SetFrame(int val)
    {
        _frame = val;
        SetRenderFrame(val);
    }

    /// <param name="val">Maximum number of repetitions; -1 for no limit. After the
    /// first repetition, each frame of the game counts as another one.</param>
    public void SetMaxLoop(int val) => _maxLoop = val;

    /// <param name="seconds">Delay in seconds before the animation starts.</param>
    public void SetTimeOffset(float seconds)
    {
        _timeOffset = seconds;
        if (_playStartTime >= 0) _playStartTime = App.Clock.Time + seconds;
    }

    /// <summary>
    /// Shows the frame for the current time. It is calculated from the start
    /// time, so that the animation continues while the item is not visible.
    /// </summary>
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

    /// <summary>Shows a frame. Numbers after the last frame start again from the first one.</summary>
    void SetRenderFrame(int frame)
    {
        if (_body.OrNull() is not { } body || _frameCount == 0) return;
        frame %= _frameCount;
        if (frame == _lastFrame) return;
        _lastFrame = frame;
        body.Phase = (frame + AnimatedModelMeshCtrl.PhaseTolerance) / _frameCount;
    }

    void Finish(Items.MeshDataConfig config, byte[] texture, MeshDataAsset shape, MeshDataAsset frames)
    {
        if (IsGone || _parent is not { IsGone: false } item || config != meshDataConfig) return;
        if (Looks.GetOrAdd((shape.assetId, frames.assetId), _ => MakeLook(config, texture, shape, frames)) is not { } look) return;
        _body = item.renderHelper.SetModel(look);
        (_frameCount, _lastFrame, _loopCount, _playStartTime) = (frames.meshData[0].vert.Length, -1, 0, -1);
        _updater ??= Node.Attach(new SI_RenderMeshUpdater(this));
        _updater.Enabled = config.canAnimate;
        if (config.canAnimate) StartPlay(true);
        else SetRenderFrame(_frame);
    }

    /// <summary>Creates the look of a mesh.</summary>
    /// <returns>Name of the look; null for an invalid mesh.</returns>
    static string? MakeLook(Items.MeshDataConfig config, byte[] texture, MeshDataAsset shape, MeshDataAsset frames)
    {
        try
        {
            var colors = Texture.Read(texture);
            var look = FileModel.Make([.. shape.meshData.Zip(frames.meshData, (mesh, moving) =>
            {
                TriangleMesh first = new(Scaled(mesh.vert.FirstOrDefault() ?? [], config), mesh.triangles ?? [], mesh.uv);
                Vector3[][] all = [.. moving.vert.Select(points => Scaled(points, config))];
                return new AnimatedMesh(first.Validated(), all, Math.Max(1, config.fps), colors);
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

/// <summary>Updates the mesh after all other components that change the item's body. Only active while the animation is playing.</summary>
public sealed class SI_RenderMeshUpdater(SI_RenderMeshCtrl master) : Component
{
    protected override void OnLateUpdate() => master.InternalUpdate();
}
