using static GaleHarbour.Things;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>What the player's alliance learns, and what he brings for it.</summary>
sealed class StudiesDesk : Desk
{
    const byte ForStudies = 2;

    static Offset<Fb.ASSET> Brought(FlatBufferBuilder b, AllianceStudy study) =>
        b.ASSET(study.Brought[0], study.Brought[1], 0, study.Brought[3]);

    internal void SendStudies(Alliance alliance)
    {
        var studies = Alliances.Learnable.Select(kind => (Kind: kind, Study: Alliances.Study(alliance, kind))).ToList();
        Send(b => b.GS_GUILD_REQUIRE_ASSET_LIST_NFY(studies
            .Select(each => b.GUILD_REQUIRE_ASSET(alliance.Id, ForStudies, each.Kind, Requirement: Brought(b, each.Study)))));
        Send(b => b.GS_GUILD_WORK_LIST_NFY(studies.Where(each => each.Study.State == AllianceStudy.Learning)
            .Select(each => b.GUILD_WORK(alliance.Id, (sbyte)eCOMMAND_TYPE.FIELD_GUILD_SKILL_RESEARCH_TYPE, Kind: each.Kind,
                Level: each.Study.Level, StartTime: each.Study.Began, CompleteTime: each.Study.Ends))));
        Send(b => b.GS_GUILD_BUFF_INFO_NFY(studies.Where(each => each.Study.RestsUntil > LocalServer.Now)
            .Select(each => b.GUILD_BUFF(alliance.Id, Kind: each.Kind, BuffLevel: (byte)each.Study.Level, StartTime: each.Study.UsedAt,
                ExpirationTime: each.Study.UsedUntil, CoolTime: each.Study.RestsUntil))));
        Send(b => b.GS_GUILD_SKILL_LIST_NFY(0, studies
            .Select(each => b.GUILD_SKILL_INFO(alliance.Id, each.Kind, each.Study.Level, (sbyte)each.Study.State))));
    }

