using System.Globalization;
using System.Text;
using Catalogue;

namespace Game;

/// <summary>
/// Records the events of a fight and sends them to the server, in batches
/// every two seconds. Each batch waits until the last one has arrived.
/// </summary>
/// <param name="answered">Called with the result of the fight as soon as the server sends it.</param>
public sealed class AttackEvents(Action<Json?> answered)
{
    public const int FLUSH_QUEUE_BATCH_COUNT = 3000;
    const float FLUSH_FREQUENCY = 2, Again = 1;
    const string Path = "attack/event";

    readonly StringBuilder _text = new();
    readonly Queue<(int Length, bool IsWalk)> _waiting = [];
    int _begun, _others, _noted, _told;
    bool _isWalk, _isFlying;
    Routine? _timer;

    /// <summary>Id of the fight; null for none.</summary>
    public string? AttackId { get; set; }

    /// <summary>The events that have not been sent yet, as a JSON list.</summary>
    public string Unsent => ListOf(_text.Length);

    /// <summary>Part of the events that have reached the server, from 0 to 1.</summary>
    public float SentFraction => _noted == 0 ? 1 : (float)_told / _noted;

    /// <summary>True if no more events will follow.</summary>
    public bool IsOver { get; set; }

    public void Clear()
    {
        Stop();
        _text.Clear();
        _waiting.Clear();
        (_others, _noted, _told, _isFlying, AttackId, IsOver) = (0, 0, 0, false, null, false);
    }

    public void Stop()
    {
        _timer?.Stop();
        _timer = null;
    }

    /// <summary>Starts an event, which must be completed with <see cref="End"/>.</summary>
    /// <param name="action">One of <see cref="FightEvent"/>.</param>
    /// <param name="seconds">Seconds since the start of the fight.</param>
    public AttackEvents Begin(string action, double seconds, int number)
    {
        (_begun, _isWalk) = (_text.Length, action == FightEvent.Walks);
        _text.Append(CultureInfo.InvariantCulture,
            $$"""{"{{FightEvent.Code}}":"{{action}}","{{FightEvent.Time}}":{{seconds:0.##}},"{{FightEvent.Number}}":{{number}}""");
        return this;
    }

    /// <param name="value">An id, or a number as text. Null adds nothing.</param>
    public AttackEvents Add(string key, string? value)
    {
        if (value is null) return this;
        _text.Append(",\"").Append(key).Append("\":\"");
        foreach (char letter in value) if (letter is not ('"' or '\\') && !char.IsControl(letter)) _text.Append(letter);
        _text.Append('"');
        return this;
    }

    public AttackEvents Add(string key, double value)
    {
        _text.Append(CultureInfo.InvariantCulture, $",\"{key}\":{value:0.##}");
        return this;
    }

    public AttackEvents Add(string key, Vector3 place)
    {
        _text.Append(CultureInfo.InvariantCulture, $",\"{key}\":\"{place.X:0.##},{place.Z:0.##}\"");
        return this;
    }

    public void End()
    {
        _text.Append("},");
        _waiting.Enqueue((_text.Length - _begun, _isWalk));
        if (!_isWalk) _others++;
        _noted++;
    }

    /// <summary>Sends the waiting events. Until the fight is over, walks are only sent together with other events.</summary>
    public void Flush()
    {
        _timer ??= Main.instance!.Run(Beat());
        if (_isFlying || _waiting.Count == 0 || _others == 0 && !IsOver || AttackId is not { } id) return;
        int length = 0, count = 0;
        for (; count < FLUSH_QUEUE_BATCH_COUNT && _waiting.TryDequeue(out var next); count++)
        {
            length += next.Length;
            if (!next.IsWalk) _others--;
        }
        Send(id, ListOf(length), count);
        _text.Remove(0, length);
    }

    /// <summary>
    /// Sends the waiting events immediately because the game ends. The caller has already waited for the response to the
    /// previous batch, even if its callback has not been called yet. If that batch has failed, the events must not overtake it.
    /// </summary>
    public void SendNow()
    {
        if (!IO.instance.HasArrived(Path)) return;
        _isFlying = false;
        Flush();
    }

    /// <summary>Returns the oldest events as a JSON list.</summary>
    /// <param name="length">Number of characters, including the comma after each event.</param>
    string ListOf(int length) => length == 0 ? "[]" : string.Create(length + 1, _text, static (list, text) =>
    {
        text.CopyTo(0, list[1..], list.Length - 2);
        (list[0], list[^1]) = ('[', ']');
    });

    void Send(string id, string batch, int count)
    {
        _isFlying = true;
        IO.Api(Path, new() { ["e"] = batch, ["aid"] = id }, reply =>
        {
            if (id != AttackId) return; // the response belongs to an earlier fight
            if (!reply.IsAccepted)
            {
                Main.instance!.After(Again, () =>
                {
                    if (id == AttackId) Send(id, batch, count);
                });
                return;
            }
            _isFlying = false;
            _told += count;
            if (reply.json![ReplySection.AttackEnd] is { } result)
            {
                Stop();
                AttackId = null;
                answered(result);
            }
            else Flush();
        }, IORequestOptions.Signed with { waitTillSuccess = true });
    }

    IEnumerator<Wait> Beat()
    {
        while (true)
        {
            yield return Wait.Seconds(FLUSH_FREQUENCY);
            Flush();
        }
    }
}
