using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

// Buildings of the player's guild, and its cannon towers.
public sealed partial class N3DWorkInfoDlg
{
    const int TurnStep = 30;

    FieldObject? ThingBelow => Map?.fManager.GetFieldObject((int)Node.Pos.X, (int)Node.Pos.Z);

    void BindGuild()
    {
        BindButton(Components.Button_Left, () => Turn(TurnStep));
        BindButton(Components.Button_Right, () => Turn(-TurnStep));
        BindButton(Components.Button_Confirm2, ConfirmAngle);
        BindButton(Components.Button_Launch, Launch);
        BindButton(Components.Button_GuildErection, () =>
        {
            if (GuildManager.Instance.GetLocationBuildInfoFromCell(_coordX, _coordY) is { } site) GuildBuildSupportDlg2.OpenFor(site);
        });
        BindButton(Components.Button_GuildRepair, Repair);
    }

    public void SetRepairPrice(int price) => SetText(Components.Label_Repair_Price, price, true);
    public void ShowGuildSupportButton(bool show) => SetActive(Components.GuildErection, show);
    public void ShowGuildRepairButton(bool show) => SetActive(Components.GuildRepair, show);

    void Repair()
    {
        if (GuildManager.Instance.GetLocationBuildInfoFromCell(_coordX, _coordY) is { } building) GuildHouseLine.Mend(building);
    }

    // ---- cannon towers

    void ShowAim() => ThingBelow?.VisibleCannonTowerGuide(true);

    /// <summary>It stands as before until the server says that it turns.</summary>
    void LeaveTower()
    {
        if (ThingBelow is not { foBuild: var there } tower) return;
        if (GuildManager.Instance.GetLocationBuildInfoFromCell(there.x, there.y) is { } known) tower.SetCannonTowerAngle(known.Aim);
        tower.VisibleCannonTowerGuide(false);
    }

    void Turn(int degrees)
    {
        if (ThingBelow is not { } tower) return;
        PublicSoundMethod.Play_CommonN3DIcon();
        tower.AddCannonTowerAngle(degrees);
    }

    void ConfirmAngle()
    {
        if (!GuildManager.Instance.GetGuild().May(eGUILD_AUTH_TURN_GUNS))
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_BUILD_AUTHORITY"));
            return;
        }
        PublicSoundMethod.Play_CommonN3DIcon();
        if (ThingBelow?.foBuild is { } tower && GuildManager.Instance.GetLocationBuildInfoFromCell(tower.x, tower.y) is { } known
            && known.Aim != tower.aim)
            SendBytes(b => b.GS_GUILD_CANNONTOWER_ANGLE_UPDATE_REQ(tower.x, tower.y, tower.aim));
        Close();
    }

    void Launch()
    {
        AudioManager.Instance.PlaySFX(Node, $"SFX_B_Cannon{Random.Shared.Next(1, 3):00}", AudioManager.ePlayType.FORCE);
        WorkInfo?.Launch?.Invoke();
    }

    /// <summary>How long a tower still turns and loads; then the gauges go.</summary>
    void UpdateCannonTimer()
    {
        var turns = Gauge(WorkInfo!.Rotates, Components.Rotation_Time, Components.Button_Rotation_Time_Gage,
            Components.Label_Time_Rotation);
        var loads = Gauge(WorkInfo!.Loads, Components.Launch_Time, Components.Button_Launch_Time_Gage, Components.Label_Time_Launch);
        if (turns || loads) return;
        CancelCalls();
        RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(KIND_OBJ.UI_N3DWorkInfoDlg), Node);
    }

    bool Gauge((long Start, long End) time, Components group, Components bar, Components label)
    {
        var left = ServerClock.Left(time.End);
        SetActive(group, left > 0);
        if (left < 1) return false;
        SetSlider(bar, 1 - (float)left / Math.Max(1, time.End - time.Start));
        SetText(label, PublicMethod.TimeToString(left));
        return true;
    }
}
