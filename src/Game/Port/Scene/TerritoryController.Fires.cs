namespace GaleHarbour;

// A damaged castle burns while the isle is on fire, a damaged rampart always.
public sealed partial class TerritoryController
{
    const KIND_OBJ Fire = KIND_OBJ.FX_Territory_BuildFire;

    readonly Node?[] _effectFortressFire = new Node?[5], _effectRampartFire = new Node?[3];
    Action<byte>? _callbackFire;

    /// <summary>Asks the server whether the isle is on fire; the answer lights the fires or puts them out.</summary>
    public void CheckFortressDurability_ForShowFire()
    {
        if (!GameMain.IsTerritoryStage) return;   // looked at when the player comes home
        _callbackFire = ShowFortressFire;
        SendBytes(b => b.GS_ISLE_STATUS_GET_REQ(UserID: User.Instance.UID));
    }

    public void UseCallback_ForShowFire(byte isleStatus)
    {
        var told = _callbackFire;
        _callbackFire = null;
        told?.Invoke(isleStatus);
    }

    void ShowFortressFire(byte isleStatus)
    {
        const GameDefine.eFIELD_ISLE_STATUS Burning =
            GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_BIGFIRE_CASTLE | GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE_CASTLE;
        var whole = Whole(KIND_BUILD_CASTLE, out var castle);
        var burns = ((GameDefine.eFIELD_ISLE_STATUS)isleStatus & Burning) != 0 && castle != null;
        Burn(castle, _effectFortressFire, !burns ? 0 : Territory.Instance.Works.GetWorkIDX_FireDurabilityType() > 0 ? 5
            : whole switch { < 0.33 => 5, < 0.66 => 3, < 1 => 1, _ => 0 });
    }

    /// <summary>True when it burns.</summary>
    public bool CheckRampartDurability_ForShowFire()
    {
        if (!GameMain.IsTerritoryStage) return false;
        var count = Whole(KIND_BUILD_RAMPART, out var rampart) switch { >= 1 => 0, >= 0.66 => 1, >= 0.33 => 2, _ => 3 };
        Burn(rampart, _effectRampartFire, rampart == null ? 0 : count);
        return rampart != null && count > 0;
    }

    /// <summary>The share of a building that is left.</summary>
    double Whole(int kind, out TerritoryBuildingController? building)
    {
        building = GetBuildingController_ByKind(kind);
        if (building?.BuildingData is { } data && data.GetCurrentBuildingInfo() is { } row)
            return Math.Max(0, data.Durability) / Math.Max(1.0, row.Durability);
        building = null;
        return 0;
    }

    static void Burn(TerritoryBuildingController? building, Node?[] fires, int count)
    {
        for (var i = 0; i < fires.Length; i++)
        {
            var place = i < count ? building?.Model?.Find($"DM_FX_Fire{i + 1:d2}") : null;
            if (place == null)
            {
                if (Ok(fires[i])) FXManager.Instance.ReleaseInstance(Fire, fires[i]);
                fires[i] = null;
            }
            else if (!Ok(fires[i])) fires[i] = FXManager.Instance.AcquireInstance(Fire, place, manageTimeLife: false);
        }
        if (Ok(fires[0]))   // also while it goes on burning: its sound ends when the port is left
            AudioManager.Instance.Play3DSound(fires[0], "AMB_F_Burn", true, 0, 30, 0.6f, AudioManager.eType.AMB, false, Falloff.Linear);
    }
}
