namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// Costs and gains of one level, in addition to those of the levels
    /// below. Costs are negative: they are changes to the player's resources.
    /// </summary>
    public sealed partial class BuildConf
    {
        internal static BuildConf None { get; } = new(null, default);

        readonly ItemConf? _itemConf;

        internal BuildConf(ItemConf? itemConf, Section fields)
        {
            _itemConf = itemConf;
            buildTime = Math.Max(0, fields.Int("bt"));
            inflationRate = fields.Decimal("infl", 100) / 100;
            builderCountVisual = fields.Int("bldrc");

            var price = fields.Inner(Trade.Costs);
            cash = price.Int(Stat.Cash);
            product = price.Int(Stat.Product);
            specialCash = price.Int(Stat.SpecialCash);
            upkeep = price.Int("ukc");
            mobCountUsed = price.Int("mcu");
            builderCountNeeded = price.Int("bc");

            var gain = fields.Inner(Trade.Gains);
            income = gain.Int(Stat.Income);
            productIncome = gain.Int(Stat.ProductIncome);
            cashStorage = gain.Int(Stat.CashStorage);
            productStorage = gain.Int(Stat.ProductStorage);
            xp = gain.Int(Stat.Xp);
        }

        /// <summary>Seconds to build or train the item, before the player's talent changes them (<see cref="GetBuildTime"/>).</summary>
        public long buildTime { get; }
        public long cash { get; }
        public long product { get; }
        public long specialCash { get; }
        public long income { get; }
        public long productIncome { get; }

        /// <summary>Cash per hour for one unit of this level. This is the whole amount: the levels below are not added.</summary>
        public long upkeep { get; }
        public long cashStorage { get; }
        public long productStorage { get; }
        public long xp { get; }

        /// <summary>Number of recruits that one of these items uses.</summary>
        public long mobCountUsed { get; }
        public long builderCountNeeded { get; }

        /// <summary>Number of builders who are shown at work.</summary>
        public long builderCountVisual { get; }

        /// <summary>Factor by which each additional item costs more than the previous one; 1 for no change.</summary>
        public float inflationRate { get; }

        // Sums of this level and all levels below.
        public long incomeTotal { get; private set; }
        public long cashStorageTotal { get; private set; }
        public long productIncomeTotal { get; private set; }
        public long productStorageTotal { get; private set; }

        internal void UpdateDataTotal()
        {
            foreach (var level in _itemConf!.masteries.Take(_itemConf.masteryLevel + 1)
                .Select(level => level.buildInfo).DefaultIfEmpty(this))
            {
                incomeTotal += level.income;
                cashStorageTotal += level.cashStorage;
                productIncomeTotal += level.productIncome;
                productStorageTotal += level.productStorage;
            }
        }
    }
}
