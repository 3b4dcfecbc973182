namespace GaleHarbour;

/// <summary>The small flag with the level of a building or a ship; it sparkles while the next level is within reach.</summary>
public sealed class N3DLevelFlag : UIForm
{
    public enum Components { Sprite_LevelFlag, Label_Level }

    Node? _availableEffect;

    public int BuildingKind { get; private set; }
    public int BuildingPosIdx { get; private set; }
    public long ShipID { get; private set; }
    public bool IsShip => ShipID > 0;

    public override void BindUIControls() => BindControl<Components>();

    public void SetN3DLevelFlagBuilding(int buildingKind, int buildingPosIdx) => (BuildingKind, BuildingPosIdx) = (buildingKind, buildingPosIdx);
    public void SetN3DLevelFlagShip(long shipID) => ShipID = shipID;

    public void SetLevel(int level)
    {
        SetText(Components.Label_Level, PublicUIMethod.GetSLevelString(level, false));
        SetSprite(Components.Sprite_LevelFlag, PublicMethod.IsGoldLevel(level) ? "Field_LevelFlag_02" : "Field_LevelFlag");
    }

    public void SetShipLevel(int level) => SetText(Components.Label_Level, level, false);

    public void CheckUpgradable() => Pending.Do();
}
