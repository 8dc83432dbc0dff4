using Catalogue;

namespace Game;

/// <summary>The configuration of the running game.</summary>
public static class ItemsInstance
{
    extension(Items)
    {
        /// <summary>Empty until the configuration is loaded.</summary>
        public static Items instance
        {
            get => Single<Loaded>.It?.Items ?? Items.Empty;
            set => Single<Loaded>.It = new Loaded(value);
        }
    }

    sealed record Loaded(Items Items) : IDestroyable
    {
        public bool IsGone => false;
    }
}
