using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>The lord: name and looks, experience, stamina, skills in their presets.</summary>
sealed class LordDesk : Desk
{
    /// <summary>Skill points travel in groups, one for each of the lord's presets.</summary>
    internal const int SkillPresets = 4, SkillCategories = TableLordSkillInfo.Categories;

    /// <summary>The intro is over; the player starts in the port.</summary>
    internal const sbyte IntroSeen = 2;

    /// <summary>Nobody else may be called so.</summary>
    internal static bool IsTaken(State state, string name, Player? by = null) => Neighbours.HasLord(name)
        || state.Players.Exists(other => other != by && string.Equals(other.Name, name, StringComparison.OrdinalIgnoreCase));

    void GS_LORD_BASE_SET_REQ(Fb.GS_LORD_BASE_SET_REQ request)
    {
        var (name, portrait, ticket, count) = (request.Name.Trim(), request.ImageID, request.UseItemKind, request.UseCount);
        var isFirst = Me.Intro < IntroSeen;   // it is free
        var renames = portrait == 0 || isFirst;
        var result = Judge(renames && !Naming.IsLord(name) ? LordNameResult.Forbidden
            : renames && IsTaken(Server.State, name, Me) ? LordNameResult.Taken
            : !isFirst && (renames ? name == Me.Name : portrait == Me.Portrait) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        var pays = TableItemInfo.Instance.Get(ticket) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_TICKET } item
            && item.GetTicketType() == (renames ? eTICKET_TYPE.TICKET_LORD_NAME : eTICKET_TYPE.TICKET_LORD_PORTRAIT);
        if (result == 0 && ticket > 0 && (!pays || count < 1 || !Holds([(ticket, count)]))) result = R_FAIL_PRODUCT_CONDITION_ITEM;
        if (result == 0 && !isFirst)
            result = Pay(new(Gold: ticket > 0 ? 0 : renames ? GoldPrice.NewName : TableConstData.Instance.CONST_LORD_PORTRAIT_CHANGE_GOLD));
        if (result == 0)
        {
            if (ticket > 0) Spend(ticket, count);
            if (renames) Me.Name = name;
            if (portrait > 0) Me.Portrait = portrait;
        }
        Send(b => b.GS_LORD_BASE_SET_ACK(result, Me.Uid, GoldCur: Me.Gold, UseItemKind: ticket,
            UseCount: (int)Me.Items.GetValueOrDefault(ticket), ImageID: Me.Portrait, Name: Me.Name));
        if (result == 0) At<SeaDesk>().ShowLord();
    }

    void GS_LORD_GET_REQ(Fb.GS_LORD_GET_REQ request)
    {
        var id = request.UserID;
        var (lord, who, alliance) = (Server.State.Players.Find(player => player.Uid == id), Server.Chat.Find(id), Server.Alliances.Of(id));
        var result = Judge(who == null ? R_FAIL_GUILD_NOT_FINDUSER : R_OK);
        if (who == null || result != 0) Send(b => b.GS_LORD_GET_ACK(result, id));
        else if (lord == null)
            Send(b => b.GS_LORD_GET_ACK(0, id, Level: who.Level, Exp: ExperienceOf(who), ImageID: who.Face, Name: who.Name,
                GuildID: alliance?.Id ?? 0, GuildNickName: alliance?.Tag ?? "", OpenPrivacy: 0));
        else Send(b => b.GS_LORD_GET_ACK(0, id, Level: lord.Level, Exp: lord.Exp, Stamina: lord.Stamina, StaminaStartTime: lord.StaminaAt,
            ImageID: lord.Portrait, Name: lord.Name, SkillPoint: new short[SkillCategories],
            EquipInfos: lord.Equipment.Where(piece => piece.Worn).Select(piece => EquipmentDesk.Equipment(b, piece)),
            GuildID: alliance?.Id ?? 0, GuildNickName: alliance?.Tag ?? "", OpenPrivacy: lord.Options?.OpenPrivacy ?? 1));
    }

    /// <summary>Neighbours are on their way to the next level, each somewhere else.</summary>
    static long ExperienceOf(Person who)
    {
        var from = TableLordInfo.Instance.Get(who.Level - 1)?._requireExp ?? 0;
        return from + Math.Max(0, (TableLordInfo.Instance.Get(who.Level)?._requireExp ?? 0) - from) * (who.Id % 97) / 100;
    }

    /// <summary>What a fight teaches, with all that makes the lord learn faster.</summary>
    internal int Learnt(int experience) => (int)At<StrengthDesk>().Buffed(experience, eBUFF_STAT_KIND.LORD_EXPERIENCE);

    /// <summary>Adds experience; new levels come with it, and the client hears of them after the answer.</summary>
    /// <param name="item">Used up for it, or 0.</param>
    internal void AddExperience(long exp, int item = 0)
    {
        var before = Me.Level;
        Me.Exp += exp;
        while (TableLordInfo.Instance.Get(Me.Level) is { } row && Me.Exp >= row._requireExp
            && TableLordInfo.Instance.Get(Me.Level + 1) != null) Me.Level++;
        int[] gifts = Me.Level > before ? [Hourglass15] : [], counts = Me.Level > before ? [Me.Level - before] : [];
        if (gifts.Length > 0)
        {
            Gain(Hourglass15, counts[0]);
            At<MailDesk>().TellAway("SYSTEM_MAIL_LORD_LEVEL_TITLE", "SYSTEM_MAIL_LORD_LEVEL_TEXT", new($"{Me.Level}"),
                new(MailDesk.Listed([(Hourglass15, counts[0])])));
        }
        Push(() =>
        {
            Send(b => b.GS_LORD_LEVELUP_ACK(0, item, UseCount: (int)Me.Items.GetValueOrDefault(item), Level: Me.Level, Exp: Me.Exp,
                AddItemKind: gifts, AddItemCount: counts, AddItemsTotal: Items(b, gifts)));
            if (gifts.Length == 0) return;
            Send(b => b.GS_LORD_SKILLPOINT_SET_ACK(0, Enumerable.Range(0, SkillPresets).SelectMany(preset =>
                Unspent((byte)preset).Select((points, category) => b.SKILL_POINT((byte)category, points, (byte)preset)))));
        });
    }

