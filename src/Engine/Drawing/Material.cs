namespace GaleHarbour.Engine;

/// <summary>
/// How a surface looks: a shader, the values of its parameters, and its place in the order of drawing.
/// A renderer's overrides win over the material, the material over <see cref="Common"/>, that over the shader's own values.
/// </summary>
public sealed class Material(Shader shader)
{
    static readonly PerWorld<ParamSet> _common = new(() => new());

    int? _queue;

    public Material(Shader shader, Texture? texture) : this(shader) => Params.Set("_MainTex", texture);

    /// <summary>Values for all materials, such as _FakeLightDir.</summary>
    public static ParamSet Common => _common.Value;

    public Shader Shader { get; set; } = shader;
    public ParamSet Params { get; private init; } = new();

    /// <summary>Lower is drawn first. From 2500 on, far is drawn before near.</summary>
    public int Queue
    {
        get => _queue ?? Shader switch
        {
            Shader.Shadow => 2300, Shader.Water or Shader.Ocean => 2200, Shader.Heaven => 2100,
            Shader.Toon or Shader.Unlit or Shader.Sail or Shader.Scene => 2000, _ => 3000,
        };
        set => _queue = value;
    }

    /// <summary>Seen from behind too, as sails and flags are.</summary>
    public bool TwoSided { get; set; }
    /// <summary>Drawn over everything before it, however near that is; forms are.</summary>
    public bool OnTop { get; set; }

    public Color Color { get => Params.Has("_Color") ? Params.GetColor("_Color") : Color.White; set => Params.Set("_Color", value); }

    /// <summary>Moves the picture over the surface, in texture coordinates.</summary>
    public Vector2 Offset
    {
        get => Params.GetVector("_MainTex_Place") is var v ? new(v.Z, v.W) : default;
        set => Params.Set("_MainTex_Place", new Vector4(Tiling, value.X, value.Y));
    }

    /// <summary>How often the picture repeats across the surface.</summary>
    public Vector2 Tiling
    {
        get => Params.Has("_MainTex_Place") && Params.GetVector("_MainTex_Place") is var v ? new(v.X, v.Y) : Vector2.One;
        set => Params.Set("_MainTex_Place", new Vector4(value, Offset.X, Offset.Y));
    }

    /// <summary>Whether the material or its shader knows a parameter of that name.</summary>
    public bool Has(string name) => Params.Has(name) || ShaderText.All[Shader].Has(name);

    public Material Copy() => new(Shader) { _queue = _queue, TwoSided = TwoSided, OnTop = OnTop, Params = Params.Copy() };
}
