namespace GaleHarbour;

/// <summary>What a building of the alliance still takes, and what the player can bring for it.</summary>
public sealed class GuildBuildSupportDlg2 : GuildForm
{
    public enum Components { Back_Collider, Button_x, Label_Title, Sprite_Building, Label_About, Label_WaitTime, Grid_Support }

    Rows<GuildGiftLine> _gifts = null!;
    long _house;

    public static void OpenFor(FIELD_GUILD_INFO house) =>
        UIFormManager.Instance.OpenUIForm<GuildBuildSupportDlg2>()?.Set(house.FieldObjectID);

    public override void BindUIControls()
    {
        BindControl<Components>();
        _gifts = BindList<GridItem_GuildResearchDetail, GuildGiftLine>(Components.Grid_Support);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_x);
        BindClose(Components.Back_Collider);
    }

    public override void Open()
    {
        base.Open();
        Call(ShowWait, 0, 1);
    }

    void Set(long house)
    {
        _house = house;
        Refresh();
    }

    /// <summary>There is nothing to bring any more as soon as it stands.</summary>
    public override void Refresh()
    {
        if (_house == 0) return;
        if (Mine.GetBuildInfoFromFieldObjectID(_house) is not { } house || !new GuildHouseLine(house.Kind, house).IsSite)
        {
            Close();
            return;
        }
        if (TableGuildBuildingInfo.Instance.Get(house.Kind, 1) is not { } row) return;
        SetText(Components.Label_Title, Text(row.NAME));
        SetSprite(Components.Sprite_Building, row.ICONNAME);
        SetText(Components.Label_About, Text(row.DISCIPTION));
        _gifts.SetData(GuildGift.Goods.Select(good => new GuildGiftLine(house.Kind, good, _house)), toStart: false);
    }

    void ShowWait()
    {
        var wait = Mine.GetMemberInfoFromPersonID(User.Instance.UID)?.GetBuildCoolTime_RemainSec() ?? 0;
        SetText(Components.Label_WaitTime, PublicMethod.TimeToString(wait));
        SetTextColor(Components.Label_WaitTime, wait > GuildGift.LongestWait ? Theme.Bad : Theme.Ink);
    }
}
