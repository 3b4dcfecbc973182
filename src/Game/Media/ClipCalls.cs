namespace GaleHarbour;

/// <summary>
/// Sounds and effects that clips call for at their moment. A clip names what to do, and with what:
/// <c>new KeyClip("Attack", 2).Event(0.4f, "playSFX", "SFX_B_Cannon01;SFX_B_Cannon02").Event(0.4f, "LinkDMFxEffect", "FX_Field_Hit")</c>.
/// What stands in neither table is for a component of the node itself.
/// </summary>
public static class ClipCalls
{
    public static void Hear(Node node, string name, string value)
    {
        if (SoundEvent.All.TryGetValue(name, out var sound)) sound(node, value);
        else if (EffectEvent.All.TryGetValue(name, out var effect)) effect(node, value);
    }
}
