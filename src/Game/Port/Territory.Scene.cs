namespace GaleHarbour;

// Sounds and effects of the port's scene.
public sealed partial class Territory
{
    const string Harbour = "AMB_T_Port", People = "AMB_T_Pub";

    bool _bGroundCliffEnable;
    Node? _PortSound, _TroopsSound, _PubSound, _MarketSound, _fireeffect;

    static Node? Scene => Node.FindActive("@TerritoryRoot");

    /// <summary>Switches everything that is heard in the port.</summary>
    public void PlaySound_GroundCliff(bool enable)
    {
        _bGroundCliffEnable = true;
        if (enable && Scene is { } scene)
        {
            _PortSound = scene.Find("3DSound_Port");
            _TroopsSound = scene.Find("3DSound_Troops");
            _PubSound = scene.Find("3DSound_Pup");
            _MarketSound = scene.Find("3DSound_Maket");
        }
        Play(_PortSound, Harbour, enable, 30, 0.5f);
        Play(_PubSound, People, enable, 18, 0.6f);
        EnableTroopSound(enable && TerritoryUnitCount() > 0);
        EnableMarketSound(enable
            && TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_TRADING_DELEGATION) is { BuildingData.IsLocked: false });
        _bGroundCliffEnable = enable;
    }

    /// <summary>Who reads a page hears it turn, not the gulls.</summary>
    public void Hush(bool hush)
    {
        if (hush == _bGroundCliffEnable) PlaySound_GroundCliff(!hush);
    }

    public void EnableTroopSound(bool enable)
    {
        if (_bGroundCliffEnable && Ok(_TroopsSound)) PublicSoundMethod.PlayTroopsAMB(_TroopsSound, enable, IsHungryTroops);
    }

    public void EnableMarketSound(bool enable)
    {
        if (_bGroundCliffEnable) Play(_MarketSound, People, enable, 18, 0.6f);
    }

    static void Play(Node? from, string clip, bool enable, int reach, float volume)
    {
        if (!Ok(from)) return;
        if (enable)
            AudioManager.Instance.Play3DSound(from, clip, true, 0, reach, volume, AudioManager.eType.AMB, false, Falloff.Linear);
        else AudioManager.Instance.StopLoop3DSound(from, clip, AudioManager.eType.AMB);
    }

    /// <summary>Shows the port burning.</summary>
    public void OnTerritoryFire(bool show)
    {
        if (Ok(_fireeffect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_Fire01, _fireeffect);
        _fireeffect = show && Scene?.Find("T_Territory") is { } ground
            ? FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_Fire01, ground, manageTimeLife: false) : null;
    }
}
