namespace GaleHarbour.Engine;

/// <summary>The values of a shader's parameters by name, such as _Color or _MainTex. One that is not there reads as zero.</summary>
public sealed class ParamSet
{
    (string Name, Vector4 Value, Texture? Texture)[] _all = [];   // a few: looking through them is faster than a table
    int _count;

    public void Set(string name, float value) => Put(name, new(value), null);
    public void Set(string name, Color value) => Put(name, new(value.R, value.G, value.B, value.A), null);
    public void Set(string name, Vector4 value) => Put(name, value, null);
    public void Set(string name, Texture? value) => Put(name, default, value);

    public bool Has(string name) => Index(name) >= 0;
    public Color GetColor(string name) => GetVector(name) is var v ? new(v.X, v.Y, v.Z, v.W) : default;
    public Vector4 GetVector(string name) => TryGet(name, out var value) ? value : default;
    public Texture? GetTexture(string name) => Index(name) is >= 0 and var i ? _all[i].Texture : null;
    public void Clear() => _count = 0;

    public ParamSet Copy() => new() { _all = _all[.._count], _count = _count };

    internal bool TryGet(string name, out Vector4 value)
    {
        var i = Index(name);
        value = i < 0 ? default : _all[i].Value;
        return i >= 0;
    }

    void Put(string name, Vector4 value, Texture? texture)
    {
        var i = Index(name);
        if (i < 0)
        {
            i = _count++;
            if (i == _all.Length) Array.Resize(ref _all, i + 4);
        }
        _all[i] = (name, value, texture);
    }

    int Index(string name)
    {
        for (var i = 0; i < _count; i++)
            if (_all[i].Name == name) return i;
        return -1;
    }
}
