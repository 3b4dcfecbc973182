namespace GaleHarbour;

/// <summary>How much of a good is there for a research or a building, and the button that brings some.</summary>
public sealed class GridItem_GuildResearchDetail : Row<GuildGiftLine>
{
    public enum Components { Sprite_Resource, Label_Need, Slider_Need, Button_Support, Label_Support }

    static readonly string[] _icons = ["bread", "wood", "iron", "silver"];

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Support, Bring);

    static long Held(int good) => good switch { 0 => User.Instance.Bread, 1 => User.Instance.Wood, _ => User.Instance.Silver };

    protected override void Show(GuildGiftLine line)
    {
        var (most, brought, unit) = (line.Most, line.Brought, line.Unit);
        SetSprite(Components.Sprite_Resource, _icons[line.Good]);
        SetText(Components.Label_Need, $"{Math.Min(most, brought):N0}/{most:N0}");
        SetSlider(Components.Slider_Need, most == 0 ? 1 : brought / (float)most);
        SetText(Components.Label_Support, brought >= most ? Text("UI_GUILD_RESEARCH_ENOUGH") : $"+{unit:N0}");
        Grey(Components.Button_Support, brought >= most || Held(line.Good) < unit);
    }

    void Bring()
    {
        var member = GuildManager.Instance.GetMemberInfoFromPersonID(User.Instance.UID);
        if (member == null) return;
        var wait = Record.House != 0 ? member.GetBuildCoolTime_RemainSec() : member.GetLearningCoolTime_RemainSec(Record.Kind);
        if (wait > GuildGift.LongestWait)
        {
            Refuse("UI_GUILD_RESEARCH_BROUGHT_ENOUGH");
            return;
        }
        PublicSoundMethod.PlayResource(Record.Good switch { 0 => eRESOURCE_TYPE.eBREAD, 1 => eRESOURCE_TYPE.eWOOD,
            _ => eRESOURCE_TYPE.eSILVERMINE });
        var (line, good, unit) = (Record, Record.Good, Record.Unit);
        SendBytes(b =>
        {
            var gift = b.ASSET(good == 0 ? unit : 0, good == 1 ? unit : 0, 0, good == 3 ? unit : 0);
            return b.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ(line.Type, line.Kind, line.House, SupportAsset: gift, UserSubAsset: gift);
        });
    }
}
