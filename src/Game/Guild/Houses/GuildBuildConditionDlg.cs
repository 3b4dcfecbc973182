namespace GaleHarbour;

/// <summary>What the alliance must have before it may raise one more building of a kind, and how far it is.</summary>
public sealed class GuildBuildConditionDlg : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_X, Label_Title, Slider_Member, Label_MemberNum, Power, Slider_Power, Label_PowerNum,
        Sprite_House, Label_ReserchCondition1, Sprite_HouseDone,
    }

    int _kind;

    public static void OpenFor(int kind) => UIFormManager.Instance.OpenUIForm<GuildBuildConditionDlg>()?.Set(kind);

    void Set(int kind)
    {
        _kind = kind;
        Refresh();
    }

    public override void Refresh()
    {
        if (TableGuildBuildingInfo.Instance.Get(_kind, 1) is not { } row) return;
        var (needs, members, power) = (GuildHouseNeeds.OfNext(_kind), Mine.GetMemberCount(), Mine.GetBattlePower());
        SetText(Components.Label_Title, Text(row.NAME));
        SetSlider(Components.Slider_Member, members / (float)Math.Max(1, needs.Members));
        SetText(Components.Label_MemberNum, $"{Math.Min(members, needs.Members)}/{needs.Members}");
        SetActive(Components.Power, needs.Power > 0);
        SetSlider(Components.Slider_Power, power / (float)Math.Max(1, needs.Power));
        SetText(Components.Label_PowerNum, $"{Math.Min(power, needs.Power):N0}/{needs.Power:N0}");
        var house = TableGuildBuildingInfo.Instance.Get(needs.House.Kind, 1);
        SetSprite(Components.Sprite_House, house?.ICONNAME ?? "check");
        SetText(Components.Label_ReserchCondition1, house == null ? Text("UI_GUILD_BUILDING_NEEDS_NOTHING")
            : string.Format(Text("UI_GUILD_BUILDING_LEVEL"), Text(house.NAME), needs.House.Level));
        SetSprite(Components.Sprite_HouseDone, needs.HasHouse ? "check" : "cross");
        Node.Get<Cell>()?.Lay();
    }
}
