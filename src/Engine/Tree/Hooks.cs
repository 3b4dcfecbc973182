namespace GaleHarbour.Engine;

/// <summary>The hooks that run in every frame; a component is listed only for those its class has.</summary>
[Flags]
enum Hooks
{
    Step = 1,
    Frame = 2,
    Animate = 4,
    LateFrame = 8,
}
