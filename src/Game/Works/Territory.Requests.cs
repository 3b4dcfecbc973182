namespace GaleHarbour;

// Orders to the server. Each tells what the player holds, so that both sides can compare; the answer is whether it has left: two need a third of a second between them.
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

    public bool Send_GS_COMMAND_REQ_CRAFT_TIME_ACCELERATOR(int posIndex, int selected) => Command(eCOMMAND_TYPE.CRAFT_ITEM, selected, posIndex: posIndex);

    public bool Send_GS_COMMAND_REQ_CRAFT_MATERIAL(int posIndex, int buildKind, int selected, bool immediate) =>
        Command(eCOMMAND_TYPE.CRAFT_MATERIAL, buildKind, selected, posIndex: posIndex, immediate: immediate);

    public bool Send_GS_COMMAND_REQ_CRAFT_SUMMON(int posIndex, int buildKind, int selected) => Command(eCOMMAND_TYPE.CRAFT_SUMMON, buildKind, selected, posIndex: posIndex);

    public bool Send_GS_COMMAND_REQ_MAKE_BLUEPRINT(int posIndex, int buildKind, int selected, int count) =>
        Command(eCOMMAND_TYPE.CRAFT_MATERIAL, buildKind, selected, count, posIndex);

    public bool Send_GS_COMMAND_REQ_CRAFT_EQUIPMENT2(int posIndex, int EquipKind, int EquipmentType, int optionCount, int material1, int material2, int material3, int material4, int material5, int material6) =>
        Command(eCOMMAND_TYPE.CRAFT_EQUIPMENT, EquipmentType, count: optionCount, posIndex: posIndex, uses: Held(EquipKind),
            materials: [Held(material1), Held(material2), Held(material3), Held(material4), Held(material5), Held(material6)]);

    /// <summary>Shortens the work of that building or ship by so many items, or so much gold.</summary>
    public bool Send_GS_COMMAND_REQ_Accelerate(eCOMMAND_TYPE commandType, int buildKind, int posIndex, int count, Item uses, long shipID) =>
        Command(commandType, buildKind, count: count, posIndex: posIndex, shipID: Math.Max(0, shipID), uses: uses);

    public bool Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE commandType, int unitKind, int count, int posIndex, bool immediate) =>
        Command(commandType, unitKind, count: count, posIndex: posIndex, immediate: immediate);

    public bool Send_GS_COMMAND_REQ_Forge(eCOMMAND_TYPE commandType, int itemKind, int count, int posIndex, bool immediate) =>
        Command(commandType, itemKind, count: count, posIndex: posIndex, immediate: immediate, uses: Held(itemKind));

    public bool Send_GS_COMMAND_REQ_Torpedo(int torpedoKind, int unlockLevel, int posIndex) =>
        Command(eCOMMAND_TYPE.SUMMON_TORPEDO, KIND_BUILD_TORPEDO, unlockLevel, torpedoKind, posIndex);

    /// <param name="level">The one to be learned.</param>
    public bool Send_GS_COMMAND_REQ_Research(int kind, int level, int posIndex, List<ReqItem> items, bool immediate) =>
        Command(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, kind, count: level, posIndex: posIndex, immediate: immediate, materials: items.Count > 0 ? [.. items.Select(item => new Item(item._kind, item._count))] : null);

    public bool Send_GS_COMMAND_CANCEL_REQ(long bidx, eCOMMAND_TYPE cancelType) =>
        NFlatBufferBuilder.SendBytes(b => Fb.GS_COMMAND_CANCEL_REQ.CreateGS_COMMAND_CANCEL_REQ(b, BIDX: bidx, CommandType: (sbyte)cancelType));

    public bool Send_GS_COMMAND_REQ_ShipUpgradeCancel(long shipID, int upgradeKind) =>
        NFlatBufferBuilder.SendBytes(b => Fb.GS_SHIP_RESET_ENCHANT_POINT_REQ.CreateGS_SHIP_RESET_ENCHANT_POINT_REQ(b, ShipID: shipID, EnchantKind: upgradeKind));

    public void Send_GS_BUILDING_UNLOCK_REQ(int buildKind, int posIndex) =>
        NFlatBufferBuilder.SendBytes(b => Fb.GS_BUILDING_UNLOCK_REQ.CreateGS_BUILDING_UNLOCK_REQ(b, BuildKind: buildKind, PosIndex: (short)posIndex));

    public void Send_GS_TERRITORY_FOREST_OPEN_REQ(int forestId) =>
        NFlatBufferBuilder.SendBytes(b => Fb.GS_TERRITORY_FOREST_OPEN_REQ.CreateGS_TERRITORY_FOREST_OPEN_REQ(b, UserID: User.Instance.UID, ForestID: forestId));

    public void Send_GS_SHIP_GET_REQ() => NFlatBufferBuilder.SendBytes<Fb.GS_SHIP_GET_REQ>();

    static Item Held(int kind) => new(kind, Inventory.Instance.GetItemNum(kind));

    static bool Command(eCOMMAND_TYPE type, int kind = 0, int level = 0, int count = 0, int posIndex = 0, int costGold = 0, bool immediate = false, long shipID = 0, Item? uses = null, Item[]? materials = null) =>
        NFlatBufferBuilder.SendBytes(b =>
        {
            var current = uses == null ? default : Fb.GS_COMMAND_REQ.CreateCurrentItemVector(b, [ToItem(uses)]);
            var craft = materials == null ? default : Fb.GS_COMMAND_REQ.CreateCraftMaterialItemVector(b, Array.ConvertAll(materials, ToItem));
            return Fb.GS_COMMAND_REQ.CreateGS_COMMAND_REQ(b, CommandType: (sbyte)type, Kind: kind, Level: level, Cnt: count, PosIndex: (short)posIndex, CostGold: costGold,
                ImmediateComplete: immediate ? (sbyte)1 : default, CurrentItem: current, ShipID: shipID, CraftMaterialItem: craft, Asset: User.Instance.assets.MakeToFlatBuffer(b));

            Offset<Fb.ITEM> ToItem(Item item) => Fb.ITEM.CreateITEM(b, ItemKind: item.kind, ItemNum: item.num);
        });
}
