namespace GaleHarbour;

/// <summary>What is known of something that stands on the sea map. It is handed on by value.</summary>
public record struct FieldObjBuilder
{
    const int FirstIsle = 1000, FirstMonster = 1100, FirstResource = 1200;

    public FieldType fieldType;
    /// <summary>The cell of its lower left corner.</summary>
    public short x, y;
    /// <summary>What kind of thing it is, and whether it burns, is shielded or under assault.</summary>
    public FieldCell cell;
    /// <summary>Id of who owns it: the player of an isle, the guild of a building; else its own.</summary>
    public long uid;
    public string title = "", titleTextKey = "";
    public int level, ndtKind;
    /// <summary>The recycle key of its model.</summary>
    public int realKind;
    /// <summary>How many cells it covers each way.</summary>
    public int size;

    // Isles
    public string guidNickName = "";
    public short flagID, symbolID, nationalID;
    public long guildID, userSN, createtime;
    public int lordImgIdx = -1;
    public short lordVipLv = -1;
    public AssalutState assalutState;
    public bool IsShieldSystem, IsPlunderEquipItem;
    public int isleRankEffectKind, battleRoyalStatus, selectorMenu;
    public long battleRoyalPoint;

    // Monsters
    public int variation, attribute, MultipleValue;
    /// <summary>What it gives to whoever fights it, however that ends.</summary>
    public int UnconditionalGiveItemKind;
    public bool IsJackpot, isWorldBoss;
    /// <summary>Who called it, if somebody did.</summary>
    public long ownerID;
    public long PrevHP, CurHP, maxHP, StartTime, ExpireTime;

    // Places to gather from
    public eRESOURCE_TYPE resourceType;
    public eFIELD_OBJECT_STATUS fieldObjStatus;
    public int ResourceBonusRatio;

    // Buildings of guilds
    public int durability, maxDurability;
    /// <summary>Where a cannon tower aims, in degrees.</summary>
    public int aim;
    public bool IsGuildRegion;

    public FieldObjBuilder(FieldType fieldType, Occupancy occupancy, short x, short y)
    {
        this.fieldType = fieldType;
        this.x = x;
        this.y = y;
        cell.occupancy = occupancy;
    }

    public readonly int posKey => Field.GetPosKey(x, y);
    public readonly Occupancy occupancy => cell.occupancy;
    public readonly bool IsIsle => occupancy is Occupancy.Isle or Occupancy.AssaultIsle or Occupancy.StoryIsle;
    public readonly bool IsGuildBuilding => occupancy is Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2;
    /// <summary>Its player is away with it; what is left is only a shadow.</summary>
    public readonly bool IsDeserted => occupancy == Occupancy.Isle && cell.assault;
    /// <summary>The server plays this lord.</summary>
    public readonly bool IsEmpireNPC => title?.Contains('@') ?? false;
    public readonly bool IsNotoriousPirate => IsEmpireNPC && guidNickName == GameDefine.NOTORIOUS_PIRATE_GUILD;

    public void CalcSize() => size = isWorldBoss ? 3 : occupancy >= Occupancy.Isle ? 2 : 1;

    /// <summary>Whether both look the same to the player; what changes often, such as strength, is left out.</summary>
    public readonly bool LooksLike(in FieldObjBuilder other) =>
        (posKey, ndtKind, level, realKind, cell.bitFields, title) == (other.posKey, other.ndtKind, other.level, other.realKind,
            other.cell.bitFields, other.title)
        && (flagID, guidNickName, symbolID, nationalID, IsPlunderEquipItem, IsShieldSystem) == (other.flagID, other.guidNickName,
            other.symbolID, other.nationalID, other.IsPlunderEquipItem, other.IsShieldSystem)
        && (battleRoyalStatus, UnconditionalGiveItemKind, isleRankEffectKind) == (other.battleRoyalStatus, other.UnconditionalGiveItemKind,
            other.isleRankEffectKind)
        && (durability, aim, resourceType, ResourceBonusRatio) == (other.durability, other.aim, other.resourceType,
            other.ResourceBonusRatio);

    public override readonly string ToString() => $"({x}, {y}) {cell} lv:{level} k:{realKind}";

    static int Model(int subKind) => KindId.GetKindValue(RecycleType.Object, subKind);
    /// <summary>Those of the highest gold levels look alike.</summary>
    public static int Castle(int level) => Model(Math.Min(FirstIsle + level, (int)KIND_OBJ.F_Castle_Lv35));

    /// <summary>The isle of a player, or one that he has sent out to attack.</summary>
    public static FieldObjBuilder Isle(FieldType type, Fb.FIELD_ISLE isle, bool assaults)
    {
        var status = (eFIELD_ISLE_STATUS)isle.Status;
        var made = new FieldObjBuilder(type, assaults ? Occupancy.AssaultIsle : Occupancy.Isle, isle.PosX, isle.PosY)
        {
            uid = isle.UID, userSN = isle.UserSN, level = isle.Level, ndtKind = isle.Kind, realKind = Castle(isle.Level),
            createtime = isle.CreateTime,
            title = isle.UID == User.Instance.UID ? User.Instance.LORD.GetName() : isle.CharName,
            guidNickName = isle.GuildNickName, flagID = isle.GuildFlagInfo?.FlagID ?? 0, symbolID = isle.GuildFlagInfo?.SymbolID ?? 0,
            nationalID = isle.GuildNation, guildID = isle.GuildID,
            lordImgIdx = isle.LordImgIndex, lordVipLv = isle.LordVipLevel, IsPlunderEquipItem = isle.IsPlunderEquipItem != 0,
            UnconditionalGiveItemKind = isle.AIBonus,
            IsShieldSystem = status.HasFlag(eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD_SYSTEM), battleRoyalStatus = isle.BattleRoyalStatus,
            battleRoyalPoint = isle.BattleRoyalPoint,
            isleRankEffectKind = PublicMethod.IsBattleRoyalServer() ? 0 : isle.IsleRankEffectKind,
        };
        made.cell.fire = PublicMethod.UsingIsleFireFlag((uint)status);
        made.cell.shield = status.HasFlag(eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD);
        made.cell.assault = status.HasFlag(eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_ASSAULT);
        made.assalutState = assaults ? AssalutState.AssalutIsle : made.cell.assault ? AssalutState.MainIsle : AssalutState.None;
        return made;
    }

