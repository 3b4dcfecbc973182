using System.Globalization;

namespace GaleHarbour;

/// <summary>An effect that stays for ever.</summary>
/// <param name="item">Whose picture it has; a skill has none of its own.</param>
public sealed class EndlessBuffDirection(string title, string contents, string subContents, NrItemDataInfo? item = null)
    : FormDirection<PermanentBuffDlg>
{
    public EndlessBuffDirection(NrEndlessSkillDataInfo skill)
        : this(Text(skill.strBuffName), string.Format(Text(skill.strEffectText), Value(skill)),
            Text("UI_ENDLESS_BUFF_EFFECT_ETERNALLY")) { }

    protected override void Fill(PermanentBuffDlg form)
    {
        if (item != null) form.SetSprite(PermanentBuffDlg.Components.Sprite_Picture, item.atlasName, item.itemIcon);
        form.SetText(title, contents, subContents);
    }

    static string Value(NrEndlessSkillDataInfo skill)
    {
        const double Percent = 0.01, Amount = 0.0001;   // of ten-thousandths
        if (skill.buffElems.LastOrDefault(elem => TableStatDefineInfo.Instance.Get(elem) != null) is not { } elem) return "";
        var quantity = Math.Abs(TableBuffElemInfo.Instance.MakeQuantity(elem, skill.lsLevel, true)) * (elem.isAdditive ? Amount : Percent);
        return quantity.ToString("#,0.#", CultureInfo.InvariantCulture)
            + Text(TableStatDefineInfo.Instance.Get(elem)!.multiplyMeasureSuffix);
    }
}
