/*
 * Holds the figures of one lord and derives the rest when asked. SetLevel looks up the table row
 * of the level, and the limits for stamina, sack and skill points come from that row, so they are
 * 0 while there is none. Stamina is worked out at each reading from the last reported value and
 * its time; no timer writes it. Skill points, equipment slots and battle powers sit in arrays of
 * fixed size, whose accessors answer 0 for an index out of range.
 */
namespace GaleHarbour;

/// <summary>A lord, the player's or another's: level, stamina, sack, skill points, worn equipment and looks.</summary>
public sealed partial class Lord
{
    const int EquipmentTypes = 6, SkillKinds = 6;

    readonly UserLordInfoHandler _values = new();
    readonly int[,] _skillPoints = new int[LORD_SKILL_PRESET_MAX, SkillKinds];
    readonly long[] _slots = new long[EquipmentTypes];
    readonly List<EQUIPMENT_INFO> _equipments = [];
    readonly int[] _battlePowers = new int[6];
    NrLordInfo? _row;
    string _name = "";
    int _image;
    long _maxExp, _staminaTime, _battlePower;
    bool _openPrivacy;

    /// <summary>Stamina counts from now.</summary>
    public void Initialize(string name, int level, long exp, int stamina, int image)
    {
        SetName(name);
        SetLevel(level);
        SetExp(exp);
        SetStamina(stamina);
        SetImage(image);
    }

    public string GetName() => _name;
    public void SetName(string name) => _name = name;
    public int GetImage() => _image;
    public void SetImage(int image) => _image = image;
    public bool GetOpenPrivacy() => _openPrivacy;
    public void SetOpenPrivacy(bool open) => _openPrivacy = open;

    // Level and experience; the tables count experience from level 1 on.
    public int GetLevel() => (int)_values.Get(eLordInfo.Level);

    public void SetLevel(int level)
    {
        // The level must be stored before _maxExp is worked out, because ExpBelow reads it back
        // through GetLevel.
        _values.Set(eLordInfo.Level, level);
        _row = TableLordInfo.Instance.Get(level);
        // The length of this level alone: if row 2 requires 250 and row 1 requires 100, level 2 is
        // 150 long.
        _maxExp = (_row?._requireExp ?? 0) - ExpBelow;
    }

    /// <summary>
    /// Level 1 asks for row 0; a missing row counts as 0.
    /// </summary>
    long ExpBelow => TableLordInfo.Instance.Get(GetLevel() - 1)?._requireExp ?? 0;

    public long GetExp() => _values.Get(eLordInfo.Exp);
    public void SetExp(long exp) => _values.Set(eLordInfo.Exp, exp);
    public long GetMaxExp() => _maxExp;
    /// <summary>
    /// Experience within the level: a total of 180 at level 2, with 100 required by row 1, gives
    /// 80. Level 1 has nothing to subtract, and a missing row below gives 0.
    /// </summary>
    public long GetCurrentExp() =>
        GetLevel() <= 1 ? GetExp() : TableLordInfo.Instance.Get(GetLevel() - 1) is { } below ? GetExp() - below._requireExp : 0;
    public float expRate => Rate(GetCurrentExp(), GetMaxExp());

    // Stamina comes back with time; nothing is written until the server reports it anew.
    public int GetLastUpdatedStamina() => (int)_values.Get(eLordInfo.Stamina);

    /// <summary>Without a time it counts from now.</summary>
    public void SetStamina(int stamina, long updateTime = 0)
    {
        // A time below 1 counts as none given.
        _staminaTime = updateTime >= 1 ? updateTime : ServerClock.Now;
        _values.Set(eLordInfo.Stamina, stamina);
    }

    public int GetStamina()
    {
        var stored = GetLastUpdatedStamina();
        var max = GetMaxStamina();
        // A value at or above the maximum is returned uncut, so 120 of 100 stays 120 and does not
        // grow.
        if (_row == null || _staminaTime < 1 || stored >= max) return stored;

        // Buffs change the time per point, but not below the minimum of the constants table. The
        // Math.Max with 1 further down keeps the division from meeting 0.
        var interval = Math.Max(BuffAssistant.GetTotalOnUser_L(_row._staminaRegentime, eBUFF_STAT_KIND.AMOUNT_LORD_STAMINARECOVERY),
            TableConstData.Instance.CONST_LORD_STAMINA_RECOVERY_MINIMUM_LIMIT);
        var passed = Math.Abs(ServerClock.Now - _staminaTime);
        // Only whole intervals count: 40 stored, 950 passed and an interval of 300 give 43. The
        // remaining 50 are not lost, since _staminaTime stays where it was.
        return (int)Math.Min(max, stored + passed / Math.Max(1, interval));
    }

    public int GetMaxStamina() => _row == null ? 0 : (int)BuffAssistant.GetTotalOnUser_U(_row._stamina, eBUFF_STAT_KIND.LORD_MAXSTAMINA);
    public bool IsFullStamina() => GetStamina() >= GetMaxStamina();
    public float staminaRate => Rate(GetStamina(), GetMaxStamina());

    /// <summary>Buffs make it cheaper, but never free.</summary>
    public bool IsStaminaEnough(int required) =>
        GetStamina() >= Math.Max(Math.Min(1, required), BuffAssistant.GetTotalOnUser_L(required, eBUFF_STAT_KIND.LORD_STAMINA_CONSUMPTION));

