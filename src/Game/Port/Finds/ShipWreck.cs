namespace GaleHarbour;

/// <summary>The wreck on the beach, which is only there while something can be saved from it.</summary>
public sealed class ShipWreck : Component
{
    public const float Breaks = 1.5f;

    bool _isKept;

    static User Me => User.Instance;

    public static TerritoryBuildingController? Building => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_SHIPWRECK);
    static ShipWreck? Now => Building?.Model?.Get<ShipWreck>();

    /// <summary>The tide has brought one, and nobody has been aboard.</summary>
    public static bool IsThere => Me.ShipWreckRewardIndex > 0 || Me.m_WreckShipEvt;

    /// <summary>It lies on the beach; what is left of it, too.</summary>
    public static bool IsSeen => IsThere || Now is { _isKept: true };

    /// <summary>What was aboard is the player's, but he has not seen it yet.</summary>
    public static void Keep()
    {
        if (Now is { } wreck) wreck._isKept = true;
    }

    public void Refresh() => Show(IsThere || _isKept);

    /// <summary>What hangs over it keeps its place.</summary>
    void Show(bool on)
    {
        foreach (var part in Node.Kids)
            if (!part.Name.StartsWith("DM_", StringComparison.Ordinal) && part.Name != "T_BuildForm_Lv") part.On = on;
        if (Node.Parent?.Get<BoxShape>() is { } touch) touch.Enabled = on;
    }

    /// <summary>It falls apart, and the sea takes it.</summary>
    public static void BreakUp()
    {
        if (Now is not { } wreck) return;
        wreck.Node.Get<StateAnim>()?.Play("break");
        AudioManager.Instance.PlaySFX(wreck.Node, "SFX_B_WoodBreak");
        wreck.Call(wreck.Vanish, Breaks);
    }

    void Vanish()
    {
        _isKept = false;
        Node.Get<StateAnim>()?.Reset();
        Refresh();
    }
}
