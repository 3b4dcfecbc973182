using System.Globalization;

namespace GaleHarbour;

/// <summary>One skill of the lord: what it gives now and would give, and the points to spend on it.</summary>
public sealed class LordSkillDetailDlg2 : UIForm
{
    public enum Components
    {
        Button_X, Label_Title, Sprite_Icon, Label_UpgradeLevel, Label_Explanation, Label_Detail, Label_Detail2, Choice, Slider_Level,
            Button_Minus, Button_Plus, Input_Num, Label_Total, Button_Point1, Label_Alram,
    }

    CountChooser _points = null!;
    LordSkillButton? _skill;
    int _chosenAt;

    static TableLordSkillInfo Rows => TableLordSkillInfo.Instance;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_skill == null || Level != _chosenAt) Choose();
        else Offer(_points.Count);   // something else happened to the lord: what the player has chosen stays
    }

    public override void BindUIControls()
    {
        _points = new(this, Components.Slider_Level, Components.Button_Minus, Components.Button_Plus, Components.Input_Num, Refresh);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Point1, clicked =>
    {
        if (_skill == null || _points.Count < 1) return;
        TellLesson(clicked);
        PublicSoundMethod.PlaySkillSound(PublicSoundMethod.SKILL_CONDITION.COMPLETE);
        LordTreeDlg2.Remember(_skill.Dialog.SelectPresetNum, _skill.Row);
        _skill.Skill.UpgradeSkill((int)_points.Count, _skill.Dialog.SelectPresetNum);
    });

    public static void Show(LordSkillButton skill)
    {
        if (UIFormManager.Instance.GetUIForm<LordSkillDetailDlg2>() is not { } dialog) return;
        dialog._skill = skill;
        dialog.Open();
        dialog.Choose();
    }

    int Level => _skill!.Level;
    int Last => _skill!.Last;
    int Held => User.Instance.LORD.GetSkillPoint(_skill!.Skill.PointCategory, _skill.Dialog.SelectPresetNum);

    /// <summary>Proposes as many points as open the next skill, or all that fit.</summary>
    void Choose()
    {
        if (_skill == null) return;
        _chosenAt = Level;
        var opens = Rows.GetRequireLevel(_skill.Row._kind) - Level;
        Offer(opens > 0 ? opens : Last);
    }

    void Offer(long count)
    {
        var most = Math.Min(Last - Level, Held);
        _points.Set(Math.Min(count, most), most);
        Refresh();
    }

    public override void Refresh()
    {
        if (_skill is not { Row: var row }) return;
        SetText(Components.Label_Title, Text(row._name));
        SetSprite(Components.Sprite_Icon, row._atlasName, row._iconName);
        SetText(Components.Label_Explanation, Text(row._desc));
        SetText(Components.Label_UpgradeLevel, $"{Level}/{Last}");
        SetText(Components.Label_Detail, string.Format(Text("UI_ROYALSOCIETY_RESEARCH_CURRENT_LEVEL_FORMAT"), Value(Level)));
        SetText(Components.Label_Detail2, Level < Last
            ? string.Format(Text("UI_ROYALSOCIETY_RESEARCH_NEXT_LEVEL_FORMAT"), Value(Level + Math.Max(1, (int)_points.Count))) : "");
        SetText(Components.Label_Total, Held, true);
        var why = Level >= Last ? Text("ERROR_LORD_ALREADY_MAXIMUM_LEVEL") : Lacks() is { Length: > 0 } lacks ? lacks : Held < 1
            ? Text("ERROR_LORD_NOT_ENOUGH_SKILL_POINT") : "";
        SetText(Components.Label_Alram, why);
        SetActive(Components.Label_Alram, why != "");
        SetActive(Components.Choice, why == "");
        SetActive(Components.Button_Point1, why == "");
        Node.Find("Sheet")?.Get<Cell>()?.Lay();
    }

    /// <summary>What must be learned first.</summary>
    string Lacks()
    {
        if (_skill!.Skill.CheckCondition()) return "";
        var needs = (Rows.Get(_skill.Row._kind, 0)?.reqParents ?? [])
            .Where(need => User.Instance.lordSkillTree[_skill.Dialog.SelectPresetNum].GetNode(need._kind)?.STOCK._level < need._level);
        return string.Join('\n',
            needs.Select(need =>
                string.Format(Text("UI_GUILD_BUILDING_LEVEL"), Text(TableLordSkillUIInfo.Instance.Get(need._kind)?._name ?? ""),
                    need._level)));
    }

    /// <summary>What is saved is a gain, too.</summary>
    string Value(int level)
    {
        if (level == 0 || Rows.Get(_skill!.Row._kind, level)?.buffElems.FirstOrDefault() is not { } buff
            || TableStatDefineInfo.Instance.Get(buff) is not { } stat) return "-";
        var amount = stat.GetPrintedValue(TableBuffElemInfo.Instance.MakeQuantity(buff, level, false), buff.targetType)
            * (buff.isAdditive ? 1 : 100);
        return amount.ToString("+0.##;-0.##", CultureInfo.InvariantCulture) + (_skill.Row._measure == "MEASURE_PERCENT" ? "%" : "");
    }
}
