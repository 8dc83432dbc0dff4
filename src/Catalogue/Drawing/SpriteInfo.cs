using System.Numerics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>A sprite sheet for each direction. Its cells are the frames of an animation.</summary>
    public sealed class SpriteInfo
    {
        /// <summary>How a colour is applied to the sprites.</summary>
        public enum AtlasMaterialType
        {
            VertexColor,
            MeshColor,
            Light,
        }

        readonly Dictionary<RenderDirection, string> _urls = [];
        readonly Dictionary<RenderDirection, Vector3> _offsets = [], _scales = [];

        internal SpriteInfo(Section fields, MediaAddresses media)
        {
            string[] cells = Section.Split(fields.Text("cli", "1x1:1"), ':', 2, "cli"), sides = Section.Split(cells[0], 'x', 2, "cli");
            (colCount, rowCount, totalCells) = (Section.Int(sides[0], "cli"), Section.Int(sides[1], "cli"), Section.Int(cells[1], "cli"));
            fps = (int)(fields.Int("fps") * 1.5f);
            isNoFlip = fields.Flag("nflp");
            isHorizontalPlane = fields.Flag("hrz");
            renderQueue = fields.Int("rnq", 3000);
            atlasName = fields.Text("atl", "root");
            layerPosition = Section.Vector(fields.Text("lpos", "0x0x0"), "lpos");
            uvPadding = fields.Decimal("uvpd") / 100;

            foreach (var direction in Enum.GetValues<RenderDirection>())
            {
                string key = $"a{(int)direction * 45}";
                if (media.Of(fields.Fields, key) is { } url)
                {
                    _urls[direction] = url;
                    totalSize += Math.Max(0, media.SizeOf(fields.Fields, key));
                }
                if (fields.Has(key + "p")) SetMargins(direction, fields.Text(key + "p"));
            }
            if (fields.Has("pd")) SetMargins(RenderDirection.A0, fields.Text("pd"));
            else if (_offsets.Count == 0) (_offsets[RenderDirection.A0], _scales[RenderDirection.A0]) = (Vector3.Zero, Vector3.One);
        }

        public int fps { get; }
        public int colCount { get; }
        public int rowCount { get; }

        /// <summary>Number of cells in use: frames of an animation, or fill levels of a storage.</summary>
        public int totalCells { get; }
        public int renderQueue { get; }
        public bool canAnimate => fps > 0;

        /// <summary>True if the sheet for <see cref="RenderDirection.A0"/> is used for all directions.</summary>
        public bool isNoFlip { get; }

        /// <summary>True if the sprite lies flat on the ground.</summary>
        public bool isHorizontalPlane { get; }
        public float uvPadding { get; }
        public string atlasName { get; }

        public AtlasMaterialType atlasMaterialType =>
            atlasName.StartsWith("bg", StringComparison.Ordinal) || atlasName.StartsWith("grdl", StringComparison.Ordinal)
                ? AtlasMaterialType.MeshColor
            : atlasName.StartsWith("lgt", StringComparison.Ordinal) ? AtlasMaterialType.Light : AtlasMaterialType.VertexColor;

        public Vector3 layerPosition { get; }
        public IReadOnlyDictionary<RenderDirection, string> urls => _urls;
        public IReadOnlyDictionary<RenderDirection, Vector3> spriteOffsets => _offsets;
        public IReadOnlyDictionary<RenderDirection, Vector3> spriteScales => _scales;

        /// <summary>Download size for all directions in bytes.</summary>
        public long totalSize { get; }

        /// <summary>Sets the margins of a sheet. The text contains left, right, top and bottom in percent of the sheet.</summary>
        void SetMargins(RenderDirection direction, string text)
        {
            string[] parts = Section.Split(text, ':', 4, "pd");
            float left = Section.Decimal(parts[0], "pd"), right = Section.Decimal(parts[1], "pd"),
                top = Section.Decimal(parts[2], "pd"), bottom = Section.Decimal(parts[3], "pd");
            _offsets[direction] = new((right - left) / 100 * 0.5f, 0, (top - bottom) / 100 * 0.5f);
            _scales[direction] = new(1 + (left + right) / 100, 1 + (top + bottom) / 100, 1);
        }
    }
}
