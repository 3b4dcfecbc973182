namespace GaleHarbour;

/// <summary>A mail as the lists show it; its contents come when it is opened.</summary>
public abstract class IMailTitle
{
    readonly string _received;

    protected IMailTitle(Fb.MAILTITLE record)
    {
        mailID = record.MailID;
        sendTime = record.SendTime;
        expireTime = record.ExpireTime;
        (category, mailType) = ((eMAIL_CATEGORY)record.MailCategory, (eMAIL_TYPE)record.MailType);
        IsRead = record.IsRead;
        IsKeep = record.IsKeep;
        hasAppendings = record.HasAppendings;
        IsBilling = record.IsBilling;
        CashPackKind = record.CashPackKind;
        jsonTitle = record.Title;
        _received = record.Summary;
        if (category != eMAIL_CATEGORY.GUILD_BOARD || _received.Split('&') is not [var guild, var lord, ..]) return;
        (shareUserName, _received) = (PublicUIMethod.MergeGuildAndLrodName(guild, lord), "");
    }

    public readonly long mailID, sendTime, expireTime;
    public readonly eMAIL_CATEGORY category;
    public readonly eMAIL_TYPE mailType;
    public bool IsRead;
    /// <summary>The player wants to keep it: it is not deleted by the way.</summary>
    public bool IsKeep;
    /// <summary>Something lies in it that was not taken yet.</summary>
    public bool hasAppendings;
    /// <summary>What it offers is paid.</summary>
    public bool IsBilling;
    /// <summary>The package that it offers; 0 for none.</summary>
    public int CashPackKind { get; protected set; }
    /// <summary>The ally who showed it to all; empty for the player's own mails.</summary>
    public readonly string shareUserName = "";

    protected readonly string jsonTitle;

    public string title { get; protected set; } = "";
    public string summary { get; protected set; } = "";

    /// <summary>What it tells of, for reports.</summary>
    public virtual eBATTLE_TYPE subtype => eBATTLE_TYPE.BATTLE_END;

    /// <summary>Whether it can be chosen together with others.</summary>
    public virtual bool CheckableItem => true;

    /// <summary>Says title and summary in the player's language.</summary>
    public void RefreshTitle()
    {
        summary = _received;
        Compose();
        if (shareUserName != "") summary = summary == "" ? shareUserName : $"{shareUserName}: {summary}";
    }

    protected abstract void Compose();

    protected static string Fill(string key, params object[] values) => MailJson.Fill(Text(key), values);

    /// <summary>The other party of a report; names of computer lords are said in the player's language.</summary>
    protected static string NameOf(string guild, string lord) =>
        PublicUIMethod.MergeGuildAndLrodName(guild, TableAINameInfo.Instance.Parse(lord));

    /// <summary>Lords are known by their castle. Posts of the Company and dens of pirates, whose names are codes, have none.</summary>
    internal static string LevelOf(string lord, int level) =>
        lord.StartsWith(TableConst.AT) ? PublicUIMethod.GetBuildingLevelString(level) : PublicUIMethod.GetCastleLevelString(level);

    protected static string NameOfGuildBuilding(int kind) => TableGuildBuildingInfo.Instance.Get(kind, 1) is { } row ? Text(row.NAME) : "";
}
