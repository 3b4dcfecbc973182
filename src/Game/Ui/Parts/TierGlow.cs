namespace GaleHarbour;

/// <summary>The glow around the best equipment; it stays with the picture that it lies on.</summary>
public sealed class TierGlow : Component
{
    EQUIPMENT_HIGHTIER_EFFECT? _effect;

    public void Show(int tier) => PublicUIMethod.GetEquipmentEffectAcquire(Node, tier, ref _effect);
}
