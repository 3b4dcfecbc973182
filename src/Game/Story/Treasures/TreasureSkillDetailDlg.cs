namespace GaleHarbour;

/// <summary>The skill of a set: what it does, level by level, and the button that uses it.</summary>
public sealed class TreasureSkillDetailDlg : UIForm
{
    public enum Components { Button_Exit, Label_Title, Sprite_Icon, Label_Master_01, Slider_Timeleft, Label_TimeLeft, Grid_Detail_List,
        Button_Upgrade, Label_CoolTime }

    const int Levels = 14, MostRows = 7;

    TreasureSet _set = null!;
    Rows<GridItem_TreasureSkillLevel.Line> _levels = null!;

    public override void BindUIControls()
    {
        _levels = BindList<GridItem_TreasureSkillLevel, GridItem_TreasureSkillLevel.Line>(Components.Grid_Detail_List);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Upgrade, Use);

    public static void Open(TreasureSet set)
    {
        if (UIFormManager.Instance.OpenUIForm<TreasureSkillDetailDlg>() is not { } dialog) return;
        dialog._set = set;
        dialog.SetText(Components.Label_Title, Text(set.Row.TreasureSkillName));
        dialog.SetSprite(Components.Sprite_Icon, set.Row.TreasureSkillIcon);
        dialog.SetText(Components.Label_Master_01, Text(set.Row.TreasureSkillComment));
        dialog._levels.SetFitting([.. Enumerable.Range(1, Levels).Select(level => new GridItem_TreasureSkillLevel.Line(set, level))],
            MostRows);
        dialog._levels.JumpOnTarget(dialog._levels.FirstOrDefault(line => line.Level == set.Skill?.Level), center: true);
        dialog.Call(dialog.ShowTime, 0, 1);
    }

    void ShowTime()
    {
        var skill = _set.Skill;
        var (state, left, all) = skill?.State() switch
        {
            ActiveSkill.ACTIVE_SKILL_STATE.ONACTIVE => ("TREASURE_SKILL_COOLTIME", skill.ActiveTime(), skill.ExpireTime - skill.StartTime),
            ActiveSkill.ACTIVE_SKILL_STATE.ONCOOLDOWN => ("TREASURE_SKILL_COOLTIME", skill.RemainCooldown(), skill.CooldownTime),
            ActiveSkill.ACTIVE_SKILL_STATE.READY => ("", 0L, 0L),
            _ => ("UI_NOT_ENOUGH_TREASURE", 0L, 0L),
        };
        SetSlider(Components.Slider_Timeleft, all > 0 ? (float)left / all : 0);
        SetText(Components.Label_TimeLeft, left > 0 ? PublicMethod.TimeToString(left) : state != "" ? Text(state) : WhatItCosts);
        SetText(Components.Label_CoolTime, Text("UI_TREASURE_SKILL_USE"));
        Grey(Components.Button_Upgrade, skill?.CanUse() != true);
    }

    /// <summary>For how long it acts when it is used now, and for how long it rests afterwards.</summary>
    string WhatItCosts
    {
        get
        {
            var rests = PublicMethod.TimeToString(Math.Max(TableConstData.Instance.CONST_TREASURE_COOLDOWN_MINIMUM_LIMIT,
                (long)BuffAssistant.GetTotalOnUser(_set.Row.CooldownTime, eBUFF_STAT_KIND.TIME_TREASURE_COOLDOWN)));
            return _set.Row.Lasts > 0 ? string.Format(Text("TREASURE_SKILL_READY_LASTS"), PublicMethod.TimeToString(_set.Row.Lasts), rests)
                : string.Format(Text("TREASURE_SKILL_READY"), rests);
        }
    }

    void Use()
    {
        if (_set.Skill?.CanUse() != true) return;
        if (_set.Row.SecondsLess(1) > 0 && !Territory.Instance.Works.WorkDic.Values
            .Any(work => work.Left > 0 && OrderKind.Of((eCOMMAND_TYPE)work.COMMANDTYPE).CanBeHurried))
        {
            Refuse("ERROR_TREASURE_SKILL_KIND_1_START_CONSTRUCT");
            return;
        }
        if (Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_REPOSITORIUM) is { } house
            && Territory.Instance.Works.WorkDic.Values.Any(work => work.TARGET_IDX == house.i64IDX))
        {
            Refuse("ERROR_REPOSITORIUM_UPGRADE_NOT_SKILL_USE");
            return;
        }
        SendBytes(b => b.GS_ACTIVE_SKILL_USE_REQ(_set.Row.SkillKind, GameDefine.KIND_BUILD_REPOSITORIUM));
        UIFormManager.Instance.CloseUIForm<TreasureBookListDlg>();   // what it does is seen in the port
        Close();
    }
}

/// <summary>What a skill does at one level.</summary>
public sealed class GridItem_TreasureSkillLevel : Row<GridItem_TreasureSkillLevel.Line>
{
    public sealed record Line(TreasureSet Set, int Level);

    public enum Components { Label_Level, Label_Effect }

    protected override void Show(Line line)
    {
        var row = line.Set.Row;
        if (Node.Get<Sprite>() is { } back) back.SpriteName = line.Set.Skill?.Level == line.Level ? "skin_row_on" : "skin_row";
        SetText(Components.Label_Level, line.Level, true);
        var effects = row.SkillComment(line.Level).Zip(row.SkillValueWithMeasure(line.Level))
            .Select(effect => $"{Text(effect.First)} {effect.Second}");
        SetText(Components.Label_Effect, string.Join('\n', effects.DefaultIfEmpty(Text(row.Desc1))));
    }
}