    internal int MostStamina => TableLordInfo.Instance.Get(Me.Level) is { } row
        ? (int)At<StrengthDesk>().Whole(row._stamina, eBUFF_STAT_KIND.LORD_MAXSTAMINA) : 0;

    /// <summary>Brings the stamina up to this moment.</summary>
    internal void Rest()
    {
        var interval = Math.Max(1,
            (long)At<StrengthDesk>().Buffed(TableLordInfo.Instance.Get(Me.Level)?._staminaRegentime ?? 1,
                eBUFF_STAT_KIND.AMOUNT_LORD_STAMINARECOVERY));
        var (most, points) = (MostStamina, (LocalServer.Now - Me.StaminaAt) / interval);
        Me.StaminaAt += points * interval;
        if (Me.Stamina < most) Me.Stamina = (int)Math.Min(most, Me.Stamina + points);
    }

    Dictionary<int, short> Skills(byte preset) => Me.Skills.TryGetValue(preset, out var skills) ? skills : Me.Skills[preset] = [];

    /// <summary>The points of a preset that are not spent.</summary>
    internal short[] Unspent(byte preset)
    {
        var points = new short[SkillCategories];
        TableLordInfo.Instance.Get(Me.Level)?._skillPoint.CopyTo(points, 0);
        foreach (var (kind, level) in Skills(preset)) points[Category(kind)] -= level;
        return points;
    }

    /// <summary>Categories are numbered in hundreds in the table, from 0 in messages.</summary>
    static int Category(int skill) => Math.Clamp((TableLordSkillInfo.Instance.Get(skill, 0)?.lsCategory ?? 1) - 1, 0, SkillCategories - 1);

    void GS_LORD_SKILLUPGRADE_REQ(Fb.GS_LORD_SKILLUPGRADE_REQ request)
    {
        var (kind, preset, points) = (request.SkillKind, request.SkillPresetNum, request.SkillPointCnt);
        var skills = Skills(preset);
        var level = skills.GetValueOrDefault(kind);
        var next = TableLordSkillInfo.Instance.Get(kind, level + points);
        var result = Judge(points < 1 || preset >= SkillPresets || next == null ? R_FAIL_COMMON_WRONG_REQ
            : Unspent(preset)[Category(kind)] < points
                || !TableLordSkillInfo.Instance.Get(kind, 0)!.reqParents.TrueForAll(parent =>
                    skills.GetValueOrDefault(parent._kind) >= parent._level) ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result == 0) skills[kind] = level += points;
        Send(b => b.GS_LORD_SKILLUPGRADE_ACK(result, request.SkillCategory, kind, level, Unspent(preset)[Category(kind)], preset));
    }

    void GS_LORDSKILL_INIT_GOLD_REQ(Fb.GS_LORDSKILL_INIT_GOLD_REQ request) =>
        Forget(request.SkillPresetNum,
            Judge(UseForGold(ITEM_LORD_SKILL_INIT, BagDesk.GoldFor(ITEM_LORD_SKILL_INIT)) == 0 ? R_OK : R_FAIL_NO_GOLD));

    internal void Forget(byte preset, int result)
    {
        int[] forgotten = result == 0 ? [.. Skills(preset).Keys] : [];
        if (result == 0) Skills(preset).Clear();
        Send(b => b.GS_LORDSKILL_INIT_GOLD_ACK(result, Unspent(preset), forgotten, Me.Gold, preset));
    }

    internal void SendSkillPresets() =>
        Send(b => b.GS_LORD_SKILL_PRESET_INFO_GET_NFY(MaxPresetCount: SkillPresets - 1, CurPresetNum: Me.SkillPreset,
            SkillPresetCoolTime: Me.SkillsChangedAt));
    void GS_LORD_SKILL_PRESET_INFO_GET_REQ(Fb.GS_LORD_SKILL_PRESET_INFO_GET_REQ request) => SendSkillPresets();

    void GS_LORD_SKILL_PRESET_NUM_SET_REQ(Fb.GS_LORD_SKILL_PRESET_NUM_SET_REQ request)
    {
        const int Slack = 1;   // between the clocks of both sides
        var free = Me.SkillsChangedAt + TableConstData.Instance.CONST_LORD_SKILL_CHANGE_COOLTIME - Slack;
        var result = Judge(request.PresetNum >= SkillPresets ? R_FAIL_COMMON_WRONG_REQ : LocalServer.Now < free ? R_FAIL_COMMON_WRONG_REQ
            : R_OK);
        if (result == 0) (Me.SkillPreset, Me.SkillsChangedAt) = (request.PresetNum, LocalServer.Now);
        Send(b => b.GS_LORD_SKILL_PRESET_NUM_SET_ACK(result, Me.SkillPreset, Me.SkillsChangedAt));
    }

    internal void Tire(int points)
    {
        Me.Stamina -= points;
        Push(() => Send(b => b.GS_LORD_STAMINA_UPDATE_ACK(0, Me.Stamina)));
    }
}
