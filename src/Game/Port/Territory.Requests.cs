namespace GaleHarbour;

// Orders to the server.
public sealed partial class Territory
{
    public void Send_GS_COMMAND_REQ(eCOMMAND_TYPE commandType, int costGold, long shipID, List<Item>? items) => Pending.Do();
    public void Send_GS_COMMAND_REQ(eCOMMAND_TYPE commandType, int kind, int posIndex, int itemKind, bool immediate = false) => Pending.Do();
    public void Send_GS_COMMAND_REQ_ShipUpgrade(long shipID, int upgradeKind, int upgradeLevel, bool immediate) => Pending.Do();
    public void Send_GS_COMMAND_REQ_ShipLevelUp(long shipID, int shipKind, int shipLevelUp, bool immediate) => Pending.Do();
    public void Send_GS_COMMAND_REQ_ShipUpgradeCancel(long shipID, int upgradeKind) => Pending.Do();
    public void Send_GS_COMMAND_REQ_CRAFT_TIME_ACCELERATOR(int posIndex, int selected) => Pending.Do();
    public void Send_GS_COMMAND_REQ_CRAFT_MATERIAL(int posIndex, int buildKind, int selected, int immediate) => Pending.Do();
    public void Send_GS_COMMAND_REQ_CRAFT_SUMMON(int posIndex, int buildKind, int selected) => Pending.Do();
    public void Send_GS_COMMAND_REQ_MAKE_BLUEPRINT(int posIndex, int buildKind, int selected, int count) => Pending.Do();
    public void Send_GS_COMMAND_REQ_CRAFT_EQUIPMENT2(int posIndex, int EquipKind, int EquipmentType, int optionCount, int material1, int material2, int material3, int material4, int material5, int material6) => Pending.Do();
    public void Send_GS_COMMAND_CANCEL_REQ(long bidx, eCOMMAND_TYPE cancelType) => Pending.Do();
    public void Send_GS_BUILDING_UNLOCK_REQ(int buildKind, int posIndex) => Pending.Do();
    public void Send_GS_TERRITORY_FOREST_OPEN_REQ(int forestId) => Pending.Do();
    public void Send_GS_SHIP_GET_REQ() => Pending.Do();
}
