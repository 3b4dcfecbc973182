namespace GaleHarbour;

/// <summary>A member who gathers at a building of the alliance: what he has so far, as each of the three goods.</summary>
public sealed class GridItem_GuildCollectMember : Row<GuildGatherer>
{
    public enum Components
    {
        Sprite_LordPortrait, Label_UserName, Progress_Time, Label_LastTime, Label_SpeedNum, Label_ResourceNum1, Label_ResourceNum2,
        Label_ResourceNum3, Button_ShipDetail,
    }

    static readonly eRESOURCE_TYPE[] _goods = [eRESOURCE_TYPE.eBREAD, eRESOURCE_TYPE.eWOOD, eRESOURCE_TYPE.eSILVERMINE];

    protected override void BindEvents() => BindButton(Components.Button_ShipDetail, () => WatchtowerDetail3Dlg.OpenFor(Record.Lord));

    protected override void Show(GuildGatherer fleet)
    {
        SetPortrait_Lord(Components.Sprite_LordPortrait, fleet.Lord.Face, fleet.Lord.Patron);
        SetText(Components.Label_UserName, fleet.Lord.Name);
        SetProgressBarValue(Components.Progress_Time, fleet.Done);
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(fleet.End))));
        SetText(Components.Label_SpeedNum, string.Format(Text("MEASURE_MINUTE_COUNT_FORMAT_PER"),
            $"{fleet.PerMinute / AllianceHaul.Worth(eRESOURCE_TYPE.eBREAD):N0}"));
        for (var i = 0; i < _goods.Length; i++)
            SetText(Components.Label_ResourceNum1 + i, PublicUIMethod.GetUnitizedString(fleet.Gathered / AllianceHaul.Worth(_goods[i])));
    }
}
