namespace GaleHarbour;

/// <summary>How much of a good is there for a research or a building, and the button that brings some.</summary>
public sealed class GridItem_GuildResearchDetail : Row<GuildGiftLine>
{
    public enum Components
    {
        Sprite_Resource, Label_Need, Slider_Need, Button_Support, Label_Support,
        Sprite_Item_01, Sprite_Item_Back, Label_Number, Sprite_Item_02,
    }

    static readonly string[] _icons = ["bread", "wood", "iron", "silver"];

    /// <summary>So long the button must have shown a price in gold, and been left alone, before a tap pays it.</summary>
    const float Noticed = 0.8f;

    GuildGiftLine? _line;
    int _gold;
    double _paysFrom;

    protected override void BindEvents() => BindButton(Components.Button_Support, Bring);

    static long Held(int good) => good switch { 0 => User.Instance.Bread, 1 => User.Instance.Wood, _ => User.Instance.Silver };

    protected override void Show(GuildGiftLine line)
    {
        var (most, brought, unit) = (line.Most, line.Brought, line.Unit);
        SetSprite(Components.Sprite_Resource, _icons[line.Good]);
        SetText(Components.Label_Need, $"{Math.Min(most, brought):N0}/{most:N0}");
        SetSlider(Components.Slider_Need, most == 0 ? 1 : brought / (float)most);
        var terms = brought >= most ? default : line.Terms;
        SetText(Components.Label_Support, brought >= most ? Text("UI_GUILD_RESEARCH_ENOUGH")
            : terms.Gold > 0 ? $"{terms.Gold:N0}" : $"+{unit:N0}");
        Grey(Components.Button_Support, brought >= most || Wait > GuildGift.LongestWait || terms.Gold == 0 && Held(line.Good) < unit);
        if (line == _line && terms.Gold > _gold) _paysFrom = UiCamera.Looked + UiCamera.Moment + Noticed;   // until then no tap comes here
        (_line, _gold) = (line, terms.Gold);
        ShowSpecial(terms);
    }

    long Wait => GuildManager.Instance.GetMemberInfoFromPersonID(User.Instance.UID) is not { } member ? 0
        : Record.House != 0 ? member.GetBuildCoolTime_RemainSec() : member.GetLearningCoolTime_RemainSec(Record.Kind);

    void ShowSpecial(GiftTerms terms)
    {
        var times = terms.Arrives(1);
        var present = times > 1 ? null : TableItemInfo.Instance.Get(terms.Present);
        SetActive(Components.Sprite_Item_01, terms.Gold > 0);
        SetActive(Components.Sprite_Item_Back, times > 1 || present != null);
        SetText(Components.Label_Number, times > 1 ? string.Format(Text("MEASURE_MULTIPLICATION_FORMAT"), times) : "");
        SetActive(Components.Sprite_Item_02, present != null);
        if (present != null) SetSprite(Components.Sprite_Item_02, present.atlasName, present.itemIcon);
        Node.Get<Cell>()?.Lay();
    }

    void Bring()
    {
        if (Wait > GuildGift.LongestWait)
        {
            Refuse("UI_GUILD_RESEARCH_BROUGHT_ENOUGH");
            return;
        }
        var (line, good, unit, terms) = (Record, Record.Good, Record.Unit, Record.Terms);
        if (terms.Gold > 0 && UiCamera.Looked < _paysFrom)   // he goes on tapping for bread
        {
            _paysFrom = UiCamera.Looked + Noticed;
            return;
        }
        if (terms.Gold > User.Instance.Gold)
        {
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        PublicSoundMethod.PlayResource(terms.Gold > 0 ? eRESOURCE_TYPE.eGOLDMINE
            : good switch { 0 => eRESOURCE_TYPE.eBREAD, 1 => eRESOURCE_TYPE.eWOOD, _ => eRESOURCE_TYPE.eSILVERMINE });
        if (terms.Multiple > 1 || terms.Present > 0) PublicSoundMethod.PlayClickReceive();
        SendBytes(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ(line.Type, line.Kind, line.House, SupportAsset: Goods(b, terms.Arrives(unit)),
            UserSubAsset: terms.Gold > 0 ? b.ASSET(Gold: terms.Gold) : Goods(b, unit)));

        Offset<Fb.ASSET> Goods(FlatBufferBuilder b, int amount) =>
            b.ASSET(good == 0 ? amount : 0, good == 1 ? amount : 0, 0, good == 3 ? amount : 0);
    }
}