    /// <summary>An isle of a story; null when nobody knows its kind.</summary>
    public static FieldObjBuilder? StoryIsle(FieldType type, Fb.FIELD_STORY isle)
    {
        var made = new FieldObjBuilder(type, Occupancy.StoryIsle, isle.PosX, isle.PosY) { uid = isle.UID, ndtKind = isle.Kind,
            selectorMenu = isle.Menu };
        if (isle.UID == User.Instance.UID) (made.level, made.title) = (Territory.Instance.GetCastleLevel(), User.Instance.LORD.GetName());
        else if (TableFieldIsleInfo.Instance.Get(isle.Kind) is { } row)
        {
            made.level = isle.Level;
            made.title = Text(row.name);
            made.titleTextKey = row.name;
        }
        else return null;
        made.realKind = Castle(made.level);
        return made;
    }

    /// <summary>A monster or a merchant; null when nobody knows its kind.</summary>
    /// <param name="boss">What is known besides of a boss that all players fight.</param>
    public static FieldObjBuilder? Monster(FieldType type, Fb.FIELD_MONSTER monster, Fb.WORLDBOSS? boss)
    {
        if (TableMonsterInfo.Instance.Get(monster.Kind) is not { } row) return null;
        var occupancy = row.GetMonsterCategory() switch
        {
            eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID => Occupancy.MermaidIsleRaidMonster,
            eMONSTER_CATEGORY.MONSTER_RAID or eMONSTER_CATEGORY.MONSTER_WORLDBOSS => Occupancy.RaidMonster,
            _ => boss != null || TableMonsterInfo.IsStoryWorldBoss(monster.Kind) ? Occupancy.RaidMonster : Occupancy.Monster,
        };
        var made = new FieldObjBuilder(type, occupancy, monster.PosX, monster.PosY)
        {
            uid = monster.UID, ownerID = monster.UserID, ndtKind = monster.Kind, level = row.MonsterLevel,
            realKind = Model(FirstMonster + row.MonsterRecyclerKind), title = Text(row.MonsterName), titleTextKey = row.MonsterName,
            variation = row.MonsterVariation, attribute = monster.Attribute, UnconditionalGiveItemKind = monster.GiveItemKind,
            MultipleValue = monster.MultipleValue, IsJackpot = monster.IsJackpot > 0,
        };
        if (boss != null)
        {
            made.isWorldBoss = true;
            made.CurHP = boss.HP;
            made.maxHP = row.MonsterHP;
            made.StartTime = boss.StartTime;
            made.ExpireTime = boss.ExpireTime;
        }
        return made;
    }

    /// <summary>A place to gather from; null when nobody knows its kind.</summary>
    public static FieldObjBuilder? Resource(FieldType type, Fb.FIELD_RESOURCE resource)
    {
        if (TableFieldResourceInfo.Instance.Get(resource.Kind) is not { } row) return null;
        return new FieldObjBuilder(type, Occupancy.Resource, resource.PosX, resource.PosY)
        {
            uid = resource.UID, ndtKind = resource.Kind, level = row.level, resourceType = (eRESOURCE_TYPE)row.resourceType,
            realKind = Model(FirstResource + row.resourceType), title = Text(row.name), titleTextKey = row.name,
            fieldObjStatus = (eFIELD_OBJECT_STATUS)resource.Status, ResourceBonusRatio = resource.BonusRatio,
        };
    }

    /// <summary>What a guild has built; null when nobody knows its kind.</summary>
    public static FieldObjBuilder? Guild(FieldType type, Fb.FIELD_GUILD building)
    {
        if (TableGuildBuildingInfo.Instance.Get(building.Kind, building.Level) is not { } row) return null;
        var guild = building.GuildNickName;
        return new FieldObjBuilder(type, building.Kind is KIND_BUILD_GUILD_CANNON_TOWER or KIND_BUILD_GUILD_FENCE
            ? Occupancy.GuildBuild_1x1 : Occupancy.GuildBuild_2x2, building.CellX, building.CellY)
        {
            uid = building.GuildID, ndtKind = building.Kind, level = building.Level, realKind = Model(building.Kind),
            title = type == FieldType.STORY ? Text(row.NAME) : $"[{guild}] {Text(row.NAME)}", titleTextKey = row.NAME,
            guidNickName = guild, flagID = building.GuildFlagInfo?.FlagID ?? 0, symbolID = building.GuildFlagInfo?.SymbolID ?? 0,
            nationalID = building.GuildNation, createtime = building.DisposTime,
            durability = building.HP, maxDurability = row.DURABILITY,
            aim = building.Kind == KIND_BUILD_GUILD_CANNON_TOWER ? (int)building.Value1 : 0,
            resourceType = AllianceWaters.Gathers(building.Kind) ? (eRESOURCE_TYPE)building.Value1 : 0,
            IsGuildRegion = building.IsGuildRegion != 0,
        };
    }
}
