using System.Collections;

namespace GaleHarbour;

/// <summary>The skills that full treasure collections give, their buffs, and what is seen in the port when one is used.</summary>
public sealed class ActiveSkillManager : NrTSingleton<ActiveSkillManager>
{
    const int TABLEID_USER_TREASURE = (int)eBUFF_CONTENTS_TYPE.BUFF_TREASURE_SKILL_ACTIVE;

    readonly Dictionary<int, ActiveSkill> _skills = [];

    ActiveSkillManager() { }

    static BuffController Buffs => User.Instance.buffController;

    internal static NrTreasureCollectionInfoData? RowOf(int skillkind) => TableTreasureCollectionInfo.Instance.GetFromSkillKind(skillkind);

    /// <summary>Skills that the player does not have yet are locked; kinds without a collection do not exist.</summary>
    public ActiveSkill? Get(int kind)
    {
        if (!_skills.TryGetValue(kind, out var skill) && RowOf(kind) != null) _skills.Add(kind, skill = new(kind));
        return skill;
    }

    public void Update(int kind, int level, long starttime, long expiretime, long cooldowntime)
    {
        if (!_skills.TryGetValue(kind, out var skill)) _skills.Add(kind, skill = new(kind));
        skill.Update(level, starttime, expiretime, cooldowntime);
    }

    public void AddBuff(int skillkind, int skilllevel)
    {
        if (RowOf(skillkind) is { } row)
            Buffs.SetBuffsOf(TABLEID_USER_TREASURE, skillkind,
                TableBuffElemInfo.Instance.MakeBuffUnitsByID(User.Instance.UID, (int)eBUFF_OWNERTYPE.USER, skilllevel, row.GetUIDs()));
    }

    public void RemoveBuff(int skillkind) => Buffs.DeleteBuffsOf(TABLEID_USER_TREASURE, skillkind);
    public void OnRelease() => Buffs.DeleteAllBuffsIn(TABLEID_USER_TREASURE);

    /// <summary>Another lord has other skills.</summary>
    public void Clear()
    {
        OnRelease();
        _skills.Clear();
    }

    public void ShowShipAccelEffect() => TerritoryController.Instance?.ShowShipAccelEffect();
    public void ShowAttackUpEffect() => TerritoryController.Instance?.ShowAttackUpEffect();
    public void ShowSurvivalStrategyEffect() => TerritoryController.Instance?.ShowSurvivalStrategyEffect();

    /// <summary>A rich harvest: the buildings named begin anew at the time given.</summary>
    public void ShowAllHarvestEffect(List<long> buildings, long productionTime) =>
        GameMain.Instance.Run(Harvest(buildings, productionTime));

    /// <summary>A command of the master: the work's building is looked at and hurries.</summary>
    public void PlayCommandOfYearEffect(long workid) => GameMain.Instance.Run(HurryWork(workid));

    static IEnumerator ToPort()
    {
        if (GameMain.IsTerritoryStage) yield break;
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        yield return Yielders.GetWaitForSeconds(1);
    }

    static IEnumerator Harvest(List<long> buildings, long productionTime)
    {
        yield return ToPort();
        TerritoryController.Instance?.LookAtFields();
        yield return Yielders.GetWaitForSeconds(0.4f);
        for (var i = 0; i < 3; i++)
        {
            AudioManager.Instance.PlayUI(null, "SFX_T_HarvestResource", AudioManager.ePlayType.OVERLAP);
            yield return Yielders.GetWaitForSeconds(0.1f);
        }
        TerritoryController.Instance?.ShowAllHarvestEffect();
        foreach (var id in buildings) Territory.Instance.SetProductionStartTimeByIdx(id, productionTime);
        Territory.Instance.UpdateProductionState();
    }

    static IEnumerator HurryWork(long workid)
    {
        if (Territory.Instance.Works.GetWorkInfo(workid) is not { } work) yield break;
        yield return ToPort();
        if (TerritoryController.Instance?.GetBuildingController_ByIdx(work.TARGET_IDX) is not { } building) yield break;
        GameCameraController.Instance?.SetTargetPos(building.Node.Pos);
        yield return Yielders.GetWaitForSeconds(0.5f);
        AudioManager.Instance.PlayUI(null, "SFX_C_Acceleration", AudioManager.ePlayType.OVERLAP);
        building.AttachEffect(KIND_OBJ.FX_Territory_BuildAcceleration);
        UIFormManager.Instance.FindUIForm<MainWorkerDlg>()?.AttachSkillEffect(workid);
    }
}
