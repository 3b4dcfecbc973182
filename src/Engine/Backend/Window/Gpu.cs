using Microsoft.Xna.Framework.Graphics;

namespace GaleHarbour.Engine;

/// <summary>Draws lists with the graphics card.</summary>
sealed class Gpu : IDisposable
{
    /// <summary>
    /// Edges are smoothed with so many samples a pixel. Without a graphics card the processor draws, and has no time for that.
    /// </summary>
    public static readonly int Samples = !OperatingSystem.IsLinux()
        || Array.Exists(["/dev/dri", "/dev/nvidia0", "/dev/dxg"], Path.Exists) ? 4 : 0;

    // One draw a pixel, so that shadows which overlap get no darker.
    static readonly DepthStencilState Once = new()
    {
        DepthBufferWriteEnable = false, StencilEnable = true, StencilFunction = CompareFunction.Equal,
        StencilPass = StencilOperation.Increment,
    };

    const int MostTextures = 4;

    readonly GraphicsDevice _device;
    // Made when first needed: the first picture comes sooner
    readonly GpuShader?[] _shaders = new GpuShader?[Enum.GetValues<Shader>().Length];
    readonly Texture _white = new(1, 1, [Rgba.White]), _nothing = new(1, 1);
    readonly HeldQuads _loose;
    QuadVertex[] _sorted = [];
    IndexBuffer? _corners;
    DrawList _seen = new();
    float _time;

    public Gpu(GraphicsDevice device)
    {
        _device = device;
        _loose = new(device);
    }

    public void Draw(DrawList seen, Texture? target)
    {
        _device.SetRenderTarget(target == null ? null : (RenderTarget2D)Hold(target).Pixels);
        var area = seen.Camera.Area;
        var height = target?.Height ?? _device.PresentationParameters.BackBufferHeight;
        _device.Viewport = new((int)area.X, (int)(height - area.Top), (int)area.Width, (int)area.Height);
        var clear = seen.Clear ?? default;
        var depth = seen.Camera.KeepsDepth && seen.Clear == null ? 0 : ClearOptions.DepthBuffer;
        _device.Clear(depth | ClearOptions.Stencil | (seen.Clear == null ? 0 : ClearOptions.Target),
            new Microsoft.Xna.Framework.Vector4(clear.R * clear.A, clear.G * clear.A, clear.B * clear.A, clear.A), 1, 0);

        _time = Clock.Swing;
        _seen = seen;
        foreach (var shader in _shaders) shader?.Begin(seen.ViewProjection, seen.Eye, _time);
        Gather(seen);
        var at = 0;
        for (var i = 0; i < seen.Count; i++)
        {
            ref var entry = ref seen[i];
            if (entry.Mesh is { } mesh)
            {
                if (!mesh.Ready || !Apply(entry.Material, entry.Overrides, entry.World)) continue;
                _device.RasterizerState = entry.Material.TwoSided ? RasterizerState.CullNone
                    : entry.World.GetDeterminant() < 0 ? RasterizerState.CullClockwise : RasterizerState.CullCounterClockwise;
                ((HeldMesh)(mesh.Held ??= new HeldMesh(_device))).Draw(mesh);
                continue;
            }
            _device.RasterizerState = RasterizerState.CullNone;
            if (entry.Batch is { } batch)
            {
                if (!Apply(entry.Material, null, entry.World, batch.Clip, batch.Soft)) continue;
                var quads = (HeldQuads)(batch.Held ??= new HeldQuads(_device));
                if (quads.Version != batch.Version) quads.Update(batch.Vertices, batch.Count);
                quads.Version = batch.Version;
                quads.Draw(Corners(batch.Count), 0, batch.Count);
                continue;
            }
            // Neighbours that look alike are drawn together.
            var count = entry.Count;
            for (; i + 1 < seen.Count; i++)
            {
                ref var next = ref seen[i + 1];
                if (next.Mesh != null || next.Batch != null || next.Material != entry.Material || next.Overrides != entry.Overrides) break;
                count += next.Count;
            }
            if (Apply(entry.Material, entry.Overrides, Matrix4x4.Identity)) _loose.Draw(Corners(count), at, count);
            at += count;
        }
    }

