namespace GaleHarbour;

/// <summary>The player's lord: level, stamina, sack, skill points, worn equipment and looks.</summary>
public sealed partial class Lord
{
    public void Initialize(string name, int level, long exp, int stamina, int image) => Pending.Do();
    public string GetName() => Pending.Value("");
    public void SetName(string name) => Pending.Do();
    public int GetImage() => Pending.Value<int>();
    public bool SetImage(int image) => Pending.Value<bool>();

    public int GetLevel() => Pending.Value<int>();
    public bool SetLevel(int level) => Pending.Value<bool>();
    public long GetExp() => Pending.Value<long>();
    public bool SetExp(long exp) => Pending.Value<bool>();
    public long GetCurrentExp() => Pending.Value<long>();
    public long GetMaxExp() => Pending.Value<long>();
    public float expRate => Pending.Value<float>();

    /// <summary>Stamina comes back with time; without a time it counts from now.</summary>
    public bool SetStamina(int stamina, long updateTime = 0) => Pending.Value<bool>();
    public int GetStamina() => Pending.Value<int>();
    public int GetMaxStamina() => Pending.Value<int>();
    public float staminaRate => Pending.Value<float>();
    public bool SetSack(long sack) => Pending.Value<bool>();
    public long GetSack() => Pending.Value<long>();
    public long GetMaxSack() => Pending.Value<long>();
    public float sackRate => Pending.Value<float>();

    public bool SetSkillPoint(int preset, int kind, int points) => Pending.Value<bool>();
    public int GetSkillPoint(int kind, int preset) => Pending.Value<int>();
    public int RemainSkillPoint(int preset) => Pending.Value<int>();
    public int GetTotalSkillPoint() => Pending.Value<int>();

    public void SetEquipments(List<EQUIPMENT_INFO> equipments) => Pending.Do();
    public EQUIPMENT_INFO? GetEquipmentInfo(long id) => Pending.Value<EQUIPMENT_INFO>();
    public bool SetSlotItem(int type, long id) => Pending.Value<bool>();
    public long GetSlotItem(int type) => Pending.Value<long>();
    public bool RemoveItemInSlot(int type) => Pending.Value<bool>();
    public void ClearSlotItems() => Pending.Do();

    public bool SetAllBattlePower(long total, int ship, int striking, int house, int lord, int making, int research) => Pending.Value<bool>();
    public long GetBattlePower() => Pending.Value<long>();

    // Sprites of a portrait
    public string GetBustImageName() => GetBustImageName(GetImage());
    public static string GetBustImageName(int image) => $"Lord_BustShot_{image:00}";
    public static string GetSmallImageName(int image) => $"Lord_Round_{image:000}";
    public static string GetSmallImageName2(int image) => $"Lord_pic_{image:00}";
    public static string GetFullImageName(int image) => $"Lord_{image:000}_Full";
    public static string GetStoryPortraitImageName(int image) => $"Portrait_{image:00}";
    public static string GetPortraitImageName(int image) => $"CA_Lord_{image:00}";
    public static string GetSketchImageName(int image) => $"Lord_Sketch_{image:00}";
}
