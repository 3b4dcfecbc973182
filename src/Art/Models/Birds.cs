using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Gulls, that beat their wings for a while and then glide.</summary>
static class Birds
{
    const int Beats = 5;

    public static Node Gull(Node flock, string name)
    {
        var gull = flock.Child(name);
        gull.LocalScale = new(0.8f);
        gull.Child("Body").Shows(new(0.4f, 0.4f, 1.2f), 0, c =>
        {
            c.Shade = 0;
            c.In(Matrix4x4.CreateScale(0.6f, 0.55f, 1.6f), t => t.Ball(0, -0.17f, 0, 0.17f, White, 1, 0, 8))
                .Ball(0, -0.03f, 0.28f, 0.09f, White, 1, 0, 7);
            c.Taper(0, 0.03f, 0.42f, 0.04f, 0.04f, 0.12f, 0.6f, 0.8f, Orange)
                .Quad(new(-0.1f, 0, -0.42f), new(-0.04f, 0.02f, -0.2f), new(0.04f, 0.02f, -0.2f), new(0.1f, 0, -0.42f), Silver);
        });
        foreach (var (wing, side) in ((string, float)[])[("WingL", -1), ("WingR", 1)])
            gull.Child(wing, side * 0.06f, 0.04f, 0.02f).Shows(new(1.5f, 0.2f, 0.6f), 0, c =>
            {
                c.Shade = 0;
                Vector3 P(float x, float z) => new(side * x, 0.03f * MathF.Sin(x * 3), z);
                Vector3[] fore = [P(0, 0.14f), P(0.36f, 0.2f), P(0.6f, 0.08f), P(0.78f, -0.1f)],
                    aft = [P(0, -0.14f), P(0.36f, -0.08f), P(0.6f, -0.12f), P(0.78f, -0.12f)];
                for (int i = 0; i < 3; i++)
                {
                    Color color = i == 2 ? Night : i == 1 ? Silver : White;
                    c.Quad(aft[i], fore[i], fore[i + 1], aft[i + 1], color).Quad(aft[i + 1], fore[i + 1], fore[i], aft[i], color);
                }
            });

        const float beat = 0.42f, length = Beats * beat + 2.2f;
        var clip = new KeyClip("Fly", length, true);
        foreach (var (wing, side) in ((string, float)[])[("WingL", -1), ("WingR", 1)])
            clip.Keys(wing, KeyClip.Channel.Angles, Ease.InOutSine,
                [.. Enumerable.Range(0, Beats * 2).Select(i => (i * beat / 2, new Vector3(0, 0, side * (i % 2 == 0 ? 30 : -24)))),
                    (Beats * beat, new(0, 0, side * 10)), (length - 0.2f, new(0, 0, side * 6)), (length, new(0, 0, side * 30))]);
        gull.Add<StateAnim>().Graph = new StateGraph().Add("Fly", length, true, clip);
        return gull;
    }
}