    /// <summary>Has made whatever is seen, without drawing it.</summary>
    public void Prepare(DrawList seen)
    {
        for (var i = 0; i < seen.Count; i++)
        {
            ref var entry = ref seen[i];
            _ = entry.Mesh?.Ready;
            foreach (var name in Get(entry.Material.Shader).Textures) _ = Find(name, entry.Material, entry.Overrides)?.Ready;
        }
    }

    /// <summary>Brings a target's pixels back into its texture.</summary>
    public void Read(Texture target)
    {
        _device.SetRenderTarget(null);
        Hold(target).Pixels.GetData(target.Pixels);
        target.Stale = null;
    }

    public void Dispose()
    {
        foreach (var shader in _shaders) shader?.Dispose();
        _loose.Dispose();
        _corners?.Dispose();
        _white.Held?.Dispose();
        _nothing.Held?.Dispose();
    }

    GpuShader Get(Shader shader)
    {
        if (_shaders[(int)shader] is { } known) return known;
        var made = _shaders[(int)shader] = new(_device, shader);
        made.Begin(_seen.ViewProjection, _seen.Eye, _time);
        return made;
    }

    HeldTexture Hold(Texture texture)
    {
        var held = (HeldTexture?)texture.Held;
        if (held == null)
        {
            texture.Held = held = new HeldTexture(_device, texture);
            if (!texture.IsTarget) texture.Changed();
        }
        if (texture.Stale is not { } part) return held;
        held.Update(part);
        texture.Stale = null;
        // The card now has this texture bound where the device believes another: what is drawn next must bind its own again.
        for (var i = 0; i < MostTextures; i++) _device.Textures[i] = null;
        return held;
    }

    /// <summary>Brings this frame's own quads into the order of drawing, and to the card in one go.</summary>
    void Gather(DrawList seen)
    {
        if (seen.QuadCount == 0) return;
        if (_sorted.Length < seen.QuadCount) _sorted = new QuadVertex[seen.Quads.Length];
        var at = 0;
        for (var i = 0; i < seen.Count; i++)
        {
            ref var entry = ref seen[i];
            if (entry.Mesh != null || entry.Batch != null) continue;
            seen.Quads.AsSpan(entry.First, entry.Count).CopyTo(_sorted.AsSpan(at));
            at += entry.Count;
        }
        _loose.Update(_sorted, at);
    }

    /// <summary>Makes the card ready to draw that material; false as long as a picture of it is being made.</summary>
    bool Apply(Material material, ParamSet? overrides, in Matrix4x4 world, Rect? clip = null, Vector2 soft = default)
    {
        var shader = Get(material.Shader);
        for (var i = 0; i < shader.Textures.Length; i++)
        {
            var texture = Find(shader.Textures[i], material, overrides) ?? (i == 0 ? _white : _nothing);
            if (!texture.Ready) return false;
            var held = Hold(texture);
            shader.Set(i, held.Pixels);
            _device.SamplerStates[i] = held.Sampler;
        }
        _device.BlendState = shader.Text.Covers ? BlendState.Opaque : BlendState.AlphaBlend;
        _device.DepthStencilState = material.Shader == Shader.Shadow ? Once
            : material.OnTop ? DepthStencilState.None : shader.Text.WritesDepth ? DepthStencilState.Default : DepthStencilState.DepthRead;
        shader.Apply(material, overrides, world, _time, clip, soft);
        return true;
    }

    static Texture? Find(string name, Material material, ParamSet? overrides) =>
        overrides?.GetTexture(name) ?? material.Params.GetTexture(name);

    IndexBuffer Corners(int vertices)
    {
        if (_corners != null && _corners.IndexCount >= vertices / 4 * 6) return _corners;
        var quads = Math.Max(4096, (int)BitOperations.RoundUpToPowerOf2((uint)vertices / 4));
        var corners = new int[quads * 6];
        for (var i = 0; i < corners.Length; i++) corners[i] = i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 };
        _corners?.Dispose();
        _corners = new(_device, IndexElementSize.ThirtyTwoBits, corners.Length, BufferUsage.WriteOnly);
        _corners.SetData(corners);
        return _corners;
    }
}
