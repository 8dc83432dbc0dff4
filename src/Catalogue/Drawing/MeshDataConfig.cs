using System.Numerics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>An animated mesh that is loaded from a file.</summary>
    public sealed class MeshDataConfig
    {
        internal MeshDataConfig(Section fields, Items items)
        {
            fps = fields.Int("fps");
            rescaleFrames = fields.Part("rsf", 100, 100);
            renderQueue = fields.Int("rnq", 3000);
            atlasName = fields.Text("atl", "root");
            isTransparent = fields.Flag("tr");
            meshTextureUrl = items.Media.Of(fields.Fields, "tx");
            meshDataUrl = File(fields);

            var source = items.Find(fields, "muvs")?.Section("C");
            meshUVSourceUrl = source is { } other ? File(other) : null;
            scale = new Vector3((source ?? fields).Part("sc", 100, 100));

            string? File(Section of) => of.Fields?["md"]?.Text is { } file ? items.Media.To(file) : null;
        }

        public int fps { get; }
        public int renderQueue { get; }
        public bool canAnimate => fps > 0;
        public string atlasName { get; }
        public string? meshDataUrl { get; }

        /// <summary>
        /// Mesh that provides the texture coordinates for this one; null to use its own. Both meshes have the same scale.
        /// </summary>
        public string? meshUVSourceUrl { get; }
        public string? meshTextureUrl { get; }
        public Vector3 scale { get; }

        /// <summary>Factor for the number of frames: 1 keeps all frames of the file.</summary>
        public float rescaleFrames { get; }
        public bool isTransparent { get; }
    }
}
