namespace GaleHarbour;

/// <summary>An officer at the reviewing stand, who tells how the troops are.</summary>
public sealed class TerritoryUnit_Officer : TerritoryUnit
{
    static readonly PerWorld<TerritoryUnit_Officer?> _captain = new(() => null);

    public static TerritoryUnit_Officer? Captain => OrNull(_captain.Value);

    public static void InitOfficer()
    {
        if (Captain != null || Take<TerritoryUnit_Officer>(KIND_OBJ.T_Parade_Captain) is not { } officer) return;
        _captain.Value = officer;
        officer.StandAt("SpawnPoint_Officer1");
        officer.SetCastleInfo(Text("UI_REVIEWINGSTAND_NPC_DECK_OFFICER"));
    }

    public override void DestroyUnit()
    {
        _captain.Value = null;
        base.DestroyUnit();
    }

    public override void OnClick()
    {
        base.OnClick();
        if (WaitsForRampart) return;
        ShowName(true);
        SendBytes(b => b.GS_CORPSSTATUS_GET_REQ());
        AudioManager.Instance.PlayUI(null, "SFX_T_DeckOfficer", AudioManager.ePlayType.OVERLAP);
    }

    /// <summary>The officer calls, and the whole camp answers.</summary>
    public static void PlayShoutAll()
    {
        Captain?.Node.GetBelow<StateAnim>()?.Play("Idle_Shout");
        TerritoryTroopsController.ShoutAllTroops();
    }
}
