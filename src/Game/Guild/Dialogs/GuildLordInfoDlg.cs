using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>Another lord, as far as he lets others know: who he is, what he wears, and to which alliance he belongs.</summary>
public sealed class GuildLordInfoDlg : UIForm
{
    public enum Components
    {
        Button_Return, Back_Collider, Label_LordName, PortraitOffset, Label_Level, Slider_EXP, Label_ExpRate, Label_Privacy,
        Sprite_Grade1, Sprite_Grade2, Sprite_Grade3, Sprite_Grade4, Sprite_Grade5, Sprite_Grade6, Sprite_Head, Sprite_Body, Sprite_Hand,
            Sprite_Foot, Sprite_Weapon, Sprite_Accessory,
        Button_Info, Button_Plus, Talks, Button_Chat, Button_Send,
    }

    readonly int[] _worn = new int[LordInfoDlg.Slots];
    long _user, _guild;
    string _name = "", _guildNickName = "";

    public static void OpenOf(long user) =>
        Ask(b => b.GS_LORD_GET_REQ(user), ack => UIFormManager.Instance.OpenUIForm<GuildLordInfoDlg>()?.SetLord(ack));

    public override void BindUIEvents()
    {
        for (var slot = 0; slot < LordInfoDlg.Slots; slot++)
        {
            var piece = slot;
            BindButton(Components.Sprite_Head + slot, () =>
            {
                if (TableItemInfo.Instance.Get(_worn[piece]) is { } row) PublicUIMethod.ShowItemDetails(row, 1);
            });
        }
        BindButton(Components.Button_Info, () => GuildInfoDlg.OpenCard(_guild));
        BindButton(Components.Button_Chat, () =>
        {
            Close();
            UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()?.StartPersonalChat(_user, _guildNickName, _name);
        });
        BindButton(Components.Button_Send, () => LetterWriteDlg.OpenFor(new(_user, _name)));
        BindButton(Components.Button_Plus,
            () => Ask(b => b.GS_GUILD_INVITE_REQ(User.Instance.GUILDID, _user),
            _ => PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_MANAGEMENT_INVITE_SUCCESS"))));
    }

    void SetLord(Fb.GS_LORD_GET_ACK ack)
    {
        var (player, lord) = (User.Instance, new Lord());
        lord.Initialize(ack.Name, ack.Level, ack.Exp, ack.Stamina, ack.ImageID);
        _user = ack.UseID;
        _guild = ack.GuildID;
        _name = ack.Name;
        _guildNickName = ack.GuildNickName;
        var isMe = _user == player.UID;
        SetText(Components.Label_LordName,
            PublicUIMethod.MergeGuildAndLrodName(_guildNickName, Markup.Escape(TableAINameInfo.Instance.Parse(_name))));
        SetText(Components.Label_Level, PublicUIMethod.GetLevelString(ack.Level));
        SetPortrait_Lord(Components.PortraitOffset, ack.ImageID);
        SetSlider(Components.Slider_EXP, lord.expRate);
        SetText(Components.Label_ExpRate, $"{lord.GetCurrentExp():N0}/{lord.GetMaxExp():N0}");
        var shows = ack.OpenPrivacy != 0 || isMe;
        SetActive(Components.Label_Privacy, !shows);
        for (var slot = 0; slot < LordInfoDlg.Slots; slot++)
        {
            var worn = shows ? ack.EquipInfos.FirstOrDefault(piece => piece.Type == slot + 1) : null;
            LordInfoDlg.ShowPiece(this, Components.Sprite_Head + slot, Components.Sprite_Grade1 + slot, slot, worn?.Kind ?? 0,
                worn?.Grade ?? 0);
            _worn[slot] = worn?.Kind ?? 0;
            if (!shows) SetSprite(Components.Sprite_Head + slot, "lock");
        }
        SetActive(Components.Button_Info, _guild != 0);
        SetActive(Components.Button_Plus, _guild == 0 && !isMe
            && GuildManager.Instance.GetGuild().May(eGUILD_AUTH_INVITE));
        SetActive(Components.Talks, !isMe);
        Node.Get<Cell>()?.Lay();
    }
}
