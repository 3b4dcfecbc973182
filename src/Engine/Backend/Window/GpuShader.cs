using Microsoft.Xna.Framework.Graphics;

namespace GaleHarbour.Engine;

/// <summary>A shader on the graphics card, which takes its values from materials.</summary>
sealed class GpuShader : IDisposable
{
    static readonly GlslEffect.Value[] VertexValues = [new("World", 4), new("Lens", 4), new("Place"), new("Ground"), new("Time")];
    static readonly string[] FrameValues = ["Frame", "Eye", "Clip", "Soft"];
    static readonly GlslEffect.Attribute[] Attributes =
    [
        new("aPos", VertexElementUsage.Position), new("aNormal", VertexElementUsage.Normal), new("aColor", VertexElementUsage.Color),
        new("aUv", VertexElementUsage.TextureCoordinate, 0), new("aUv2", VertexElementUsage.TextureCoordinate, 1),
        new("aGrey", VertexElementUsage.TextureCoordinate, 2),
    ];

    readonly Effect _effect;
    readonly EffectPass _pass;
    readonly EffectParameter _world, _lens, _place, _ground, _time;
    readonly EffectParameter[] _frame, _values, _samplers;
    readonly (string Name, Vector4 Value)[] _defaults;
    readonly Vector4[] _last;

    public GpuShader(GraphicsDevice device, Shader shader)
    {
        Text = ShaderText.All[shader];
        _defaults = [.. Text.Values.Concat([("_Color", Vector4.One), ("_IsGray", default)]).DistinctBy(v => v.Item1)];
        Textures = ["_MainTex", .. Text.Textures ?? []];
        _effect = GlslEffect.Build(device, shader.ToString(), Text.VertexText, Text.PixelText,
            VertexValues, [.. FrameValues.Concat(_defaults.Select(d => d.Name)).Select(n => new GlslEffect.Value(n))],
            Attributes, Textures);
        _pass = _effect.CurrentTechnique.Passes[0];
        _world = Find("World");
        _lens = Find("Lens");
        _place = Find("Place");
        _ground = Find("Ground");
        _time = Find("Time");
        _frame = [.. FrameValues.Select(Find)];
        _values = [.. _defaults.Select(d => Find(d.Name))];
        _samplers = [.. Textures.Select(Find)];
        _last = new Vector4[_defaults.Length];

        EffectParameter Find(string name) => _effect.Parameters[name];
    }

    public ShaderText Text { get; }
    public string[] Textures { get; }

    /// <summary>What stays the same for all that one camera draws.</summary>
    public void Begin(in Matrix4x4 lens, Vector3 eye, float time)
    {
        _lens.SetValue(lens);
        _time.SetValue(new Vector4(time));
        _frame[1].SetValue(new Vector4(eye, 0));
    }

    public void Set(int sampler, Texture2D texture) => _samplers[sampler].SetValue(texture);

    public void Apply(Material material, ParamSet? overrides, in Matrix4x4 world, float time, Rect? clip, Vector2 soft)
    {
        _world.SetValue(world);
        _frame[0].SetValue(new Vector4(time, material.TwoSided ? 1 : 0, 0, 0));
        _frame[2].SetValue(clip is { } c ? new Vector4(c.X, c.Y, c.Right, c.Top) : new(-1e9f, -1e9f, 1e9f, 1e9f));
        _frame[3].SetValue(new Vector4(Vector2.Max(soft, new(1e-4f)), material.Shader == Shader.Additive ? 0 : 1, 0));
        _place.SetValue(Value(material, overrides, "_MainTex_Place", new(1, 1, 0, 0)));
        if (material.Shader == Shader.Shadow)
            _ground.SetValue(Value(material, overrides, "_FakeLightDir",
                ShaderText.Sun) with { W = Value(material, overrides, "_FakeShadowHeightOffset", default).X });
        else if (material.Shader == Shader.Ocean) _ground.SetValue(Value(material, overrides, "_Size", new(1, 1, 0, 0)));
        else if (material.Shader == Shader.Sail) _ground.SetValue(Value(material, overrides, "_Belly", default));
        for (var i = 0; i < _values.Length; i++)
        {
            var value = Value(material, overrides, _defaults[i].Name, _defaults[i].Value);
            if (value == _last[i]) continue;
            _values[i].SetValue(_last[i] = value);
        }
        _pass.Apply();
    }

    public void Dispose() => _effect.Dispose();

    static Vector4 Value(Material material, ParamSet? overrides, string name, Vector4 otherwise) =>
        overrides != null && overrides.TryGet(name, out var value) || material.Params.TryGet(name, out value)
            || Material.Common.TryGet(name, out value) ? value : otherwise;
}
