/*
 * Holds an item's references to its sounds and merges configuration sections into them. UpdateData
 * resolves keys through the catalogue, and GetAudioUrls follows the stored references to their
 * addresses when it is called.
 */
namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Sounds of an item.</summary>
    public sealed class SoundInfo
    {
        /// <summary>
        /// One shared instance that UpdateData can still change, so calling that on it would affect
        /// every holder.
        /// </summary>
        internal static SoundInfo None { get; } = new();

        public ItemConf? tapSoundAsset { get; private set; }
        public ItemConf? buildStartSoundAsset { get; private set; }
        public ItemConf? buildEndSoudAsset { get; private set; }
        public ItemConf? fireSoundAsset { get; private set; }
        public ItemConf? fireSoundAsset2 { get; private set; }
        public ItemConf? fireHitSoundAsset { get; private set; }
        public ItemConf? dropSoundAsset { get; private set; }
        public ItemConf? dieSoundAsset { get; private set; }

        /// <summary>Replaces the sounds that the section contains. All others stay as they are.</summary>
        internal void UpdateData(Section fields, Items items)
        {
            dieSoundAsset = Read("diesa", dieSoundAsset);
            dropSoundAsset = Read("drpsa", dropSoundAsset);
            fireSoundAsset = Read("frsa", fireSoundAsset);
            fireSoundAsset2 = Read("frsa2", fireSoundAsset2);
            fireHitSoundAsset = Read("frhsa", fireHitSoundAsset);
            tapSoundAsset = Read("tpsa", tapSoundAsset);
            buildStartSoundAsset = Read("bldssa", buildStartSoundAsset);
            buildEndSoudAsset = Read("bldesa", buildEndSoudAsset);

            // Empty text keeps the earlier reference, so it cannot clear a sound. Otherwise the
            // result of Find is stored, and a null would replace the earlier sound.
            ItemConf? Read(string key, ItemConf? before) => fields.Text(key) == "" ? before : items.Find(fields, key);
        }

        /// <summary>Addresses of all sounds, for preloading. May contain duplicates.</summary>
        public List<string> GetAudioUrls()
        {
            ItemConf?[] sounds = [tapSoundAsset, buildStartSoundAsset, buildEndSoudAsset,
                fireSoundAsset, fireSoundAsset2, fireHitSoundAsset, dropSoundAsset, dieSoundAsset];
            // A missing sound, config or address yields null, which OfType drops. With three
            // sounds set, one of them with an empty address, two addresses remain.
            return [.. sounds.Select(sound => sound?.soundAssetConfig?.audioUrl).OfType<string>().Where(url => url != "")];
        }
    }

    public sealed class SoundAssetConfig
    {
        /// <summary>
        /// Accepts null or empty, because GetAudioUrls filters both out.
        /// </summary>
        internal SoundAssetConfig(string? audioUrl) => this.audioUrl = audioUrl;

        public string? audioUrl { get; }
    }
}
