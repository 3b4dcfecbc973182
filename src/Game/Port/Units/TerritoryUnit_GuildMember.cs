using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A member of the alliance who visits the harbour. After a stroll he has found something to give away; then he waves and goes.</summary>
public sealed class TerritoryUnit_GuildMember : TerritoryUnit
{
    const string Landing = "SpawnPoint_GuildMember";
    const byte TakesPresent = 1;
    const int Figures = 14;
    const float Waves = 2, AsksAgain = 3;

    static readonly PerWorld<TerritoryUnit_GuildMember?[]> _visitors = new(() => new TerritoryUnit_GuildMember?[GUILD_MEMBER_EVENT_REWARD_MAX_COUNT]);

    TerritoryUnitMovement3D _walk = null!;
    float _askedAt;

    public int SlotIndex { get; private set; } = -1;
    public long MemberUID { get; private set; }
    /// <summary>He has something for the player.</summary>
    public bool HasItemReward { get; private set; }

    public static TerritoryUnit_GuildMember? GetGuildMember(int slot) => OrNull(_visitors.Value.ElementAtOrDefault(slot));

    /// <summary>Shows those whom the server has named, and no others.</summary>
    public static void UpdateGuildMember()
    {
        if (!GameMain.IsTerritoryStage) return;
        foreach (var (slot, member) in User.Instance.guildMemberEvent_UIDList.Index())
        {
            var there = GetGuildMember(slot);
            if (there?.MemberUID == member || there == null && member == 0) continue;
            there?.DestroyUnit();
            if (member > 0 && GuildManager.Instance.GetGuild().GetMemberInfoFromPersonID(member) is { } known) Begin(slot, known);
        }
    }

    static void Begin(int slot, GuildMember member)
    {
        if (Take<TerritoryUnit_GuildMember>(KIND_OBJ._LORD_BEGIN_ + 1 + Math.Max(0, member.m_iFaceCharKind - 1) % Figures) is not { } visitor) return;
        (visitor.SlotIndex, visitor.MemberUID, visitor.HasItemReward, visitor._askedAt) = (slot, member.m_lPersonID, false, float.NegativeInfinity);
        _visitors.Value[slot] = visitor;
        visitor.SetCastleInfo(member.m_strCharName);
        if (TerritoryController.Instance?.SpawnPoints?.GetRandomSpawnPoint(Landing) is { } place)
            (visitor.Node.Pos, visitor.Node.Rot) = (place.Pos, place.Rot);
        visitor._walk.onComplete = visitor.Arrive;
        visitor.ShowName(true);
        visitor.Stroll();
    }

    protected override void Created() => _walk = Node.GetOrAdd<TerritoryUnitMovement3D>();
    // Also when the player comes back to the port.
    protected override void TurnedOn()
    {
        if (SlotIndex >= 0) Stroll();
    }

    void Stroll()
    {
        if (Working && !HasItemReward) _walk.Run(_walk.MoveRandomPositonAsync(1 + 3 * Random.Shared.NextSingle()));
    }

    /// <summary>Here he waits with what he has found.</summary>
    void Arrive()
    {
        HasItemReward = true;
        PersonHeadupDlg.Over<HeadupDlg_GuildMember>(Node);
        _walk.LookAtScreen();
        _walk.Run(_walk.HelloAsync(Waves, null));
    }

    public override void OnClick()
    {
        base.OnClick();
        PublicSoundMethod.PlayClickCommon();
        ShowName(true);
        if (HasItemReward) AskForPresent();
        else if (!_walk.IsGoodBye)
        {
            _walk.StopAll();
            _walk.Stop();
            _walk.LookAtScreen();
            _walk.Run(_walk.HelloAsync(Waves, Stroll));
        }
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
        N3DHarvestNum.RiseAt(Node.Pos + new Vector3(0, 2, 0), itemKind, count);
        _walk.StopAll();
        _walk.Run(_walk.PlayGoodByeAsync(DestroyUnit, Waves));
    }

    public override void DestroyUnit()
    {
        if (SlotIndex >= 0 && GetGuildMember(SlotIndex) == this) _visitors.Value[SlotIndex] = null;
        (SlotIndex, MemberUID) = (-1, 0);
        _walk.StopAll();
        _walk.Stop();
        _walk.onComplete = null;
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
