namespace GaleHarbour;

/// <summary>A level of patronage with something that is said of it; the player's own is marked.</summary>
public sealed class GridItem_VipDetailnfoList : Row<GridItem_VipDetailnfoList.Line>
{
    public sealed record Line(NrVipDataInfo Level, string Says);

    public enum Components { Label_VIPLevel, Label_BuffInfo }

    /// <summary>Fills a form's list with all levels.</summary>
    public static void ListLevels(UIForm form, Enum list, Func<NrVipDataInfo, string> says) =>
        form.BindList<GridItem_VipDetailnfoList, Line>(list)
            .SetFitting(TableVipInfo.Instance.GetAll().Values.Select(level => new Line(level, says(level))), 10);

    protected override void Show(Line line)
    {
        var isMine = line.Level.VipLevel == User.Instance.vipInfo.Level;
        if (Node.Get<Sprite>() is { } back) back.SpriteName = isMine ? "skin_row_on" : "skin_row";
        SetText(Components.Label_VIPLevel,
            string.Format(Text(line.Level.VipTextLevel), TableVipInfo.Instance.GetLevelInGroup(line.Level.VipLevel)));
        SetText(Components.Label_BuffInfo, line.Says);
    }
}
