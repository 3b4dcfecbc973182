using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace GaleHarbour.Engine;

/// <summary>
/// Makes an effect from plain GLSL text at run time, by writing the graphics library's own container (version 11, OpenGL) around it.
/// Each shader sees its values as an array of vec4, in which every value has a name of its own; shaders may hold ASCII only.
/// </summary>
static class GlslEffect
{
    /// <param name="Rows">1 for a vec4, 4 for a matrix, used as <c>v * M</c>.</param>
    public readonly record struct Value(string Name, int Rows = 1);

    public readonly record struct Attribute(string Name, VertexElementUsage Usage, int Index = 0);

    public static Effect Build(GraphicsDevice device, string name, string vertex, string pixel, Value[] vertexValues, Value[] pixelValues,
        Attribute[] attributes, string[] samplers)
    {
        // The name keeps the texts apart: of two equal ones the library would look up the attributes of the first alone.
        var head = $"#version 120\n// {name}\n";
        vertex = head + Declare("vs_u", vertexValues) + """
            uniform vec4 posFixup;
            vec4 Fix(vec4 p) { p.y *= posFixup.y; p.xy += posFixup.zw * p.ww; p.z = p.z * 2.0 - p.w; return p; }

            """ + vertex;
        pixel = head + Declare("ps_u", pixelValues) + string.Concat(samplers.Select(s => $"uniform sampler2D {s};\n")) + pixel;

        var file = new MemoryStream();
        var w = new BinaryWriter(file, Encoding.UTF8);
        w.Write("MGFX"u8);
        w.Write((byte)11);
        w.Write((byte)0);   // OpenGL
        w.Write((vertex + pixel).Aggregate(17, (key, c) => key * 31 + c));   // the device keeps effects by this key

        w.Write(2);
        Buffer("vs_u", vertexValues, 0);
        Buffer("ps_u", pixelValues, vertexValues.Length);

        w.Write(2);
        Head(true, vertex);
        w.Write((byte)0);   // samplers
        w.Write((byte)1);
        w.Write((byte)0);   // its buffer
        w.Write((byte)attributes.Length);
        foreach (var a in attributes)
        {
            w.Write(a.Name);
            w.Write((byte)a.Usage);
            w.Write((byte)a.Index);
            w.Write((short)0);
        }
        Head(false, pixel);
        w.Write((byte)samplers.Length);
        for (var i = 0; i < samplers.Length; i++)
        {
            w.Write((byte)0);   // 2D
            w.Write((byte)i);
            w.Write((byte)i);
            w.Write(false);     // no state of its own
            w.Write(samplers[i]);
            w.Write((byte)(vertexValues.Length + pixelValues.Length + i));
        }
        w.Write((byte)1);
        w.Write((byte)1);
        w.Write((byte)0);       // no attributes

        w.Write(vertexValues.Length + pixelValues.Length + samplers.Length);
        foreach (var value in vertexValues.Concat(pixelValues))
        {
            w.Write((byte)(value.Rows == 4 ? EffectParameterClass.Matrix : EffectParameterClass.Vector));
            w.Write((byte)EffectParameterType.Single);
            Parameter(value.Name, value.Rows, 4);
            w.Write(new byte[value.Rows * 16]);
        }
        foreach (var sampler in samplers)
        {
            w.Write((byte)EffectParameterClass.Object);
            w.Write((byte)EffectParameterType.Texture2D);
            Parameter(sampler, 0, 0);
        }

        w.Write(1);             // one technique with one pass and no states
        w.Write("Draw");
        w.Write(0);
        w.Write(1);
        w.Write("");
        w.Write(0);
        w.Write(0);
        w.Write(1);
        w.Write(new byte[3]);
        w.Write("MGFX"u8);
        return new Effect(device, file.ToArray());

        void Buffer(string array, Value[] values, int first)
        {
            w.Write(array);
            w.Write((short)(values.Sum(v => v.Rows) * 16));
            w.Write(values.Length);
            var offset = 0;
            for (var i = 0; i < values.Length; i++)
            {
                w.Write(first + i);
                w.Write((ushort)offset);
                offset += values[i].Rows * 16;
            }
        }

        void Head(bool isVertex, string text)
        {
            w.Write(isVertex);
            w.Write(name);
            w.Write(isVertex ? "Vertex" : "Pixel");
            w.Write(text.Length);
            w.Write(Encoding.ASCII.GetBytes(text));
        }

        void Parameter(string parameter, int rows, int columns)
        {
            w.Write(parameter);
            w.Write("");        // semantic
            w.Write(0);         // annotations
            w.Write((byte)rows);
            w.Write((byte)columns);
            w.Write(0);         // elements
            w.Write(0);         // members
        }
    }

    static string Declare(string array, Value[] values)
    {
        var text = new StringBuilder($"uniform vec4 {array}[{values.Sum(v => v.Rows)}];\n");
        var at = 0;
        foreach (var (name, rows) in values)
        {
            text.Append(rows == 1 ? $"#define {name} {array}[{at}]\n"
                : $"#define {name} mat4({array}[{at}], {array}[{at + 1}], {array}[{at + 2}], {array}[{at + 3}])\n");
            at += rows;
        }
        return text.ToString();
    }
}
