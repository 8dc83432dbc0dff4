namespace Catalogue;

public sealed partial class Items
{
    /// <summary>How something that the player has comes back by itself. Stats go by their short names, such as "in".</summary>
    public sealed class RegainPropertyConf
    {
        internal RegainPropertyConf(Section fields)
        {
            maxedByProperty = fields.Text("mav");
            regainInterval = fields.Long("rgi");
            regainByProperty = fields.Text("rgbv");
            depleteByProperty = fields.Text("dpbv");
            regainByValueAbsolute = fields.Long("rgbva");
        }

        public string maxedByProperty { get; }

        /// <summary>Seconds.</summary>
        public long regainInterval { get; }
        public string regainByProperty { get; }
        public string depleteByProperty { get; }
        public long regainByValueAbsolute { get; }
    }
}
