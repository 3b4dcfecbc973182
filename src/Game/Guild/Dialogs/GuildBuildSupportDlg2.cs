namespace GaleHarbour;

/// <summary>What a building of the alliance still takes, and what the player can bring for it.</summary>
public sealed class GuildBuildSupportDlg2 : GuildForm
{
    public enum Components { Back_Collider, Button_x, Label_Title, Sprite_Building, Label_About, Label_WaitTime, Grid_Support }

    Rows<GuildGiftLine> _gifts = null!;
    bool _waits;
    long _house;

    public static void OpenFor(FIELD_GUILD_INFO house) =>
        UIFormManager.Instance.OpenUIForm<GuildBuildSupportDlg2>()?.Set(house.FieldObjectID);

    /// <summary>Nothing has to come first, and it is not the largest yet.</summary>
    public static bool CanEnlarge((int X, int Y) cell) =>
        Mine.GetLocationBuildInfoFromCell(cell.X, cell.Y) is { } house && new GuildHouseLine(house.Kind, house).Next != null;

    /// <summary>Members bring what the next level takes, if nothing else has to come first.</summary>
    public static void Enlarge((int X, int Y) cell)
    {
        if (Mine.GetLocationBuildInfoFromCell(cell.X, cell.Y) is not { } house) return;
        var line = new GuildHouseLine(house.Kind, house);
        if (line.Next != null) OpenFor(house);
        else Refuse(line.IsDamaged ? "UI_GUILD_ENLARGE_MEND" : HouseGrowth.Next(house.Kind, house.Level) == null ? "UI_GUILD_ENLARGE_LAST"
            : "UI_GUILD_ENLARGE_FORTRESS");
    }

    public override void BindUIControls() => _gifts = BindList<GridItem_GuildResearchDetail, GuildGiftLine>(Components.Grid_Support);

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
        var house = Mine.GetBuildInfoFromFieldObjectID(_house);
        var line = house == null ? null : new GuildHouseLine(house.Kind, house);
        if (line is not { IsSite: true } && line?.Next == null || line.Row is not { } row)
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, line.Next == null ? Text(row.NAME) : GuildHouseLine.TitleOf(line.Next));
        SetSprite(Components.Sprite_Building, row.ICONNAME);
        SetText(Components.Label_About, line.Next is { } next ? GainOf(row, next) : Text(row.DISCIPTION));
        _gifts.SetData(GuildGift.Goods.Select(good => new GuildGiftLine(house!.Kind, good, _house)), toStart: false);
    }

    /// <summary>What the next level is good for.</summary>
    static string GainOf(NrGuildBuildinglnfo now, NrGuildBuildinglnfo next)
    {
        var stones = string.Format(Text("UI_GUILD_ENLARGE_STONES"), $"{now.DURABILITY:N0}", $"{next.DURABILITY:N0}");
        var (had, gets) = (now.sVALUE1[0].PARAM1, next.sVALUE1[0].PARAM1);
        return next.KIND switch
        {
            KIND_BUILD_GUILD_DEPOT => $"{stones}\n{string.Format(Text("UI_GUILD_ENLARGE_ROOM"), $"{had:N0}", $"{gets:N0}")}",
            KIND_BUILD_GUILD_CANNON_TOWER => $"{stones}\n{string.Format(Text("UI_GUILD_ENLARGE_GUNS"), $"{had:N0}", $"{gets:N0}")}",
            _ => stones,
        };
    }

    void ShowWait()
    {
        var waits = ShowWait(this, Components.Label_WaitTime,
            Mine.GetMemberInfoFromPersonID(User.Instance.UID)?.GetBuildCoolTime_RemainSec() ?? 0);
        if (waits != _waits) _gifts.RefreshRows();
        _waits = waits;
    }

    /// <summary>Whoever has brought a lot waits until he can bring more.</summary>
    /// <returns>Whether he has to.</returns>
    public static bool ShowWait(BoundPart on, Enum label, long wait)
    {
        var left = wait - GuildGift.LongestWait;
        on.SetText(label, left > 0 ? string.Format(Text("UI_GUILD_BRING_MORE_IN"), PublicMethod.TimeToString(left))
            : Text("UI_GUILD_BRING_NOW"));
        on.SetTextColor(label, left > 0 ? Theme.Bad : Theme.Ink);
        return left > 0;
    }
}
