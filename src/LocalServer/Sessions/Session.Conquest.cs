namespace GaleHarbour.Server;

/// <summary>Who has had every city rules the sea. For a day that does all harbours good, and those of that alliance more.</summary>
public sealed partial class Session
{
    const int ForAll = 1, ForRulers = 2, KeptRulers = 3;

    static bool IsBlessing(Work work) => work.Type == eCOMMAND_TYPE.BUFF_WORK && !IsPrize(work);

    internal void Bless(Alliance rulers)
    {
        // The same effect counts once, so the rulers have their own in place of that of all.
        foreach (var row in TableMarentineRewardInfo.Instance.GetListByTarget(rulers.Members.ContainsKey(Me.Uid) ? ForRulers : ForAll))
        {
            var work = Me.Works.Find(work => IsBlessing(work) && work.Kind == row.rewardKind);
            if (work == null)
                Me.Works.Add(work = new() { Id = _server.State.NextId(), Type = eCOMMAND_TYPE.BUFF_WORK, Kind = row.rewardKind });
            (work.Level, work.Start) = ((long)eBUFF_CONTENTS_TYPE.BUFF_MARENTINE_CONQUEST, LocalServer.Now);
            work.End = work.Start + row.rewardTime;
            Answer(new(work.Type, work.Kind, 1) { Work = work }, R_OK);
        }
        Send(b => b.GS_GUILD_CONQUEST_COMPLETE_NFY(rulers.Id, 0, GuildName: rulers.Name, GuildNickName: rulers.Tag));
        SendRulers();
    }

    /// <summary>Who has ruled the sea last.</summary>
    void SendRulers()
    {
        var rulers = _server.State.Rulers;
        if (rulers.Count > 0) Send(b => b.GS_CONQUEST_COMPLETE_GUILDNAME_NFY(rulers[0], rulers.ElementAtOrDefault(1) ?? "",
            rulers.ElementAtOrDefault(2) ?? ""));
    }

    /// <summary>Notes the newest, who may have ruled before.</summary>
    internal static void Remember(State state, Alliance rulers)
    {
        state.Rulers.Remove(rulers.Name);
        state.Rulers.Insert(0, rulers.Name);
        if (state.Rulers.Count > KeptRulers) state.Rulers.RemoveAt(KeptRulers);
    }
}
