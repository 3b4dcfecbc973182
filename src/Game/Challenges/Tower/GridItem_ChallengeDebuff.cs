namespace GaleHarbour;

/// <summary>Something that a dream has left behind; a tap tells what it does.</summary>
public sealed class GridItem_ChallengeDebuff : Row<TOWEROFCHALLENGE_INFO>
{
    public enum Components { Sprite_BuffItem, Label_Num }

    protected override void BindEvents() => BindTap(() => PublicUIMethod.SetPopUpAlarmMsg(About(Record.BuffUID, Record.BuffLevel)));

    protected override void Show(TOWEROFCHALLENGE_INFO floor)
    {
        if (TableTowerOfChallengeNightmareBuffInfo.Instance.GetByUID(floor.BuffUID) is { } buff)
            SetSprite(Components.Sprite_BuffItem, buff.iconAtlas, buff.iconName);
        SetText(Components.Label_Num, Amount(floor.BuffUID, floor.BuffLevel));
    }

    public static string Amount(long buff, int level)
    {
        if (TableBuffElemInfo.Instance.Get((int)buff) is not { } row) return "";
        var amount = TableBuffElemInfo.Instance.MakeQuantity(row, level, false);
        return row.isAdditive ? $"{amount:+0.#;-0.#}" : $"{amount * 100:+0.#;-0.#}%";
    }

    static string About(long buff, int level) => TableTowerOfChallengeNightmareBuffInfo.Instance.GetByUID(buff) is { } row
        ? $"{Text(row.buffName)}. {string.Format(Text(row.buffDesc), Amount(buff, level))}" : "";
}
