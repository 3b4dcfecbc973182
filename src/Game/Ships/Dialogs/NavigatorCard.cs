namespace GaleHarbour;

/// <summary>What all pages about navigators show alike: who it is, the element, skills and talents.</summary>
public static class NavigatorCard
{
    public const int Skills = 4, Stats = 5;

    public static NrShipMateInfo? RowOf(ShipMate mate) => TableShipMateInfo.Instance.Get(mate.mateKind);
    public static string Greeting(ShipMate mate) => Text($"MATE_{mate.mateKind}_HELLO");
    public static string Farewell(ShipMate mate) => Text($"MATE_{mate.mateKind}_BYE");
    public static string About(ShipMate mate) => Text($"MATE_{mate.mateKind}_TRAIT");
    public static string Title(ShipMate mate) =>
        $"{PublicUIMethod.GetLevelString(mate.level)} {PublicUIMethod.GetShipMateName(mate.mateKind)}";

    public static void ShowElement(BoundPart form, ShipMate mate, Enum icon, Enum name, Enum about)
    {
        if (RowOf(mate) is not { } row) return;
        var element = (eSHIPMATE_ATTRIBUTE)row.mateAttribute;
        form.SetSprite(icon, PublicUIMethod.GetTalismanSpriteName(element));
        form.SetText(name, PublicUIMethod.GetTalismanName(element));
        form.SetText(about, PublicUIMethod.GetTalismanDesc(element));
    }

    /// <param name="line">The first of four lines; their pictures and texts follow in the same way.</param>
    public static void ShowSkills(BoundPart form, ShipMate mate, Enum line, Enum icon, Enum text)
    {
        var skills = RowOf(mate)?.mateSkillUID ?? [];
        for (var i = 0; i < Skills; i++)
        {
            var level = i < skills.Count ? mate.GetSkillLevel(skills[i]) : 0;
            var known = level > 0 && TableSkillBaseInfo.Instance.Get((int)skills[i]) != null
                && TableSkillDetailInfo.Instance.Get((int)skills[i], level) != null;
            form.SetActive(Controls.Next(line, i), known);
            if (!known) continue;
            var skill = TableSkillBaseInfo.Instance.Get((int)skills[i])!;
            form.SetSprite(Controls.Next(icon, i), skill.AtlasName, skill.IconName);
            form.SetText(Controls.Next(text, i),
                $"[b]{Text(skill.SkillTextKey)} {string.Format(Text("UI_COMMON_LEVEL_FORMAT"), level)}[/b]\n{Text(TableSkillDetailInfo.Instance.Get((int)skills[i], level)!.skill_Desc)}");
        }
    }

    public static void ShowStats(BoundPart form, ShipMate mate, int level, Enum name, Enum value, Enum bar)
    {
        for (var i = 0; i < Stats; i++)
        {
            var stat = TableShipMateStatInfo.Instance.GetStatBuffShowInfo(mate.mateKind, level, i);
            form.SetText(Controls.Next(name, i), stat == null ? "" : Text(stat.strBuffName));
            form.SetText(Controls.Next(value, i), stat == null ? "" : $"+{stat.fBuffValue:0.#}{stat.strSuffix}");
            form.SetSlider(Controls.Next(bar, i), stat?.fFillAmount ?? 0);
        }
    }
}
