namespace GaleHarbour;

// What an opened mail shows: blocks, one under the other, as its type needs them.
public sealed partial class GridItem_Mail_New
{
    /// <summary>The faces of those who write for the game.</summary>
    const int Adviser = 14018, Dicemaster = 31, Agent = 11, Ilvesa = 29;

    static readonly (string Name, int Face)[] _writers =
    [
        ("SYSTEM_MAIL_FROM_TANSY", Adviser), ("SYSTEM_MAIL_FROM_HARBOURMASTER", Adviser), ("SYSTEM_MAIL_FROM_THRALE", Agent),
        ("STORYMODE_NPC_NAME_ILVESA", Ilvesa),
    ];

    readonly List<UICom_Parent> _blocks = [];

    Node Blocks => GetGameObject(Components.Blocks)!;

    protected override void UpdateExtWindowItem()
    {
        foreach (var block in _blocks) block.Node.On = false;
        var isReport = false;
        switch (Contents)
        {
            case MailContents_Battle battle when Title is MailTitle_Battle title:
                Lay(title, battle);
                isReport = title.mailType != eMAIL_TYPE.MAIL_TYPE_TORPEDO;   // there is no sentence for it in a chat
                break;
            case MailContents_Recon seen when Title is MailTitle_Recon title:
                isReport = !title.subtype.IsReconTypeTarget();
                if (isReport) Lay(title, seen);
                else LayScouted(title, seen);
                break;
            case MailContents_Personal letter when Title is MailTitle_Personal title: Lay(title, letter); break;
            case MailContents_Guild guild when Title is MailTitle_Guild title: Lay(title, guild); break;
            case MailContents_Common message: Add<MailText>().Show(message.Contents); break;
            case MailContents_Shop offer: Lay(offer); break;
            case MailContents_System notice: Lay(notice); break;
        }
        SetActive(Components.Button_Reply_00, isReport && Title.category == eMAIL_CATEGORY.REPORT);
    }

    /// <summary>The next block below those that are there already.</summary>
    T Add<T>() where T : UICom_Parent, new()
    {
        if (_blocks.Find(made => made is T && !made.Node.On) is not T block)
        {
            var node = Assets.Load<Node>("UI/Prefabs/" + typeof(T).Name)!.Clone(Blocks);
            node.SetLayerDeep(Node.Layer);
            _blocks.Add(block = node.GetOrAdd<T>());
        }
        block.Node.SiblingIndex = _blocks.Count(shown => shown.Node.On);
        block.Node.On = true;
        return block;
    }

    // ---- what the game writes

    void Lay(MailContents_System notice)
    {
        if (Title.mailType == eMAIL_TYPE.MAIL_TYPE_APPENDING_MONTH_REWARD)
            Add<MailHead>().Show(PublicUIMethod.GetLordPicName(Dicemaster), Text("SYSTEM_MAIL_FROM_DICEMASTER"));
        else if (_writers.FirstOrDefault(writer => Title.summary == Text(writer.Name)).Face is not 0 and var face)
            Add<MailHead>().Show(PublicUIMethod.GetLordPicName(face), Title.summary);
        Add<MailText>().Show(notice.Say());
        if (notice.equip is { } equip) Add<MailEquipment>().Show(equip);
        if (notice.Appendings.Count > 0) Add<MailGifts>().Show(notice.Appendings, !Title.hasAppendings);
        if (Title.hasAppendings) Add<MailMenu>().Show((Text("UI_WORKSHOP_RECEIVE_EQUIPMENT"), Click_Receive));
        if (Title.mailType == eMAIL_TYPE.MAIL_TYPE_TELEPORT_MYCITY) Add<MailMenu>().Show((notice.CastleButton, View_Castle_Durability));
        if (notice.LeadsToRook) Add<MailMenu>().Show((Text("STORYMODE_CH5_MAIL_FROM_ILVESA_BUTTON"), GotoRook));
        if (notice.CouponCode is not "" and var code)
            Add<MailMenu>().Show((Text("UI_BUTTON_COPY_COUPON_NUM"), () =>
            {
                HXRPlugin.CopyStringToClipboard(code);
                PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_COPY_COUPON"));
            }));
    }

