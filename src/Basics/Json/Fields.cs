namespace Basics;

/// <summary>
/// The fields of a JSON object, in the order in which they were set. The configuration has tens of thousands of objects with
/// two or three fields each. They are searched without an index, which would need more memory than the fields themselves.
/// </summary>
sealed class Fields
{
    const int MaxUnindexedFields = 12; // objects with more fields have an index

    string[] _keys = [];
    Json?[] _values = []; // null for removed fields
    Dictionary<string, int>? _places;
    int _end;

    public int Count { get; private set; }

    /// <summary>Fields can be removed while the keys are enumerated.</summary>
    public IReadOnlyList<string> Keys
    {
        get
        {
            Compact();
            return new ArraySegment<string>(_keys, 0, _end);
        }
    }

    public (string Key, Json Value) this[int index]
    {
        get
        {
            Compact();
            return (_keys[index], _values[index]!);
        }
    }

    public Json? Find(string key) => PlaceOf(key) is >= 0 and var at ? _values[at] : null;

    /// <summary>Setting an existing key again moves it to the end.</summary>
    public void Set(string key, Json value)
    {
        Remove(key);
        if (_end == _keys.Length) Move(Math.Max(2, 2 * Count));
        (_keys[_end], _values[_end]) = (key, value);
        _places?.Add(key, _end);
        _end++;
        if (++Count > MaxUnindexedFields && _places is null) Index();
    }

    public bool Remove(string key)
    {
        int at = PlaceOf(key);
        if (at < 0) return false;
        _values[at] = null;
        _places?.Remove(key);
        Count--;
        return true;
    }

    int PlaceOf(string key)
    {
        if (_places is not null) return _places.TryGetValue(key, out int place) ? place : -1;
        for (int i = 0; i < _end; i++) if (_keys[i] == key && _values[i] is not null) return i;
        return -1;
    }

    void Compact()
    {
        if (Count < _end) Move(Count);
    }

    /// <summary>Copies the fields to new arrays, without the removed ones.</summary>
    void Move(int room)
    {
        var (keys, values, end) = (_keys, _values, _end);
        (_keys, _values, _end) = (new string[room], new Json?[room], 0);
        for (int i = 0; i < end; i++) if (values[i] is { } value) (_keys[_end], _values[_end++]) = (keys[i], value);
        if (_places is not null) Index();
    }

    void Index()
    {
        _places = new(_keys.Length);
        for (int i = 0; i < _end; i++) if (_values[i] is not null) _places[_keys[i]] = i;
    }
}
