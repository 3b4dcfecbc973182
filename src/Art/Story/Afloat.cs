using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Lifts a ship of the film with the waves that its sea is drawn with.</summary>
public sealed class Afloat : Component
{
    /// <summary>Where she lies in still water.</summary>
    [Template] public float Level;
    /// <summary>How wide and how high the waves are, as the sea's material has it.</summary>
    [Template] public float Wide = 1, High = 1;

    protected override void Animate()
    {
        var wave = Swell.Height(Node.Pos.X / Wide, Node.Pos.Z / Wide, Clock.Swing / MathF.Sqrt(Wide)) * Wide * High;
        Node.LocalPos = Node.LocalPos with { Y = Level + wave };
    }
}
