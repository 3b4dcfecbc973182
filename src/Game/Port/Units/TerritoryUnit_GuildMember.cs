using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// A member of the alliance who visits the harbour. After a stroll he has found something to give away; then he waves and goes.
/// </summary>
public sealed class TerritoryUnit_GuildMember : TerritoryWalker
{
    const string Landing = "SpawnPoint_GuildMember";
    const byte TakesPresent = 1;
    const float Waves = 2, AsksAgain = 3;

    static readonly PerWorld<TerritoryUnit_GuildMember?[]> _visitors =
        new(() => new TerritoryUnit_GuildMember?[GUILD_MEMBER_EVENT_REWARD_MAX_COUNT]);

    double _askedAt;

    public int SlotIndex { get; private set; } = -1;
    public long MemberUID { get; private set; }
    /// <summary>He has something for the player.</summary>
    public bool HasItemReward { get; private set; }

    public static TerritoryUnit_GuildMember? GetGuildMember(int slot) => OrNull(_visitors.Value.ElementAtOrDefault(slot));

    /// <summary>Shows those whom the server has named, and no others but who is just taking his leave.</summary>
    public static void UpdateGuildMember()
    {
        if (!GameMain.IsTerritoryStage) return;
        foreach (var (slot, member) in User.Instance.guildMemberEvent_UIDList.Index())
        {
            var there = GetGuildMember(slot);
            if (there?.MemberUID == member || there == null && member == 0 || there is { Movement.IsGoodBye: true }) continue;
            there?.DestroyUnit();
            if (member > 0 && GuildManager.Instance.GetGuild().GetMemberInfoFromPersonID(member) is { } known) Begin(slot, known);
        }
    }

    static void Begin(int slot, GuildMember member)
    {
        if (Take<TerritoryUnit_GuildMember>(FigureOf(member.m_iFaceCharKind)) is not { } visitor) return;
        visitor.SlotIndex = slot;
        visitor.MemberUID = member.m_lPersonID;
        visitor.HasItemReward = false;
        visitor._askedAt = float.NegativeInfinity;
        _visitors.Value[slot] = visitor;
        visitor.SetCastleInfo(member.m_strCharName);
        visitor.LandAt(Landing);
        visitor.Movement.onComplete = visitor.Arrive;
        visitor.ShowName(true);
    }

    protected override void Stroll()
    {
        if (!HasItemReward) base.Stroll();
    }

    /// <summary>He brings in a field's harvest, or lends a hand where something is being made; then he goes.</summary>
    protected override void SetDownAt(TerritoryBuildingController building)
    {
        if (building.BuildingData is not { } data) return;
        if (Territory.Instance.Works.GetWorkInfoByTargetIDX(data.idx) is { } work && PublicUIMethod.canAccelerate(work.IDX))
            Territory.Instance.Send_GS_COMMAND_REQ_Accelerate(eCOMMAND_TYPE.ACCELERATION_NPC, data.kind, data.posIndex, 0,
                new(0, 0), MemberUID);
        else if (data.IsResource) SendBytes(b => b.GS_PRODUCTION_BY_NPC_REQ(data.idx, SlotIndex, MemberUID));
        else
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TERRITORY_NPC_GUILD_WORK_NOT_EXIST"));
            return;
        }
        Movement.PlayEffect_Acceleration(true);
        Leave();
    }

    /// <summary>Here he waits with what he has found, unless somebody else does so already.</summary>
    void Arrive()
    {
        const float Apart = 6;   // or his sign covers the other's name
        if (Array.Exists(_visitors.Value,
            other => OrNull(other) is { HasItemReward: true } there && Vector3.Distance(there.Node.Pos, Node.Pos) < Apart))
        {
            Stroll();
            return;
        }
        HasItemReward = true;
        PersonHeadupDlg.Over<HeadupDlg_GuildMember>(Node);
        Movement.LookAtScreen();
        Movement.Run(Movement.HelloAsync(Waves, null));
    }

    public override void OnClick()
    {
        if (Movement.IsGoodBye) return;
        PublicSoundMethod.PlayClickCommon();
        ShowName(true);
        if (HasItemReward)
        {
            AskForPresent();
            return;
        }
        base.OnClick();
        Movement.Run(Movement.HelloAsync(Waves, null));
    }

    public void AskForPresent()
    {
        if (Clock.RealNow < _askedAt + AsksAgain) return;
        _askedAt = Clock.RealNow;
        SendBytes(b => b.GS_GUILD_MEMBER_EVENT_REWARD_REQ(User.Instance.UID, (sbyte)TakesPresent, SlotIndex, MemberUID));
    }

    /// <summary>Hands over the present, waves and leaves.</summary>
    public void PlayGoodBye(int itemKind, int count)
    {
        HasItemReward = false;
        HeadupDlg.GetHeadup(Node)?.UpdateState();
        N3DHarvestNum.RiseAt(Node.Pos + new Vector3(0, 2, 0), itemKind, count);
        Leave();
    }

    void Leave()
    {
        Movement.StopAll();
        Movement.Run(Movement.PlayGoodByeAsync(() =>
        {
            DestroyUnit();
            UpdateGuildMember();   // somebody else may have come in his place
        }, Waves));
    }

    public override void DestroyUnit()
    {
        if (SlotIndex >= 0 && GetGuildMember(SlotIndex) == this) _visitors.Value[SlotIndex] = null;
        (SlotIndex, MemberUID) = (-1, 0);
        Movement.StopAll();
        Movement.Stop();
        Movement.onComplete = null;
        base.DestroyUnit();
    }

    /// <summary>Brings the camera to the first of them; false when there is none.</summary>
    public static bool FocusFirstMember()
    {
        if (_visitors.Value.FirstOrDefault(visitor => OrNull(visitor) != null) is not { } first) return false;
        GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, first.Node.Pos, 0.3f, true);
        return true;
    }
}