    public long GetSack() => _values.Get(eLordInfo.Sack);
    public void SetSack(long sack) => _values.Set(eLordInfo.Sack, sack);
    public long GetMaxSack() => _row == null ? 0 : BuffAssistant.GetTotalOnUser_U(_row._sackMaxPoint, eBUFF_STAT_KIND.VIP_STACK_POINT);
    public float sackRate => Rate(GetSack(), GetMaxSack());

    /// <summary>
    /// A maximum below 1 gives 0 instead of a division by zero. The result is not capped, so 120 of
    /// 100 gives 1.2.
    /// </summary>
    static float Rate(long value, long max) => max < 1 ? 0 : (float)value / max;

    // Skill points to spend, by preset and kind
    public bool SetSkillPoint(int preset, int kind, int points)
    {
        // A preset or kind out of range leaves the points as they are and returns false.
        if (!IsSkill(preset, kind)) return false;
        _skillPoints[preset, kind] = points;
        return true;
    }

    /// <summary>
    /// Takes the kind before the preset, the reverse of SetSkillPoint. Both are ints, so the
    /// compiler accepts a swapped call.
    /// </summary>
    public int GetSkillPoint(int kind, int preset) => IsSkill(preset, kind) ? _skillPoints[preset, kind] : 0;
    /// <summary>
    /// Sums the unspent points of all kinds. HasLearnt compares this with the level's total: 7 left
    /// of 10 means that some are spent.
    /// </summary>
    public int RemainSkillPoint(int preset) => Enumerable.Range(0, SkillKinds).Sum(kind => GetSkillPoint(kind, preset));
    public int GetTotalSkillPoint() => _row?.TotalPoint() ?? 0;
    /// <summary>Some points of the preset are spent.</summary>
    public bool HasLearnt(int preset) => RemainSkillPoint(preset) < GetTotalSkillPoint();

    static bool IsSkill(int preset, int kind) => preset is >= 0 and < LORD_SKILL_PRESET_MAX && kind is >= 0 and < SkillKinds;

    // Worn equipment; slots go by its type, from 1
    public IReadOnlyList<EQUIPMENT_INFO> getEquipInfo => _equipments;

    /// <summary>Takes what is worn out of a list; slots that it leaves out keep theirs.</summary>
    public void SetEquipments(IEnumerable<EQUIPMENT_INFO> equipments)
    {
        // Only the list is emptied; a caller who wants bare slots as well has to call
        // ClearSlotItems.
        _equipments.Clear();
        foreach (var equipment in equipments)
        {
            if (equipment._state != (int)Inventory.EQUIPMENT_STATE.EQUIP) continue;
            SetSlotItem(equipment._type, equipment._id);
            _equipments.Add(equipment);
        }
    }

    public EQUIPMENT_INFO? GetEquipmentInfo(long id) => _equipments.Find(equipment => equipment._id == id);
    /// <summary>
    /// An unknown type gives 0, the same as an empty slot.
    /// </summary>
    public long GetSlotItem(int type) => _slots.ElementAtOrDefault(type - 1);
    public bool RemoveItemInSlot(int type) => SetSlotItem(type, 0);
    public void ClearSlotItems() => Array.Clear(_slots);

    public bool SetSlotItem(int type, long id)
    {
        // Types 1 to 6 map to indexes 0 to 5; others change nothing and return false.
        if (type is < 1 or > EquipmentTypes) return false;
        _slots[type - 1] = id;
        return true;
    }

    // Battle power, as the server counts it
    public void SetAllBattlePower(long total, int ship, int striking, int house, int lord, int making, int research)
    {
        _battlePower = total;
        ((ReadOnlySpan<int>)[ship, striking, house, lord, making, research]).CopyTo(_battlePowers);
    }

    public long GetBattlePower() => _battlePower;
    /// <summary>
    /// Kinds index the array by their value less 1, so they must keep the order of
    /// SetAllBattlePower: 1 is ship, 2 striking, 3 house, 4 lord, 5 making, 6 research. A value
    /// beyond these gives 0.
    /// </summary>
    public long GetBattlePowerByKind(BattlePower_Kind kind) =>
        kind == BattlePower_Kind.TOTAL ? _battlePower : _battlePowers.ElementAtOrDefault((int)kind - 1);

    // Sprites of a portrait
    public string GetBustImageName() => GetBustImageName(GetImage());
    /// <summary>
    /// The number of digits belongs to the sprite's name and differs between these methods: image 7
    /// is "07" here but "007" in GetSmallImageName.
    /// </summary>
    public static string GetBustImageName(int image) => $"Lord_BustShot_{image:00}";
    public static string GetSmallImageName(int image) => $"Lord_Round_{image:000}";
    public static string GetSmallImageName2(int image) => $"Lord_pic_{image:00}";
    public static string GetFullImageName(int image) => $"Lord_{image:000}_Full";
    public static string GetStoryPortraitImageName(int image) => $"Portrait_{image:00}";
    public static string GetPortraitImageName(int image) => $"CA_Lord_{image:00}";
    public static string GetSketchImageName(int image) => $"Lord_Sketch_{image:00}";
}
