namespace GaleHarbour.Engine;

/// <summary>The values of a shader's parameters by name, such as _Color or _MainTex.</summary>
public sealed class ParamSet
{
    readonly List<(string Name, Vector4 Value, Texture? Texture)> _all = [];

    public void Set(string name, float value) => Put(name, new(value), null);
    public void Set(string name, Color value) => Put(name, new(value.R, value.G, value.B, value.A), null);
    public void Set(string name, Vector4 value) => Put(name, value, null);
    public void Set(string name, Texture? value) => Put(name, default, value);

    public bool Has(string name) => Index(name) >= 0;
    public float GetFloat(string name) => GetVector(name).X;
    public Color GetColor(string name) => GetVector(name) is var v ? new(v.X, v.Y, v.Z, v.W) : default;
    public Vector4 GetVector(string name) => Index(name) is >= 0 and var i ? _all[i].Value : default;
    public Texture? GetTexture(string name) => Index(name) is >= 0 and var i ? _all[i].Texture : null;
    public void Clear() => _all.Clear();

    public ParamSet Copy()
    {
        var copy = new ParamSet();
        copy._all.AddRange(_all);
        return copy;
    }

    void Put(string name, Vector4 value, Texture? texture)
    {
        if (Index(name) is >= 0 and var i) _all[i] = (name, value, texture);
        else _all.Add((name, value, texture));
    }

    int Index(string name)
    {
        for (var i = 0; i < _all.Count; i++)
            if (_all[i].Name == name) return i;
        return -1;
    }
}
