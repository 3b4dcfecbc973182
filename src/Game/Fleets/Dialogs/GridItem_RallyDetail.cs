namespace GaleHarbour;

/// <summary>One who takes part in a rally, or guards a port: who, and with how much.</summary>
public sealed class GridItem_RallyDetail : Row<RallyInfo.Member>
{
    public enum Components { Sprite_Leader, Button_LordPortrait, Label_UserName, Label_Troops, Label_ShipCount, Label_Level,
        Button_DetailInfo }

    protected override void BindEvents() =>
        BindButton(Components.Button_DetailInfo, () => WatchtowerDetail3Dlg.OpenFor(Record, MaySendHome));

    /// <summary>Who calls a rally may do without a fleet until it sets out.</summary>
    long MaySendHome => !Record.Leads && RallyInfo.Last is { IsMine: true, Now.actionType: eWT_ACTION_TYPE.eRALLY_WAIT } rally
        ? rally.RallyID : 0;

    protected override void Show(RallyInfo.Member member)
    {
        SetPortrait_Lord(Components.Button_LordPortrait, member.Face, member.Patron);
        SetActive(Components.Sprite_Leader, member.Leads);
        SetText(Components.Label_UserName, member.Name);
        SetText(Components.Label_Level, PublicUIMethod.GetCastleLevelString(member.Level));
        SetText(Components.Label_ShipCount, member.Ships.Length, true);
        SetText(Components.Label_Troops, member.Troops, true);
    }
}
