namespace GaleHarbour;

// Orders to the server. Each tells what the player holds, so that both sides can compare; the answer is whether it has
// left: two need a third of a second between them.
public sealed partial class Territory
{
    public bool Send_GS_COMMAND_REQ(eCOMMAND_TYPE commandType, int costGold, long shipID, List<Item>? items) =>
        Command(commandType, shipID: shipID, costGold: costGold, materials: items?.Count > 0 ? [.. items] : null);

    public bool Send_GS_COMMAND_REQ(eCOMMAND_TYPE commandType, int kind, int posIndex, int itemKind, bool immediate = false) =>
        Command(commandType, kind, posIndex: posIndex, immediate: immediate, uses: Held(itemKind));

    public bool Send_GS_COMMAND_REQ_ShipUpgrade(long shipID, int upgradeKind, int upgradeLevel, bool immediate) =>
        Command(eCOMMAND_TYPE.SHIP_UPGRADE, upgradeKind, count: upgradeLevel, shipID: shipID, immediate: immediate);

    public bool Send_GS_COMMAND_REQ_ShipLevelUp(long shipID, int shipKind, int shipLevelUp, bool immediate) =>
        Command(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, shipKind, count: shipLevelUp, shipID: shipID, immediate: immediate);

    public bool Send_GS_COMMAND_REQ_CRAFT_TIME_ACCELERATOR(int posIndex, int selected) =>
        Command(eCOMMAND_TYPE.CRAFT_ITEM, selected, posIndex: posIndex);

    public bool Send_GS_COMMAND_REQ_CRAFT_MATERIAL(int posIndex, int buildKind, int selected, bool immediate) =>
        Command(eCOMMAND_TYPE.CRAFT_MATERIAL, buildKind, selected, posIndex: posIndex, immediate: immediate);

    public bool Send_GS_COMMAND_REQ_CRAFT_SUMMON(int posIndex, int buildKind, int selected) =>
        Command(eCOMMAND_TYPE.CRAFT_SUMMON, buildKind, selected, posIndex: posIndex);

    public bool Send_GS_COMMAND_REQ_MAKE_BLUEPRINT(int posIndex, int buildKind, int selected, int count) =>
        Command(eCOMMAND_TYPE.CRAFT_MATERIAL, buildKind, selected, count, posIndex);

    public bool Send_GS_COMMAND_REQ_CRAFT_EQUIPMENT2(int posIndex, int EquipKind, int EquipmentType, int optionCount, int material1,
        int material2, int material3, int material4, int material5, int material6) =>
        Command(eCOMMAND_TYPE.CRAFT_EQUIPMENT, EquipmentType, count: optionCount, posIndex: posIndex, uses: Held(EquipKind),
            materials: [Held(material1), Held(material2), Held(material3), Held(material4), Held(material5), Held(material6)]);

    /// <summary>Shortens the work of that building or ship by so many items, or so much gold.</summary>
    public void Send_GS_COMMAND_REQ_Accelerate(eCOMMAND_TYPE commandType, int buildKind, int posIndex, int count, Item uses, long shipID) =>
        Ask(Order(commandType, buildKind, count: count, posIndex: posIndex, shipID: Math.Max(0, shipID), uses: uses),
            _ => NetFB.Instance?.CleanUpBlockPacketID(ePACKET_ID.GS_COMMAND_REQ),   // whoever clicks on and on means each of them
            isNews: ack => (eCOMMAND_TYPE)ack.CommandType != commandType && ack.CommandType != 0);

    public bool Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE commandType, int unitKind, int count, int posIndex, bool immediate) =>
        Command(commandType, unitKind, count: count, posIndex: posIndex, immediate: immediate);

    public bool Send_GS_COMMAND_REQ_Forge(eCOMMAND_TYPE commandType, int itemKind, int count, int posIndex, bool immediate) =>
        Command(commandType, itemKind, count: count, posIndex: posIndex, immediate: immediate, uses: Held(itemKind));

    public bool Send_GS_COMMAND_REQ_Torpedo(int torpedoKind, int unlockLevel, int posIndex) =>
        Command(eCOMMAND_TYPE.SUMMON_TORPEDO, KIND_BUILD_TORPEDO, unlockLevel, torpedoKind, posIndex);

    /// <param name="level">The one to be learned.</param>
    public bool Send_GS_COMMAND_REQ_Research(int kind, int level, int posIndex, List<ReqItem> items, bool immediate) =>
        Command(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, kind, count: level, posIndex: posIndex, immediate: immediate,
            materials: items.Count > 0 ? [.. items.Select(item => new Item(item._kind, item._count))] : null);

    public bool Send_GS_COMMAND_CANCEL_REQ(long bidx, eCOMMAND_TYPE cancelType) =>
        SendBytes(b => b.GS_COMMAND_CANCEL_REQ(BIDX: bidx, CommandType: (sbyte)cancelType));

    public bool Send_GS_COMMAND_REQ_ShipUpgradeCancel(long shipID, int upgradeKind) =>
        SendBytes(b => b.GS_SHIP_RESET_ENCHANT_POINT_REQ(ShipID: shipID, EnchantKind: upgradeKind));

    public void Send_GS_BUILDING_UNLOCK_REQ(int buildKind, int posIndex) =>
        SendBytes(b => b.GS_BUILDING_UNLOCK_REQ(BuildKind: buildKind, PosIndex: (short)posIndex));

    public void Send_GS_TERRITORY_FOREST_OPEN_REQ(int forestId) =>
        SendBytes(b => b.GS_TERRITORY_FOREST_OPEN_REQ(UserID: User.Instance.UID, ForestID: forestId));

    public void Send_GS_SHIP_GET_REQ() => SendBytes<Fb.GS_SHIP_GET_REQ>();

    static Item Held(int kind) => new(kind, Inventory.Instance.GetItemKindNum(kind));

    static bool Command(eCOMMAND_TYPE type, int kind = 0, int level = 0, int count = 0, int posIndex = 0, int costGold = 0,
        bool immediate = false, long shipID = 0, Item? uses = null, Item[]? materials = null) =>
        SendBytes(Order(type, kind, level, count, posIndex, costGold, immediate, shipID, uses, materials));

    static Func<FlatBufferBuilder, Request<Fb.GS_COMMAND_REQ, Fb.GS_COMMAND_ACK>> Order(eCOMMAND_TYPE type, int kind = 0, int level = 0,
        int count = 0, int posIndex = 0, int costGold = 0, bool immediate = false, long shipID = 0, Item? uses = null,
        Item[]? materials = null) =>
        b => b.GS_COMMAND_REQ(CommandType: (sbyte)type, Kind: kind, Level: level, Cnt: count, PosIndex: (short)posIndex,
            CostGold: costGold, ImmediateComplete: (sbyte)(immediate ? 1 : 0), ShipID: shipID,
            Asset: User.Instance.assets.MakeToFlatBuffer(b), CurrentItem: uses == null ? null : [b.ITEM(uses.kind, uses.num)],
            CraftMaterialItem: materials?.Select(item => b.ITEM(item.kind, item.num)));
}
