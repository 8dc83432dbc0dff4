namespace Catalogue;

public sealed partial class Items
{
    /// <summary>How a stat regenerates. Stats have their short names, such as "in" for the income.</summary>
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

        /// <summary>In seconds.</summary>
        public long regainInterval { get; }
        public string regainByProperty { get; }
        public string depleteByProperty { get; }
        public long regainByValueAbsolute { get; }
    }
}
