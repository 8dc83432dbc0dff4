using System.IO.Compression;
using System.Text;
using Catalogue;

namespace Server;

/// <summary>The events of a fight and the hood in which it took place, for the replay.</summary>
/// <param name="records">Collections that belong only to this fight.</param>
sealed class Recording(RecordStore records)
{
    const string Hood = "hood";

    readonly Rows<string> _parts = records.Texts("recording");

    /// <summary>The items in the hood. Empty if there is no recording.</summary>
    public Json Things
    {
        get => _parts[Hood] is { } packed && Json.Parse(Unpack(packed)) is { } things ? things : Json.NewObject();
        set => _parts[Hood] = Pack(value.ToString());
    }

    /// <summary>All events in order.</summary>
    public Json Events
    {
        get
        {
            var all = Json.List();
            foreach (var (_, packed) in _parts.Where(static part => part.Key != Hood)
                .OrderBy(static part => part.Key, StringComparer.Ordinal))
            {
                var batch = Json.Parse(Unpack(packed)) ?? throw new FormatException("A part of the recording is no list.");
                for (int index = 0; index < batch.Count; index++) all.Add(batch[index]!);
            }
            return all;
        }
    }

    /// <summary>The hood and the events. Null if a part is missing or damaged.</summary>
    public (Json Things, Json Events)? Whole
    {
        get
        {
            try
            {
                return Things is { Count: > 0 } things && Events is { Count: > 0 } events ? (things, events) : null;
            }
            catch (Exception error) when (error is FormatException or InvalidDataException)
            {
                return null;
            }
        }
    }

    /// <summary>Appends events.</summary>
    /// <param name="events">Events that follow the last stored one.</param>
    public void Add(Json events)
    {
        if (events.Count > 0) _parts[$"{Util.GetLong(events[0], [FightEvent.Number]):D9}"] = Pack(events.ToString());
    }

    public void Remove()
    {
        foreach (var (id, _) in _parts.ToArray()) _parts.Remove(id);
    }

    /// <summary>Compresses a text. A fight has thousands of similar events, so that the result is much shorter.</summary>
    static string Pack(string text)
    {
        const int Quality = 5, Window = 22;
        byte[] bytes = Encoding.UTF8.GetBytes(text), packed = new byte[BrotliEncoder.GetMaxCompressedLength(bytes.Length)];
        if (!BrotliEncoder.TryCompress(bytes, packed, out int length, Quality, Window))
            throw new InvalidOperationException("There was no room for it.");
        return Convert.ToBase64String(packed.AsSpan(0, length));
    }

    static string Unpack(string packed)
    {
        using BrotliStream bytes = new(new MemoryStream(Convert.FromBase64String(packed)), CompressionMode.Decompress);
        using StreamReader text = new(bytes, Encoding.UTF8);
        return text.ReadToEnd();
    }
}