    void Lay(MailContents_Shop offer)
    {
        Add<MailText>().Show(offer.Say(Title.IsBilling || Title.hasAppendings));
        if (offer.equip is { } equip) Add<MailEquipment>().Show(equip);
        if (offer.Appendings.Count > 0) Add<MailGifts>().Show(offer.Appendings, Title.IsBilling && !Title.hasAppendings);
        if (Title.hasAppendings) Add<MailMenu>().Show((Text("UI_FACEBOOK_BUTTON_GET_GIFT"), Click_Receive));
        else if (!Title.IsBilling && User.Instance.PackageShop.GetbyKind(offer.CashPackKind) is { } package)
        {
            var mail = Title.mailID;
            Add<MailGifts>().Show([.. package.Items.Select(item => new ITEM_INFO { ItemKind = item.kind, ItemNum = (int)item.num })],
                caption: package.Title);
            Add<MailMenu>().Show((package.PriceText, () => PublicUIMethod.CheckPurchasePackage(package.PackageKind,
                () => User.Instance.SendGS_MAIL_BILLING_SET(mail), FromMail)));
            if (User.Instance.KestroShop.Terms is not "" and var terms) Add<MailText>().Show(terms);
        }
    }

    /// <summary>Where the player has found a package, as the web shop counts it.</summary>
    const int FromMail = 3;

    // ---- what players and alliances write

    void Lay(MailTitle_Personal title, MailContents_Personal letter)
    {
        var (writer, about) = (letter.contentsinfo.UserID, title.titleInfo);
        Add<MailHead>().Show(PublicUIMethod.GetLordPicName(letter.LordImageID), title.Sender, vip: letter.contentsinfo.VipLv, isFree: true);
        Add<MailText>().Show(letter.contentsinfo.Contents, isFree: true,
            tapped: () => MailOptionDlg.Open(letter.contentsinfo.Contents, writer));
        if (letter.listBookmarks.Count > 0) Add<MailBookmarks>().Show(letter.listBookmarks);
        if (writer == 0) return;
        var blocked = BlockList.Instance.HasBlocked(writer);
        Add<MailMenu>().Show((Text("UI_MAIL_RECIVE_FORM_BUTTON"), () => LetterWriteDlg.OpenFor(new(writer, about.LordName))),
            left: (Text(blocked ? "UI_OPTION_BLOCK_CANCEL" : "UI_CHAT_BLOCK_MESSAGE_TAG"), () =>
            {
                PublicSoundMethod.PlayBlockSound(!blocked);
                if (blocked) SendBytes(b => b.GS_BLOCKUSER_REMOVE_REQ([writer]));
                else
                    BlockList.Instance.Send_GS_BLOCKUSER_SET_REQ(new(writer, about.GuildNickname, about.LordName, letter.LordImageID,
                        about.LordLevel, 0));
                SetExtensionWindow(false);
            }));
    }

    void Lay(MailTitle_Guild title, MailContents_Guild mail)
    {
        var guild = mail._data;
        if (mail.LordImageID > 0)
            Add<MailHead>().Show(PublicUIMethod.GetLordPicName(mail.LordImageID), Markup.Escape(mail.LordName),
                PublicUIMethod.GetCastleLevelString(guild.CastleLevel), guild.MasterVipLv);
        Add<MailText>().Show(mail.Say(title));
        Add<MailGuildCard>().Show(guild, tells: title.mailType is eMAIL_TYPE.GUILD_INVITE or eMAIL_TYPE.GUILD_JOIN);
        if (title.mailType != eMAIL_TYPE.GUILD_INVITE) return;
        Add<MailMenu>().Show((Text("UI_MAIL_BUTTON_ACCEPT"), () =>
        {
            if (User.Instance.HasGuild())
                PublicUIMethod.SetMessageBox("", Text("ERROR_GUILD_JOINED_GUILD_EXISTS"), Text("UI_COMMON_CONFIRM_CHECK"));
            else Ask(b => b.GS_GUILD_INVITE_ACCEPT_REQ(guild.GuildID));
        }), (Text("UI_MAIL_BUTTON_TALK"), () =>
        {
            Close();
            UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()?.StartPersonalChat(guild.SenderID, guild.GuildNickName, mail.LordName);
        }),
        (Text("UI_MAIL_BUTTON_REJECT"), () =>
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MAIL_GUILD_INVITE_DECLINE_MESSAGE"), guild.GuildName));
            Delete(title);
        }));
    }
}
