namespace GaleHarbour;

/// <summary>Where navigators come to visit: by themselves now and then, or because they were invited.</summary>
public sealed class NavigatorTalk2Dlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Button_Question, Door, Guest, Sprite_Portrait, ChiefNavigator, Sprite_Silhouette, Sprite_Tier, Label_Tier, Label_New,
            Label_MateName, Label_Talk,
        First, Label_SubTitle, Label_Detail, Tickets, Button_Management1, Button_Management2, Sprite_Ticket1, Sprite_Ticket2,
            Label_Ticket1, Label_Ticket2, Label_About1, Label_About2, Label_ItmeNum1, Label_ItmeNum2,
        Scout, Sprite_Talisman1, Label_SubTitle1, Label_Talisman1, Button_Skill1, Button_Skill2, Button_Skill3, Button_Skill4,
            Sprite_Image1, Sprite_Image2, Sprite_Image3, Sprite_Image4,
        Label_ToolTip1, Label_ToolTip2, Label_ToolTip3, Label_ToolTip4, Label_StatName1, Label_StatName2, Label_StatName3, Label_StatName4,
            Label_StatName5, Label_Stat1, Label_Stat2, Label_Stat3, Label_Stat4, Label_Stat5,
        Slider_Number_1, Slider_Number_2, Slider_Number_3, Slider_Number_4, Slider_Number_5, DuplicateScout, Sprite_LikeIcon,
            Slider_Likability2, Label_Likability, Button_Greeting, Label_greeting,
    }

    public enum eVisitState { VISIT_NONE, VISIT_WAIT, FREE_INVITE, VISIT_GREETING_YET, VISIT_GREETING_AFTER }

    /// <param name="Exp">What an old friend has gained by the talk.</param>
    /// <param name="Thanks">What the guest has brought, in words.</param>
    public sealed record Visit(ShipMate Mate, bool IsNew, long Exp, bool Rose, string? Thanks)
    {
        public required Action LevelUp { get; init; }
    }

    /// <summary>The ordinary invitation, and the one for somebody famous.</summary>
    static readonly int[] _tickets = [SHIP_MATE_SPECIAL_VISIT_ITEM_KIND, SHIP_MATE_SPECIAL_VISIT_ITEM_KIND2];

    static readonly Color _night = Color.Hex("1E2A3A");

    const int Host = 8;   // Rook Vannor's face
    const float DoorSeconds = 0.9f, GaugeSeconds = 1;

    eVisitState m_eState;
    Visit? _guest;

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowTickets();

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_MATE_MATE_INFO_TEXT"), Text("UI_MATE_HELP"), "icon_Sailer_Management"));
        for (var i = 0; i < _tickets.Length; i++)
        {
            var ticket = _tickets[i];
            BindButton(Components.Button_Management1 + i, () => Invite(ticket));
        }
        BindButton(Components.Button_Greeting, Click_Greeting);
    }

    public override void Open()
    {
        base.Open();
        if (m_eState == eVisitState.VISIT_NONE && User.Instance.Navigators.GetShipMateNotGreeting() is { } left)
        {
            // Nobody has said hello to him yet
            Reveal(new(left, IsNew: true, Exp: 0, Rose: false, Thanks: null) { LevelUp = () => { } });
            return;
        }
        if (m_eState == eVisitState.VISIT_NONE)
            ChangeState(User.Instance.Navigators.IsInviteMateNormal() ? eVisitState.FREE_INVITE : eVisitState.VISIT_WAIT);
        Call(Countdown, 0, 1);
    }

    /// <summary>Who came by invitation sails home when the talk is over.</summary>
    public override void Close_End()
    {
        if (IsCalling(Rise)) _guest!.LevelUp();
        base.Close_End();
        if (GameMain.Instance.IsActiveMateShip(1)) GameMain.Instance.PlayShipMateOUTAnimation(true);
    }

    void ChangeState(eVisitState state)
    {
        CancelCall(Greet);
        m_eState = state;
        var (waits, shows) = (state == eVisitState.VISIT_WAIT, state == eVisitState.VISIT_GREETING_AFTER);
        SetActive(Components.First, waits);
        SetActive(Components.Tickets, waits);
        SetActive(Components.Scout, shows && _guest!.IsNew);
        SetActive(Components.DuplicateScout, shows && !_guest!.IsNew);
        SetActive(Components.Guest, waits || shows);
        SetActive(Components.Door, !waits && !shows);
        SetSprite(Components.Sprite_Silhouette, "skin_riddle");   // until it is known who it is
        SetSpriteColor(Components.Sprite_Silhouette, Color.White);
        SetActive(Components.Sprite_Tier, shows);
        SetActive(Components.Label_New, shows && _guest!.IsNew);
        SetActive(Components.Button_Greeting, !waits && state != eVisitState.VISIT_GREETING_YET);
        SetText(Components.Label_greeting, Text(shows ? "UI_COMMON_CONFIRM_CHECK" : "UI_MATE_VISIT_LET_IN"));
        if (waits)
        {
            SetPortrait_Lord(Components.Sprite_Portrait, Host);
            SetBorder_ShipMate(Components.ChiefNavigator,
                User.Instance.Navigators.GetShipMateByKind(SHIP_MATE_KIND_ROOK_VANNOR)?.borderType ?? 0);
            SetText(Components.Label_MateName, PublicUIMethod.GetShipMateName(SHIP_MATE_KIND_ROOK_VANNOR));
            SetText(Components.Label_Talk, Text("UI_MATE_RECRUIT_WAIT"));
            ShowTickets();
        }
        Node.Get<Cell>()?.Lay();
    }

    void ShowTickets()
    {
        if (m_eState != eVisitState.VISIT_WAIT) return;
        for (var i = 0; i < _tickets.Length; i++)
        {
            if (TableItemInfo.Instance.Get(_tickets[i]) is not { } row) continue;
            var held = Inventory.Instance.GetItemKindNum(row.itemKind);
            SetSprite(Components.Sprite_Ticket1 + i, row.atlasName, row.itemIcon);
            SetText(Components.Label_Ticket1 + i, Text(row.itemName));
            SetText(Components.Label_About1 + i, Text(row.itemInstruction));
            SetText(Components.Label_ItmeNum1 + i, held, true);
            SetSpriteGray(Components.Button_Management1 + i, held < 1);
        }
    }

    /// <summary>Somebody may come while the player waits.</summary>
    void Countdown()
    {
        if (m_eState != eVisitState.VISIT_WAIT) return;
        if (User.Instance.Navigators.IsInviteMateNormal()) ChangeState(eVisitState.FREE_INVITE);
        else SetText(Components.Label_Detail, PublicMethod.TimeToString(User.Instance.Navigators.GetHireMateWaitTime()));
    }

    void Invite(int ticket)
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_NewMail", AudioManager.ePlayType.OVERLAP);
        if (Inventory.Instance.GetItemKindNum(ticket) < 1)
        {
            PublicUIMethod.SetPopUpAlarmMsg(WhereToGet(ticket));
            return;
        }
        var why = !PublicMethod.CheckShipMateUnLock() ? "ERROR_MATE_BATCH_LEVEL_LIMIT" : User.Instance.Navigators.ExistsNotGreetingMate()
                ? "ERROR_CITY_HAVE_NOT_GREETING_MATE"
            : User.Instance.Navigators.IsInviteMateNormal() ? "ERROR_CANT_USE_IT_NOW" : null;
        if (why != null)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text(why));
            return;
        }
        Ask(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: ticket, ItemNum: 1, ItemCurNum: Inventory.Instance.GetItemKindNum(ticket))), null,
            (Fb.GS_SHIP_MATE_INVITE_ITEM_USE_NFY _) => { });
    }

    static string WhereToGet(int ticket)
    {
        var castle = TableDelegationShopInfo.Instance.GetAll().Values.Where(ware => ware.itemKind == ticket)
            .Select(ware => ware.castleLevel).DefaultIfEmpty().Min();
        return castle > Territory.Instance.GetCastleLevel() ? string.Format(Text("ERROR_MATE_EMPTYITEM_YET"), castle)
            : Text(ticket == SHIP_MATE_SPECIAL_VISIT_ITEM_KIND2 ? "ERROR_SPECIALMATE_EMPTYITEM" : "ERROR_MATE_EMPTYITEM");
    }

    /// <summary>The server says who it is; the door opens a moment later.</summary>
    public void Reveal(Visit guest)
    {
        _guest = guest;
        m_eState = eVisitState.VISIT_GREETING_YET;
        Open();
        ChangeState(eVisitState.VISIT_GREETING_YET);
        SetPortrait_ShipMate(Components.Sprite_Silhouette, guest.Mate.mateKind);
        SetSpriteColor(Components.Sprite_Silhouette, _night);
        DoScale(Components.Sprite_Silhouette, new(0.7f), Vector3.One, DoorSeconds, Ease.OutCubic, null);
        Call(Greet, DoorSeconds);
    }

    void Greet()
    {
        var (mate, isNew) = (_guest!.Mate, _guest.IsNew);
        if (!mate.IsGreeting()) SendBytes(b => b.GS_SHIP_MATE_GREETING_SET_REQ(User.Instance.UID, mate.mateID));
        ChangeState(eVisitState.VISIT_GREETING_AFTER);
        AudioManager.Instance.PlayUI(null, "SFX_E_BattlePower", AudioManager.ePlayType.OVERLAP);
        SetPortrait_ShipMate(Components.Sprite_Portrait, mate.mateKind);
        SetBorder_ShipMate(Components.ChiefNavigator, mate.borderType);
        SetText(Components.Label_Tier, mate.GetTear(), false);
        SetText(Components.Label_MateName, NavigatorCard.Title(mate));
        SetText(Components.Label_Talk, isNew ? NavigatorCard.Greeting(mate) : NavigatorCard.Farewell(mate));
        DoScale(Components.Sprite_Portrait, new(1.15f), Vector3.One, 0.4f, Ease.OutBack, null);
        if (isNew)
        {
            NavigatorCard.ShowElement(this, mate, Components.Sprite_Talisman1, Components.Label_SubTitle1, Components.Label_Talisman1);
            NavigatorCard.ShowSkills(this, mate, Components.Button_Skill1, Components.Sprite_Image1, Components.Label_ToolTip1);
            NavigatorCard.ShowStats(this, mate, mate.level, Components.Label_StatName1, Components.Label_Stat1, Components.Slider_Number_1);
        }
        else
        {
            ShowGain();
            SetText(Components.Label_Likability,
                _guest.Thanks ?? (_guest.Exp > 0 ? string.Format(Text("SYSTEM_MATE_EXPUP"), _guest.Exp) : ""));
        }
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>What an old friend has gained runs into the gauge; with a new level it begins anew.</summary>
    void ShowGain()
    {
        var (mate, exp, rose) = (_guest!.Mate, _guest.Exp, _guest.Rose);
        var before = new ShipMate { mateKind = mate.mateKind, level = mate.level - (rose ? 1 : 0), exp = mate.exp - exp };
        FillGauge(Share(before), rose ? 1 : Share(mate));
        if (!rose) return;
        SetText(Components.Label_MateName, NavigatorCard.Title(before));
        Call(Rise, GaugeSeconds);
    }

    static float Share(ShipMate mate) => mate.IsMaxLevel() ? 1 : mate.GetExpInCurrentLevel() / (float)mate.GetRequireNextExp();

    void FillGauge(float from, float to) =>
        Tween.Float(from, to, GaugeSeconds, share => SetSlider(Components.Slider_Likability2, share), this).Ease(Ease.OutCubic);

    void Rise()
    {
        CancelCall(Rise);
        SetText(Components.Label_MateName, NavigatorCard.Title(_guest!.Mate));
        FillGauge(0, Share(_guest.Mate));
        _guest.LevelUp();
    }

    void Click_Greeting()
    {
        var (player, isOver) = (User.Instance, m_eState == eVisitState.VISIT_GREETING_AFTER);
        if (!isOver && Navigators.IsTaughtToInvite)
            SendBytes(b => b.GS_SHIP_MATE_INVITE_TUTORIAL_REQ(player.UID, (int)eTUTORIAL_TYPE.SHIP_MATE_INVITE));
        else if (!isOver && player.Navigators.IsInviteMateNormal()) SendBytes(b => b.GS_SHIP_MATE_INVITE_NORMAL_REQ(player.UID));
        TellLesson(Components.Button_Greeting);
        if (IsCalling(Rise)) Rise();
        if (isOver) ChangeState(player.Navigators.IsInviteMateNormal() ? eVisitState.FREE_INVITE : eVisitState.VISIT_WAIT);
    }
}
