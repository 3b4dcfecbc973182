namespace GaleHarbour.Engine;

/// <summary>How a surface looks: a shader, the values of its parameters, and its place in the order of drawing.</summary>
public sealed class Material(Shader shader)
{
    public Material(Shader shader, Texture? texture) : this(shader) => Params.Set("_MainTex", texture);

    public Shader Shader { get; } = shader;
    public ParamSet Params { get; private init; } = new();
    /// <summary>Lower is drawn first. From 2500 on, far is drawn before near.</summary>
    public int Queue { get; set; } = shader is Shader.Alpha or Shader.Additive ? 3000 : shader is Shader.Water ? 2450 : 2000;
    /// <summary>Seen from behind too, as sails and flags are.</summary>
    public bool TwoSided { get; set; }

    public Material Copy() => new(Shader) { Queue = Queue, TwoSided = TwoSided, Params = Params.Copy() };
}
