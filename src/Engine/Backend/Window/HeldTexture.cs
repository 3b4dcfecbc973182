using System.Buffers;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace GaleHarbour.Engine;

/// <summary>A texture's pixels on the graphics card, premultiplied.</summary>
sealed class HeldTexture(GraphicsDevice device, Texture texture) : IDisposable
{
    public readonly Texture2D Pixels = texture.IsTarget
        ? new RenderTarget2D(device, texture.Width, texture.Height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, Gpu.Samples,
            RenderTargetUsage.PreserveContents)
        : new Texture2D(device, texture.Width, texture.Height, texture.Mips, SurfaceFormat.Color);

    public readonly SamplerState Sampler = (texture.Smooth, texture.Repeat) switch
    {
        (true, true) => SamplerState.LinearWrap,
        (true, false) => SamplerState.LinearClamp,
        (false, true) => SamplerState.PointWrap,
        _ => SamplerState.PointClamp,
    };

    /// <summary>Takes over these rows and columns of the texture.</summary>
    public void Update((int Left, int Top, int Right, int Bottom) part)
    {
        var (left, top) = (Math.Clamp(part.Left, 0, texture.Width), Math.Clamp(part.Top, 0, texture.Height));
        var (width, height) = (Math.Clamp(part.Right, left, texture.Width) - left, Math.Clamp(part.Bottom, top, texture.Height) - top);
        if (width == 0 || height == 0) return;
        if (width == texture.Width && !texture.Mips && IsOpaque(texture.Pixels.AsSpan(top * width, width * height)))
        {
            Pixels.SetData(0, new Rectangle(left, top, width, height), texture.Pixels, top * width, width * height);
            return;
        }
        var buffer = ArrayPool<Rgba>.Shared.Rent(width * height);
        for (var row = 0; row < height; row++)
        {
            var from = texture.Pixels.AsSpan((top + row) * texture.Width + left, width);
            var to = buffer.AsSpan(row * width, width);
            for (var i = 0; i < width; i++)
            {
                var p = from[i];
                to[i] = p.A == 255 ? p : new((byte)(p.R * p.A / 255), (byte)(p.G * p.A / 255), (byte)(p.B * p.A / 255), p.A);
            }
        }
        Pixels.SetData(0, new Rectangle(left, top, width, height), buffer, 0, width * height);
        if (texture.Mips) Shrink(buffer, texture.Width, texture.Height);   // such pictures change as a whole
        ArrayPool<Rgba>.Shared.Return(buffer);
    }

    static bool IsOpaque(ReadOnlySpan<Rgba> pixels)
    {
        foreach (var p in pixels)
            if (p.A != 255) return false;
        return true;
    }

    void Shrink(Rgba[] pixels, int width, int height)
    {
        for (var level = 1; width > 1 || height > 1; level++)
        {
            var (w, h) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
            for (var y = 0; y < h; y++)
                for (var x = 0; x < w; x++)
                {
                    var i = (height > 1 ? y * 2 : y) * width + (width > 1 ? x * 2 : x);
                    Rgba a = pixels[i], b = pixels[i + right], c = pixels[i + below], d = pixels[i + right + below];
                    pixels[y * w + x] = new((byte)((a.R + b.R + c.R + d.R) / 4), (byte)((a.G + b.G + c.G + d.G) / 4),
                        (byte)((a.B + b.B + c.B + d.B) / 4), (byte)((a.A + b.A + c.A + d.A) / 4));
                }
            (width, height) = (w, h);
            Pixels.SetData(level, null, pixels, 0, w * h);
        }
    }

    public void Dispose() => Pixels.Dispose();
}
