namespace GaleHarbour;

/// <summary>
/// Before an isle: whose it is and the level of its castle, the flag of its alliance, what was just said there, and how long it is still
/// away to attack, or how long a rally still waits there; a tap on the rally's flag leads to it, one on the chest to the equipment that
/// its lord has carried off.
/// </summary>
public sealed class IsleNamePlate : INamePlate
{
    public enum Components
    {
        Label_Name, Label_FieldLevel, Sprite_FieldLevelBack, Icon_Assault, Slider_AssaultTime, Label_AssaultTime, Icon_Scout,
        Button_JointBattle, Button_Assemble, Button_EquipmentBooty, Sprite_ToolTipBack, Label_ToolTip,
        Sprite_GuildFlag, Sprite_Guild_Symbol, Sprite_National, Sprite_Back, BP, Label_BP, Fail, Label_Fail,
    }

    static readonly Color _mine = Color.Hex("FFD116"), _ally = Color.Hex("CEEC24"), _imperial = Color.Hex("FF9A4D"),
        _other = Color.Hex("FDEACB");

    int _rank;
    Node? _words;
    FieldObjBuilder _isle;

    protected override Enum NamePart => Components.Sprite_Back;
    protected override int Rank => _rank;
    protected override (Enum Part, Enum Text, Enum Bar)? Countdown =>
        (Components.Icon_Assault, Components.Label_AssaultTime, Components.Slider_AssaultTime);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Assemble, () =>
        {
            if (!IsPlacing && User.Instance.Marches.RallyAt(_isle) is { } rally) AssembleDetailDlg.OpenFor(rally.rallyID);
        });
        BindButton(Components.Button_EquipmentBooty, () =>
        {
            if (!IsPlacing) EquipmentBootyDlg.OpenOf(_isle.uid);
        });
        BindJointBattle(Components.Button_JointBattle, () => (_isle.x, _isle.y));
    }

    protected override void Fill(in FieldObjBuilder builder)
    {
        (_isle, var user) = (builder, User.Instance);
        var (isMine, isAlly) = (builder.uid == user.UID, GuildManager.Instance.GetMemberInfoFromPersonID(builder.uid) != null);
        _rank = isMine ? 0 : 1;
        var name = builder.title.StartsWith("NickName") && isMine && builder.level == 1 ? Text("MY_TERRITORY")
            : TableAINameInfo.Instance.Parse(builder.title);
        SetText(Components.Label_Name, builder.fieldType == FieldType.STORY ? name
            : PublicUIMethod.MergeGuildAndLrodName(builder.guidNickName, name));
        SetTextColor(Components.Label_Name, isMine ? _mine : builder.IsEmpireNPC ? _imperial : isAlly ? _ally : _other);
        SetLevel(Components.Label_FieldLevel, Components.Sprite_FieldLevelBack, builder.level);

        var flag = builder.fieldType == FieldType.PVP && !builder.IsEmpireNPC ? TableGuildFlagInfo.Instance.Get(builder.flagID) : null;
        SetActive(Components.Sprite_GuildFlag, flag != null);
        SetActive(Components.Sprite_National, flag != null);
        if (flag != null)
        {
            SetSprite(Components.Sprite_GuildFlag, flag.SprName);
            SetSprite(Components.Sprite_Guild_Symbol, TableGuildSymbolInfo.Instance.Get(builder.symbolID)?.SprName ?? "");
            SetSprite(Components.Sprite_National, GuildFlag.HomeOf(builder.nationalID));
        }
        SetActive(Components.Icon_Scout, user.mailBox.GetReconMail(builder.uid, SCOUT_REFRESH_SEC) != null);
        SetActive(Components.Button_JointBattle, FieldMapMono.IsJointBattle(builder.x, builder.y));
        var gathers = user.Marches.RallyAt(builder) != null;
        SetActive(Components.Button_Assemble, gathers);
        SetActive(Components.Button_EquipmentBooty, builder.IsPlunderEquipItem && !gathers);
        SetActive(Components.Icon_Assault, false);
        ShowBattle();
        ShowTooltip();
    }

    /// <summary>What is said at the window's edge moves in, to be read to its end.</summary>
    protected override void LateFrame()
    {
        base.LateFrame();
        if ((_words ??= GetGameObject(Components.Sprite_ToolTipBack)) is not { On: true } words
            || words.Get<Sprite>() is not { } bubble) return;
        var aside = SceneSign.Inward(Node, words, bubble.Size / 2);
        (words.LocalPos, words.LocalScale) = (words.LocalPos with { X = aside ?? 0 }, new(aside == null ? 0.001f : 1));
    }

    /// <summary>In the battle between servers: the points of its lord, or that he is out of it.</summary>
    void ShowBattle()
    {
        var takesPart = PublicMethod.IsBattleRoyalServer() && _isle.IsIsle && !_isle.IsEmpireNPC && !_isle.IsNotoriousPirate;
        var isOut = _isle.battleRoyalStatus == (int)eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT;
        SetActive(Components.BP, takesPart && !isOut);
        SetActive(Components.Fail, takesPart && isOut);
        SetText(Components.Label_BP, _isle.battleRoyalPoint, true);
        SetText(Components.Label_Fail, Text("UI_COMBINE_SERVER_BATTLE_OUT"));
    }

    void ShowTooltip()
    {
        var said = _isle.fieldType == FieldType.PVP ? AIToolTip.Instance.Get(_isle.posKey) : "";
        SetActive(Components.Sprite_ToolTipBack, said != "");
        SetText(Components.Label_ToolTip, said);
        CancelCall(ShowTooltip);
        if (said != "") Call(ShowTooltip, AIToolTip.Instance.GetTime(_isle.posKey));
    }
}
