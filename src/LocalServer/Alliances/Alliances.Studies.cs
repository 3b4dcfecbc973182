namespace GaleHarbour.Server;

// What an alliance learns: the leader opens a research, members bring what it needs, and after a while all have something of it.
public sealed partial class Alliances
{
    const int GiftsOfNeighbour = 4;

    /// <summary>Researches, and skills that the alliance uses for a while.</summary>
    internal static IEnumerable<int> Learnable =>
        TableGuildResearchUIInfo.Instance.GetAll().Keys.Concat(TableGuildSkillUIInfo.Instance.GetAll().Keys);

    internal static AllianceStudy Study(Alliance alliance, int kind)
    {
        if (!alliance.Studies.TryGetValue(kind, out var study)) alliance.Studies.Add(kind, study = new());
        return study;
    }

    /// <summary>What is the alliance's own, not each member's, as its researches have raised it.</summary>
    static double Raised(Alliance alliance, eBUFF_STAT_KIND stat, double value)
    {
        const int Owner = (int)eBUFF_OWNERTYPE.USER;
        var table = new BuffTable();
        table.SetTag(alliance.Id, Owner);
        foreach (var (kind, study) in alliance.Studies.Where(each => GuildLearning.IsResearch(each.Key)))
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(alliance.Id, Owner, study.Level,
                GuildLearning.Row(kind, study.Level)?.buffElems ?? []));
        return table.GetTotal((int)stat, value, new BuffPredUserDefault().Option(alliance.Id, 0, 0));
    }

    static (bool, int?) FieldOf(int kind) => (GuildLearning.IsResearch(kind), GuildLearning.Row(kind, 0)?._category);

    /// <summary>It has another level, nobody is at it, and the alliance has learned enough before.</summary>
    static bool CanOpen(Alliance alliance, int kind)
    {
        var study = Study(alliance, kind);
        return study.State == AllianceStudy.Closed && GuildLearning.Row(kind, study.Level + 1) != null
            && GuildLearning.Row(kind, study.Level) is { } row
            && row._researchCount <= alliance.Studies.Count(each => GuildLearning.IsResearch(each.Key) && each.Value.Level > 0)
            && row.reqParents.All(need => need._kind == 0 || Study(alliance, need._kind).Level >= need._level);
    }

    static IEnumerable<AllianceStudy> Field(Alliance alliance, int kind) =>
        Learnable.Where(other => FieldOf(other) == FieldOf(kind)).Select(other => Study(alliance, other));

    /// <summary>Members bring things for one research of a field at a time; what was brought for another one waits.</summary>
    internal bool Open(Alliance alliance, int kind)
    {
        if (!CanOpen(alliance, kind) || Field(alliance, kind).Any(study => study.State == AllianceStudy.Learning)) return false;
        foreach (var other in Field(alliance, kind)) other.State = AllianceStudy.Closed;
        Study(alliance, kind).State = AllianceStudy.Open;
        return true;
    }

    /// <summary>Who has been there for long knows something, and has some honour left: a reason to join.</summary>
    /// <param name="isNew">Its log begins, too.</param>
    void LearnFirst(bool isNew)
    {
        const int Learned = 14, Honour = 1500;
        foreach (var alliance in State.Alliances.Where(alliance => alliance.Id >= SeaThing.FirstId
            && !alliance.Studies.Values.Any(study => study.Level > 0)))
        {
            for (var i = 0; i < Learned; i++)
            {
                var kind = Learnable.Where(kind => CanOpen(alliance, kind)).OrderBy(kind => Study(alliance, kind).Level)
                    .ThenBy(kind => (kind * 31 + alliance.Id) % 17).FirstOrDefault();
                if (kind == 0) break;
                Study(alliance, kind).Level++;
                if (!isNew) continue;
                Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_RESEARCH_COMPLETE, "", kind: kind, level: Study(alliance, kind).Level);
                alliance.Log[0].At = alliance.Founded + 5 * OneDay * (i + 2);
            }
            alliance.Honour += Honour;
        }
    }

    /// <summary>Neighbours who lead choose by themselves.</summary>
    void Choose(Alliance alliance)
    {
        if (LeaderOf(alliance) is not { IsNeighbour: true }) return;
        foreach (var field in Learnable.GroupBy(FieldOf))
            if (field.All(kind => Study(alliance, kind).State == AllianceStudy.Closed))
                foreach (var kind in field.OrderBy(kind => Study(alliance, kind).Level))
                    if (Open(alliance, kind)) break;
    }

    /// <summary>Notes a gift. The last one begins the learning.</summary>
    /// <param name="present">What the giver gets for it.</param>
    internal void Give(Alliance alliance, Person giver, int kind, int good, int amount, int present = 0)
    {
        var study = Study(alliance, kind);
        var row = GuildLearning.Row(kind, study.Level)!;
        study.Brought[good] = Math.Min(row._requirements[good]._max, study.Brought[good] + amount);
        alliance.Honour += row._requirements[good]._honor;
        if (alliance.Members.TryGetValue(giver.Id, out var member)) member.Contribution += row._requirements[good]._honor;
        Tell(alliance, session => session.At<StudiesDesk>().TellGift(alliance, giver, kind, present));
        if (!GuildGift.Goods.All(each => study.Brought[each] >= row._requirements[each]._max)) return;
        study.State = AllianceStudy.Learning;
        study.Began = LocalServer.Now;
        study.Ends = LocalServer.Now + row._reqSecond;
        Tell(alliance, session => session.At<StudiesDesk>().SendStudies(alliance));
    }

    void Learn(Alliance alliance, int kind)
    {
        var study = Study(alliance, kind);
        study.Level = (short)(study.Level + 1);
        study.State = AllianceStudy.Closed;
        study.Brought = new long[4];
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_RESEARCH_COMPLETE, "", kind: kind, level: study.Level);
        Choose(alliance);
        Tell(alliance, session => session.At<AllianceDesk>().SendAlliance(alliance, quietly: true));   // it may have more seats
        Tell(alliance, session => session.At<StudiesDesk>().SendStudies(alliance));
    }

    /// <summary>A neighbour brings something, too.</summary>
    void BringSomething(Alliance alliance)
    {
        var open = alliance.Studies.Where(study => study.Value.State == AllianceStudy.Open).Select(study => study.Key).ToList();
        Person[] members = [.. Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (open.Count == 0 || members.Length == 0) return;
        var (kind, who) = (open[server.Chance.Next(open.Count)], members[server.Chance.Next(members.Length)]);
        var row = GuildLearning.Row(kind, Study(alliance, kind).Level)!;
        int[] lacking = [.. GuildGift.Goods.Where(good => Study(alliance, kind).Brought[good] < row._requirements[good]._max)];
        var good = lacking[server.Chance.Next(lacking.Length)];
        Give(alliance, who, kind, good, GiftsOfNeighbour * GuildGift.Unit(row, good, who.Level));
    }
}
