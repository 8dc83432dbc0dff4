namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// Hues from 0 to 1 that tint the items of a scene. A negative value means that the general hue applies to this kind of item.
    /// </summary>
    public sealed class SceneConf
    {
        internal SceneConf(Section fields)
        {
            tintColorHue = fields.Decimal("tch") / 100;
            tintColorHueBuildings = fields.Decimal("tchbld", -1) / 100;
            tintColorHueBosses = fields.Decimal("tchb", -1) / 100;
            tintColorHueTurrets = fields.Decimal("tchtrt", -1) / 100;
            tintColorHueVehicle = fields.Decimal("tchv", -1) / 100;
        }

        public float tintColorHue { get; }
        public float tintColorHueBuildings { get; }
        public float tintColorHueBosses { get; }
        public float tintColorHueTurrets { get; }
        public float tintColorHueVehicle { get; }
    }
}