    void GS_GUILD_SKILL_STATE_SET_REQ(Fb.GS_GUILD_SKILL_STATE_SET_REQ request)
    {
        var (mine, kind) = (MyAlliance, request.SkillKind);
        var result = Judge(!May(eGUILD_AUTH_LOCK_REQUIRE_RESEARCH_SKILL) ? R_FAIL_GUILD_BUILD_AUTH : !Server.Alliances.Open(mine!, kind)
            ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_SKILL_STATE_SET_ACK(result, Me.Uid, kind));
            return;
        }
        Server.Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_SKILL_STATE_SET_ACK(0, Me.Uid, kind, AllianceStudy.Open)));
        Server.Alliances.Note(mine!, eGUILD_LOG_TYPE.eGUILD_LOG_RESEARCH_OPEN, Me.Name, kind: kind);
    }

    /// <summary>The amounts are the table's, whatever the request says; it only names the good.</summary>
    void GS_GUILD_REQUIRE_ASSET_UPDATE_REQ(Fb.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ request)
    {
        const int Enough = -1;
        var (mine, kind, asked) = (MyAlliance, request.Kind, request.SupportAsset);
        var good = asked == null ? -1 : asked.Bread > 0 ? 0 : asked.Wood > 0 ? 1 : asked.Silver > 0 ? 3 : -1;
        if (request.Type == GuildTerms.ForHouses)
        {
            At<AllianceHousesDesk>().BringForHouse(request, good);
            return;
        }
        var study = mine?.Studies.GetValueOrDefault(kind);
        var row = study == null ? null : GuildLearning.Row(kind, study.Level);
        var member = mine?.Members[Me.Uid];
        var result = Judge(row == null || good < 0 || request.Type != ForStudies ? R_FAIL_COMMON_WRONG_REQ
            : study!.State != AllianceStudy.Open || study.Brought[good] >= row._requirements[good]._max ? Enough
            : member!.WaitsFor(kind) - LocalServer.Now > GuildGift.LongestWait ? R_FAIL_GUILD_ASSETSUPPORT_VALIDTIME : R_OK);
        var terms = result == 0 ? TermsOf(member!, good) : default;
        var unit = result == 0
            ? terms.Takes(GuildGift.Unit(row!, good, Me.Castle.Level), row!._requirements[good]._max - study!.Brought[good]) : 0;
        if (result == 0) result = PayGift(terms, good, unit, request.UserSubAsset);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK(result, mine?.Id ?? 0, Me.Uid, request.Type, Kind: kind, UserAsset: Stocks(b)));
            return;
        }
        ref var wait = ref member!.WaitsFor(kind);
        wait = Math.Max(LocalServer.Now, wait) + GuildGift.Wait;
        Me.Honour += row!._requirements[good]._honor;
        Server.Alliances.Give(mine!, Myself, kind, good, terms.Arrives(unit), terms.Present);
        EndOffer(member, terms);
        Count(eEVENTCONDITION_TYPE.DONATION_GUILD, 0, 1);
    }

    static Price PriceOf(int good, int amount) => good switch { 0 => new(Bread: amount), 1 => new(Wood: amount), _ => new(Silver: amount) };

    internal void TellGift(Alliance alliance, Person giver, int kind, int present)
    {
        var member = alliance.Members[giver.Id];
        var now = LocalServer.Now;
        Send(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK(0, alliance.Id, UserID: giver.Id, Type: ForStudies, Kind: kind,
            SupportAsset: Brought(b, Alliances.Study(alliance, kind)), UserAsset: Stocks(b), UserHonorPoint: Me.Honour,
            MemberContribution: member.Contribution, GuildHonor: alliance.Honour, BuildCoolTime: Math.Max(0, member.BuildWaits - now),
            BuildLastCoolTime: now, SkillCoolTime: Math.Max(0, member.Waits - now), SkillLastCoolTime: now, RewardItemKind: present,
            BuffSkillCoolTime: Math.Max(0, member.SkillWaits - now), BuffSkillLastCoolTime: now));
    }

    // ---- skills

    void GS_GUILD_BUFF_SET_REQ(Fb.GS_GUILD_BUFF_SET_REQ request)
    {
        var (mine, kind) = (MyAlliance, request.BuffKind);
        var result = Judge(!May(eGUILD_AUTH_LOCK_REQUIRE_RESEARCH_SKILL) ? R_FAIL_GUILD_BUILD_AUTH : R_OK);
        if (result == 0) result = Server.Alliances.Use(mine!, Myself, kind);
        if (result != 0) Send(b => b.GS_GUILD_BUFF_SET_ACK(result, mine?.Id ?? 0, BuffKind: kind));
    }

    /// <summary>A skill helps from now on, or has ended. A truce is one like any other.</summary>
    internal void TellSkill(Alliance alliance, Person caster, int kind, bool ends)
    {
        var skill = Alliances.Study(alliance, kind);
        var tellsItself = Alliances.IsTruce(kind, skill) && !ends && TakeTruce(alliance, caster, kind);
        Send(b => b.GS_GUILD_BUFF_SET_ACK(0, alliance.Id, IsDelete: (sbyte)(ends ? 1 : 0), BuffKind: kind, StartTime: skill.UsedAt,
            ExpireTime: skill.UsedUntil, GuildHonorCur: alliance.Honour, CoolTime: skill.RestsUntil, BuffLevel: (sbyte)skill.Level,
            UserID: caster.Id, Alarm: (sbyte)(tellsItself ? 0 : 1)));
        if (!ends) Send(b => b.GS_GUILD_BUFF_BUILDING_POS_ACK(0, alliance.Id, caster.Id,
            alliance.Houses.Where(house => house.Status == AllianceHouse.Built && AllianceWaters.Gathers(house.Kind))
                .Select(house => b.GUILD_BUFF_FIELD_POS((short)house.X, (short)house.Y))));
    }

    /// <summary>It lies over the port like that of a flag; one that is there and ends later goes on.</summary>
    /// <returns>False for a lord whose own ships are out to attack a port: he has no peace.</returns>
    bool TakeTruce(Alliance alliance, Person caster, int kind)
    {
        if (At<EffectsDesk>().MayHavePeace() is not R_OK and var why)
        {
            Push(() => Send(b => b.GS_ERROR_NFY(why, 0)));
            return false;
        }
        var skill = Alliances.Study(alliance, kind);
        if (Me.Works.Find(work => work.Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE) is { } truce)
            truce.End = Math.Max(truce.End, skill.UsedUntil);
        else
        {
            truce = new() { Id = Server.State.NextId(), Type = eCOMMAND_TYPE.ISLE_SHIELD_TYPE, Kind = kind, Start = skill.UsedAt,
                End = skill.UsedUntil };
            Me.Works.Add(truce);
            At<EffectsDesk>().NoteTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_ACTIVATION_GUILD_SKILL, (int)(truce.End - truce.Start));
            At<EffectsDesk>().TurnRaidersBack();
        }
        Send(b => b.GS_GUILD_BUFF_WORK_NFY(0, truce.Id, CommandType: (int)truce.Type, StartTime: truce.Start, ExpireTime: truce.End,
            BuffKind: kind, BuffLevel: (sbyte)skill.Level, CasterID: caster.Id));
        return true;
    }

    // ---- special gifts, for whoever often brings something

    /// <summary>A gift is five minutes of a harbour's output, and a minute is worth one gold.</summary>
    const int GiftGold = 5;
    const int GiftsToOffer = 4, SpecialLasts = 3600;

    /// <summary>Hourglasses of five minutes: for any work, for research and for construction.</summary>
    static readonly int[] _thanks = [Hourglass5, ScholarsHourglass5, MasonsHourglass5];

    internal static GiftTerms TermsOf(AllianceMember member, int good) =>
        member.Offer is { } offer && offer.Good == good && offer.Until > LocalServer.Now ? offer.Terms : default;

    /// <summary>Takes the price that the player was shown. If it is another by now, he pays nothing and sees the new one.</summary>
    internal int PayGift(GiftTerms terms, int good, int unit, Fb.ASSET? shown)
    {
        if ((shown?.Gold ?? 0) == terms.Gold) return Pay(terms.Gold > 0 ? new(Gold: terms.Gold) : PriceOf(good, unit));
        TellOffer();
        return R_FAIL_DISCORD_ASSET;
    }

    /// <summary>An offer is for the very next gift: whatever that was, it is over now, and a new one may come.</summary>
    internal void EndOffer(AllianceMember member, GiftTerms terms)
    {
        if (terms.Present != 0) Gain(terms.Present, 1);
        var had = member.Offer != null;
        member.Offer = ++member.Gifts % GiftsToOffer != 0 ? null
            : new(Server.Chance.GetItems(GuildGift.Goods, 1)[0], DrawTerms(), LocalServer.Now + SpecialLasts);
        if (had || member.Offer != null) TellOffer();
        if (member.Offer != null) Server.After(SpecialLasts + 1, TellOffer);
    }

    GiftTerms DrawTerms() => Server.Chance.Next(3) switch
    {
        0 when Me.Gold >= GiftGold => new(Gold: GiftGold),
        1 => new(Present: Server.Chance.GetItems(_thanks, 1)[0]),
        _ => new(Multiple: Server.Chance.Next(2, 4)),
    };

    internal void TellOffer()
    {
        if (MyAlliance?.Members.GetValueOrDefault(Me.Uid) is not { } member) return;
        var (bread, wood, silver) = (TermsOf(member, 0), TermsOf(member, 1), TermsOf(member, 3));
        Send(b => b.GS_GUILD_ASSET_BONUS_OPTION_NFY(b.ASSET_SUPPORT_OPTION(member.Gifts / GiftsToOffer, bread.Gold,
            BreadMultiple: (short)bread.Multiple, BreadRewardItemKind: bread.Present, WoodGoldRequireAmount: wood.Gold,
            WoodMultiple: (short)wood.Multiple, WoodRewardItemKind: wood.Present, SilverGoldRequireAmount: silver.Gold,
            SilverMultiple: (short)silver.Multiple, SilverRewardItemKind: silver.Present, InitTime: LocalServer.Now)));
    }
}
