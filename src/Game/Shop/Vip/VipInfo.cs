namespace GaleHarbour;

/// <summary>The player's VIP level with its buffs, and the bonus that can be taken once on each of thirty days.</summary>
public sealed class VipInfo
{
    const int TABLEID_USER_VIP = (int)eBUFF_CONTENTS_TYPE.BUFF_VIP;
    const int CareNone = 0, CareReceived = 2;

    BuffController? m_buffCtrler;

    /// <summary>0 for who is no patron yet.</summary>
    public int Level { get; set; }
    public long Point { get; set; }
    public int VipCareState { get; set; }
    public int BonusGetLevel { get; private set; }
    /// <summary>The last day whose bonus was taken; 0 for none.</summary>
    public int BonusDay { get; private set; }
    public long BonusLastTime { get; private set; }
    /// <summary>The days whose bonus was taken, in order.</summary>
    public IReadOnlyList<int> attendedDays { get; private set; } = [];
    /// <summary>How long a day of the bonus is: 1 is an hour, 2 a minute.</summary>
    public int BonusRefreshTimeType { get; set; }

    public void Initialize(BuffController owner)
    {
        BonusRefreshTimeType = TableConstData.Instance.CONST_VIP_DAILY_BONUS_REFRESH_TIME_TYPE;
        m_buffCtrler = owner;
        owner.CreateTable(TABLEID_USER_VIP);
        owner.AttachToAffectedTable(TABLEID_USER_VIP);
    }

    /// <summary>Gives the player the buffs of a level, and takes those of the last one.</summary>
    public void SetBuff(int vipLevel)
    {
        if (m_buffCtrler is not { } buffs) return;
        buffs.DeleteAllBuffsIn(TABLEID_USER_VIP);
        if (TableVipInfo.Instance.Get(vipLevel) is { } row)
            buffs.AddBuffs(TABLEID_USER_VIP,
                TableBuffElemInfo.Instance.MakeBuffUnits(buffs.ownerID, buffs.ownerType, row.VipLevel, row.buffElems));
    }

    public void ResetInfo()
    {
        Level = 0;
        Point = 0;
        BonusGetLevel = 0;
        BonusDay = 0;
        BonusLastTime = 0;
        BonusRefreshTimeType = TableConstData.Instance.CONST_VIP_DAILY_BONUS_REFRESH_TIME_TYPE;
    }

    /// <param name="level">The level whose presents they are.</param>
    public void SetDailyBonusInfo(int level, IEnumerable<byte> days, long lastTime, int refreshTimeType)
    {
        BonusGetLevel = level;
        attendedDays = [.. days.Order().Select(day => (int)day)];
        BonusDay = attendedDays.LastOrDefault();
        BonusLastTime = lastTime;
        BonusRefreshTimeType = refreshTimeType;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    PatronDays Presents => new(BonusDay, BonusLastTime, BonusRefreshTimeType);

    /// <summary>Today's number among the thirty days; 0 when they are over.</summary>
    public int GetVipToday() => Presents.Today(ServerClock.Utc);
    /// <summary>How many days are left, with today.</summary>
    public int GetRemainDay() => GetVipToday() is > 0 and var today ? PatronDays.Days + 1 - today : 0;
    /// <summary>There is nothing to be taken now.</summary>
    public bool IsHasRewarded() => Presents.IsTaken(ServerClock.Utc);
    public long GetNextRefreshTime() => Presents.Period - ServerClock.Utc % Presents.Period;

    /// <summary>The level as it is called.</summary>
    public string Title => TableVipInfo.Instance.Get(Level) is { } row
        ? string.Format(Text(row.VipTextLevel), TableVipInfo.Instance.GetLevelInGroup(Level)) : Text("UI_VIP_TITLE");

    /// <summary>A present waits for the player.</summary>
    public bool HasPresent => Level > 0 && !IsHasRewarded();

    /// <summary>What a privilege is worth at a level, with its unit; empty below the level that brings it.</summary>
    public static string Worth(uint privilege, int level)
    {
        if (TableVipInfo.Instance.Get(level)?.buffElems.Find(elem => elem.uid == privilege) is not { } elem
            || TableStatDefineInfo.Instance.Get(elem) is not { } stat) return "";
        var amount = Math.Abs(stat.GetPrintedValue(TableBuffElemInfo.Instance.MakeQuantity(elem, level, true), elem.targetType));
        return elem.isAdditive ? string.Format(Text("UI_VIP_MINUTES"), $"{amount * 0.0001:#,0.#}") : $"{amount * 0.01:#,0.#}%";
    }

    public static void Send_GS_VIP_DAILY_BONUS_INFO_GET_REQ() => SendBytes<Fb.GS_VIP_DAILY_BONUS_INFO_GET_REQ>();

    public static void Send_GS_VIP_DAILY_BONUS_SET_REQ()
    {
        if (PublicMethod.IsBattleRoyalServer()) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_COMBINE_SERVER_BATTLE_NOT_FUNCTION"));
        else Ask(b => b.GS_VIP_DAILY_BONUS_SET_REQ());
    }

    /// <summary>The player has a care package that waits for them.</summary>
    public bool UseVIpCare() => VipCareState is not (CareNone or CareReceived);
}
