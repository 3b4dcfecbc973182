namespace GaleHarbour;

/// <summary>What the screens show for the values of enumerations; a value without an entry gives an empty text.</summary>
public static class ExtensionMethods
{
    sealed record Resource(string Isle = "", string Name = "", string Sprite = "", string Harvest = "", string Item = "",
        string Field = "", string Lack = "");

    static readonly Dictionary<eRESOURCE_TYPE, Resource> _resources = new()
    {
        [eRESOURCE_TYPE.eBREAD] = new("FIELD_RESOURCE_FARM", "RESOURCE_FOOD", "icon_resource_bread", "icon_HarvestBread", "item_bread_base",
            "F_Farm1", "ERROR_NOT_ENOUGH_RESOURCE"),
        [eRESOURCE_TYPE.eWOOD] = new("FIELD_RESOURCE_SAWMILL", "RESOURCE_WOOD", "icon_resource_wood", "icon_HarvestWood", "item_wood_base",
            "F_Sawmill1", "ERROR_NOT_ENOUGH_RESOURCE"),
        [eRESOURCE_TYPE.eIRONMINE] = new("FIELD_RESOURCE_IRONMINE", "RESOURCE_IRON", "", "icon_HarvestIron", "item_iron_base",
            "F_Ironmine1", "ERROR_NOT_ENOUGH_RESOURCE"),
        [eRESOURCE_TYPE.eSILVERMINE] = new("FIELD_RESOURCE_SILVERMINE", "RESOURCE_SILVER", "icon_resource_silver", "icon_HarvestSilver",
            "item_silver_base", "F_Silvermine1", "ERROR_NOT_ENOUGH_SILVER"),
        [eRESOURCE_TYPE.eGOLDMINE] = new("FIELD_RESOURCE_GOLDMINE", "RESOURCE_GOLD", "icon_Gold00", Item: "Item_Gold",
            Lack: "ERROR_NOT_ENOUGH_CASH"),
        [eRESOURCE_TYPE.eHONOR_POINT] = new(Sprite: "Icon_HonourPoint", Lack: "ERROR_NOT_ENOUGH_HONOR"),
        [eRESOURCE_TYPE.eSTAMINA] = new(Name: "RESOURCE_STAMINA", Item: "icon_HP"),
    };

    static readonly Resource _none = new();

    static Resource Of(eRESOURCE_TYPE type) => _resources.GetValueOrDefault(type, _none);

    public static string GetResourceTypeName(this eRESOURCE_TYPE type) => Text(Of(type).Isle);
    public static string GetResourceTypeName2(this eRESOURCE_TYPE type) => Text(Of(type).Name);
    public static string GetLackMessage(this eRESOURCE_TYPE type) => Text(Of(type).Lack);
    public static string GetSpriteName(this eRESOURCE_TYPE type) => Of(type).Sprite;
    public static string GetHarvestSpriteName(this eRESOURCE_TYPE type) => Of(type).Harvest;
    public static string GetItemSpriteName(this eRESOURCE_TYPE type) => Of(type).Item;
    public static string GetFieldSpriteName(this eRESOURCE_TYPE type) => Of(type).Field;

    public static string GetResourceIsleName(this eRESOURCE_ISLE_TYPE type) => type switch
    {
        eRESOURCE_ISLE_TYPE.ISLE_GUILD_FORTRESS => Text("BUILDING_GUILD_KIND_1401_NAME"),
        eRESOURCE_ISLE_TYPE.ISLE_GUILD_BUOY => Text("UI_GUILD_FIELD_BUOY"),
        _ => GetResourceTypeName((eRESOURCE_TYPE)((int)type % 100)),   // a guild's isles count from 101
    };

    public static string GetSpriteName(this eGUILD_MEMBER_RANK rank) =>
        rank is >= eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_NONE and <= eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER
            ? $"icon_grade0{eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER - rank}" : "";

    public static string GetString(this eTDSHOP_DISCOUNT_TYPE type) =>
        type is >= eTDSHOP_DISCOUNT_TYPE.SMALL_DISCOUNT and <= eTDSHOP_DISCOUNT_TYPE.LARGE_DISCOUNT
            ? Text($"UI_DELEGATION_DISCOUNT_LEVEL_{(int)type}") : "";

    public static bool IsReconTypeTarget(this eBATTLE_TYPE type) =>
        type is eBATTLE_TYPE.CITY_RECON_TARGET or eBATTLE_TYPE.RESOURCE_RECON_TARGET or eBATTLE_TYPE.GUILDOBJECT_RECON_TARGET;
    public static bool IsReconType(this eBATTLE_TYPE type) =>
        type.IsReconTypeTarget()
            || type is eBATTLE_TYPE.CITY_RECON_USER or eBATTLE_TYPE.RESOURCE_RECON_USER or eBATTLE_TYPE.GUILDOBJECT_RECON_USER;
    public static bool IsAttacker(this eBATTLE_TYPE type) =>
        type is eBATTLE_TYPE.CITY_ATTACK or eBATTLE_TYPE.RESOURCE_ATTACK or eBATTLE_TYPE.TRADECITY_ATTACK or eBATTLE_TYPE.STORY_ATTACK
        or eBATTLE_TYPE.BATTLEGROUND_ATTACK or eBATTLE_TYPE.GUILDOBJECT_ATTACK or eBATTLE_TYPE.TOWEROFCHALLENGE
        or eBATTLE_TYPE.GUILD_BATTLEGROUND_ATTACK;

    public static bool IsBattleMail(this eMAIL_TYPE type) =>
        type is eMAIL_TYPE.BATTLE_CITY or eMAIL_TYPE.BATTLE_RESOURCE or eMAIL_TYPE.MAIL_TYPE_BATTLE_POWER_GAP
            or eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL
        or eMAIL_TYPE.MAIL_TYPE_STORY_ISLE or eMAIL_TYPE.MAIL_TYPE_BATTLE_TRADECITY or eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND
        or eMAIL_TYPE.MAIL_TYPE_BATTLE_GUILDOBJECT or eMAIL_TYPE.MAIL_TYPE_BATTLEROYAL
        or eMAIL_TYPE.MAIL_TYPE_TOWEROFCHALLENGE or eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND;
}
