using System.Collections;

namespace GaleHarbour;

// What the lord's skills show in the port: the camera looks where they work.
public sealed partial class TerritoryController
{
    const float WideView = 40;

    public void ShowShipAccelEffect() =>
        Show("Ship_Plate_01", "SFX_C_Acceleration", () => ShowOnShips(KIND_OBJ.FX_Territory_BuildAcceleration));
    public void ShowAttackUpEffect() => Show("Ship_Plate_01", "SFX_C_UseBuff", ShowShipAttackUpEffect);
    public void ShowSurvivalStrategyEffect() => Show("T_Troops_Pirate_MG1", "SFX_C_UseBuff", TerritoryTroopsController.AttachSkillEffect);
    public void ShowShipAttackUpEffect() => ShowOnShips(KIND_OBJ.FX_Territory_AttackUp);

    void Show(string place, string sound, Action effect)
    {
        if (GameMain.IsTerritoryStage) Run(Look(place, sound, effect));
    }

    IEnumerator Look(string place, string sound, Action effect)
    {
        LookAt(Node.Find(place)?.Pos);
        yield return Yielders.GetWaitForSeconds(0.5f);
        AudioManager.Instance.PlayUI(null, sound, AudioManager.ePlayType.OVERLAP);
        effect();
    }

    static void LookAt(Vector3? place)
    {
        var camera = GameCameraController.Instance;
        camera?.Zoom(WideView);
        if (place is { } there) camera?.SetTargetPos(GameCameraController.CamComponentType.Territory, there);
    }

    void ShowOnShips(KIND_OBJ kind)
    {
        foreach (var ship in _dicObjectController.Values)
            if (ship.Model is { } model && ship.ObjectDta is { ShipKind: > 0, ShipLevel: > 0 })
            {
                FXManager.Instance.AcquireInstance(kind, model.Find("DM_FX_Bottom") ?? model);
                ship.RunUpgradeAni();
            }
    }
}
