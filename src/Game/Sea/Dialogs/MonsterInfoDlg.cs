namespace GaleHarbour;

/// <summary>A monster or merchant of the sea map: how strong it is, what it leaves behind, and whether the player could beat it.</summary>
public sealed class MonsterInfoDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_MonsterName, Button_X, Sprite_Portrait, Sprite_Talisman, Label_About, MonsterPower, Label_MonsterPower,
        Label_Odds, Sprite_MermaidHP, Label_MermaidHP_Num, MermaidTime, Label_MermaidTime, Rewards, Label_FirstHunts,
        Sprite_Item1, Sprite_Item2, Sprite_Item3, Sprite_Item4, Sprite_Item5, Sprite_Item6, Label_ItmeName1, Label_ItmeName2, Label_ItmeName3,
        Label_ItmeName4, Label_ItmeName5, Label_ItmeName6, Item1, Item2, Item3, Item4, Item5, Item6,
        Challenge, Label_Challenge, Label_BonusNum, StarGuide, Sprite_Star1, Sprite_Star2, Sprite_Star3, Button_Question,
        Bottom1, Button_Attack, Button_Assemble, Button_Cancel, Button_Confirm, Button_Sharing, Bottom2, Label_Notice,
        Button_Move, Label_Move,
    }

    const int Shown = 6, FirstTradeItem = 500, LastTradeItem = 599;

    /// <summary>The title over a challenge, by how many levels the monster is above the castle.</summary>
    static readonly (string Title, Func<TableConstData, int> Rate)[] _challenges =
    [
        ("UI_ADD_REWARD_TITLE", rules => rules.CONST_MONSTER_KILL_INCENTIVE_RATE_0),
        ("UI_CHALLENGE_TITLE", rules => rules.CONST_MONSTER_KILL_INCENTIVE_RATE_1),
        ("UI_CHALLENGE_TITLE", rules => rules.CONST_MONSTER_KILL_INCENTIVE_RATE_2),
        ("UI_HARD_CHALLENGE_TITLE", rules => rules.CONST_MONSTER_KILL_INCENTIVE_RATE_3),
    ];

    FieldObject? _target;
    NrMonsterDataInfo? _monster;

    public override bool HidesBars => true;

    public override eGameEvent[] updateEventIDs => [eGameEvent.SeaUpdated, eGameEvent.FleetsUpdated, eGameEvent.ShipDataUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.SeaUpdated)) Refresh();
        if (Visible && !Closing && _monster != null) ShowStrength();   // a fleet is home, or has set out
    }

    eMONSTER_CATEGORY Category => _monster!.GetMonsterCategory();
    /// <summary>What it brings comes by mail, when the mermaids' isle has gone down.</summary>
    bool IsSiren => Category == eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID;
    bool IsForRallies => _target is { occupancy: Occupancy.RaidMonster, foBuild.isWorldBoss: false };
    /// <summary>Allies have called one against it, which the player can join.</summary>
    WatchInfo? AlliesRally => _target is { foBuild: var there } ? Player.Marches.RallyAgainst(there.x, there.y) : null;
    bool IsMerchant => Category == eMONSTER_CATEGORY.MONSTER_MERCHANT;
    static User Player => User.Instance;

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Confirm);
        BindButton(Components.Button_Attack, MonsterAttack);
        BindButton(Components.Button_Assemble, Rally);
        BindButton(Components.Button_Cancel, OnClick_RaidUnSummon);
        BindButton(Components.Button_Move, OnClick_MoveEnemy);
        BindButton(Components.Button_Question,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_MONSTER_STAR_MISSION_HELP_TITLE"), Text("UI_MONSTER_STAR_MISSION_HELP_CONTENTS"),
                "icon_Power"));
        BindButton(Components.Button_Sharing, () =>
        {
            if (Ok(_target)) PublicUIMethod.ShareCoord(_target.foBuild.x, _target.foBuild.y, Close);
        });
    }

    public override void Open()
    {
        (_target, _monster) = (FieldObject.CurFieldObject, TableMonsterInfo.Instance.Get(FieldObject.CurFieldObject?.foBuild.ndtKind ?? 0));
        base.Open();
        if (_target is not { foBuild: var there } || _monster == null)
        {
            Close();
            return;
        }
        PublicSoundMethod.PlaySelectOrAttackMonster(_monster.MonsterPortrait);
        SetText(Components.Label_MonsterName, PublicUIMethod.GetLevelAndName(_monster));
        var element = (eSHIPMATE_ATTRIBUTE)there.attribute;
        SetText(Components.Label_About, string.Join('\n', new[] { _monster.GetRaidGradeText(), Text(_monster.MonsterInstruction),
            PublicUIMethod.GetTalismanRemedy(element) }.Where(line => line != "")));
        SetPortrait_Monster(Components.Sprite_Portrait, _monster.MonsterKind);
        var talisman = PublicUIMethod.GetIconName_ShipMateAttribute(element);
        SetActive(Components.Sprite_Talisman, talisman != "");
        SetSprite(Components.Sprite_Talisman, talisman);
        ShowHealth(there.CurHP, there.maxHP);
        SetActive(Components.MermaidTime, IsSiren);
        if (IsSiren) Call(TellTime, 0, 1);
        ShowStrength();
        ShowRewards(there);
        ShowChallenge();
        ShowStars();
        ShowButtons(there);
        if (IsActive(Components.Button_Confirm)) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RAID_NOT_SUMMON_USER"));
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Allies strike it meanwhile, or the player's fleet has opened the way to it.</summary>
    public override void Refresh()
    {
        if (!Visible || Closing || _monster == null) return;
        if (CloseWhenGone()) return;
        if (IsSiren)
            Ask(b => b.GS_MERMAIDISLE_MONSTER_INFO_REQ(Player.UID), ack => ShowHealth(ack.Unitcount, ack.UnitcountMax));
        ShowButtons(_target!.foBuild);
        Node.Get<Cell>()?.Lay();
    }

    bool CloseWhenGone() => FieldObject.CloseWhenGone(this, _target);

    void ShowHealth(long left, long most)
    {
        SetActive(Components.Sprite_MermaidHP, most > 0);
        SetText(Components.Label_MermaidHP_Num, $"{left:N0} / {most:N0}");
    }

    /// <summary>When the mermaids' isle goes down, the siren goes with it.</summary>
    void TellTime()
    {
        var left = PublicMethod.GetGuildBuffRemainTime(MERMAID_SKILL_KIND);
        SetText(Components.Label_MermaidTime, PublicMethod.TimeToString(left));
        if (left > 0) return;
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MERMAID_OVER"));
        Close();
    }

    // ---- what the player is told

    /// <summary>Compares the monster with the best fleet that could sail now.</summary>
    void ShowStrength()
    {
        if (IsSiren || IsForRallies)
        {
            SetActive(Components.MonsterPower, false);
            SetText(Components.Label_Odds, Text(IsSiren ? "UI_MONSTER_ODDS_SHARED" : "UI_MONSTER_ODDS_RALLY"));
            SetTextColor(Components.Label_Odds, Theme.Accent);
            return;
        }
        var monster = BattlePower.OfMonster(_monster!.MonsterKind);
        SetActive(Components.MonsterPower, monster > 0);
        SetText(Components.Label_MonsterPower, monster, true);
        Ship[] fleet = [.. UnitOrganizationDlg2.BestFleet()];
        var odds = BattleForecast.Of(OwnShips.ForBattle(fleet), _monster);
        SetText(Components.Label_Odds, fleet.Length == 0 ? Text("UI_MONSTER_ODDS_NO_FLEET") : OddsText(odds));
        SetTextColor(Components.Label_Odds, OddsColor(odds));
    }

    public static string OddsText(BattleForecast.Odds odds) => Text($"UI_MONSTER_ODDS_{odds.ToString().ToUpperInvariant()}");
    public static Color OddsColor(BattleForecast.Odds odds) =>
        odds switch { BattleForecast.Odds.Lost => Theme.Bad, BattleForecast.Odds.Even => Theme.Accent, _ => Theme.Good };

    void ShowRewards(FieldObjBuilder there)
    {
        var gift = there.UnconditionalGiveItemKind is >= FirstTradeItem and <= LastTradeItem and var kind
            && _target!.occupancy == Occupancy.Monster ? kind : 0;
        var rewards = _monster!.MonsterRewards.Where(reward => reward.Icon != "" || reward.Name != "").Take(Shown).ToArray();
        SetActive(Components.Rewards, rewards.Length > 0 && !IsSiren);
        var finds = TableConstData.Instance.CONST_MONSTER_ITEMDROP_JACKPOT_COUNT - Player.BonusFindsToday;
        SetText(Components.Label_FirstHunts, finds > 0 && there.fieldType != FieldType.STORY
            && Category == eMONSTER_CATEGORY.MONSTER_MONSTER
            ? string.Format(Text("UI_MONSTER_FIRST_HUNTS"), finds) : "");
        for (var i = 0; i < Shown; i++)
        {
            SetActive(Components.Item1 + i, i < rewards.Length);
            if (i >= rewards.Length) continue;
            SetText(Components.Label_ItmeName1 + i, gift > 0 ? GoodsText(gift) : NameOf(rewards[i]));
            if (gift > 0 && TableItemInfo.Instance.Get(gift) is { } item)
                SetSprite(Components.Sprite_Item1 + i, item.atlasName, item.itemIcon);
            else SetSprite(Components.Sprite_Item1 + i, rewards[i].Icon);
        }
    }

    /// <summary>Of bread and wood one sees how much it is.</summary>
    string NameOf(NrMonsterDataInfo.Reward reward) => MonsterSpoils.Amount(_monster!, reward.Kind) is > 0 and var amount
        ? $"{Text(TableItemInfo.Instance.Get((int)TableItemInfo.Instance.Get(reward.Kind)!.Resource)!.itemName)} {amount:N0}"
        : Text(reward.Name);

    string GoodsText(int kind)
    {
        var (least, most) = _monster!.GetTradeItemRewardCount(kind);
        var name = TableTradeItemInfo.Instance.Get(kind) is { } goods ? Text(goods.Name) : "";
        return least == most ? string.Format(Text("UI_TRADINGSHIP_INFO_DETAIL_02"), name, least)
            : string.Format(Text("UI_TRADINGSHIP_INFO_DETAIL_01"), name, least, most);
    }

    /// <summary>Whoever fights above his level brings more home.</summary>
    void ShowChallenge()
    {
        var above = _monster!.MonsterLevel - Territory.Instance.GetCastleLevel();
        var pays = above >= 0 && Category is eMONSTER_CATEGORY.MONSTER_MONSTER or eMONSTER_CATEGORY.MONSTER_MERCHANT
            && _monster.MonsterRewards.Any(reward => reward.Kind > 0);
        SetActive(Components.Challenge, pays);
        if (!pays) return;
        var (title, rate) = _challenges[Math.Min(above, _challenges.Length - 1)];
        SetText(Components.Label_Challenge, Text(title));
        SetText(Components.Label_BonusNum,
            string.Format(Text(IsMerchant ? "UI_CHALLENGE_TRADEITEM" : "UI_CHALLENGE_RESOURCE"), rate(TableConstData.Instance) / 100));
    }

    void ShowStars()
    {
        var stars = QuestManager.Instance.GetMonsterStarCount(_monster!.MonsterKind);
        SetActive(Components.StarGuide, Category is eMONSTER_CATEGORY.MONSTER_MONSTER or eMONSTER_CATEGORY.MONSTER_MERCHANT
            && LordAchieveDlg.HasStars(_monster) && !GameMain.IsStoryStage);
        for (var i = 0; i < 3; i++) SetSpriteGray(Components.Sprite_Star1 + i, i >= stars);
    }

    void ShowButtons(FieldObjBuilder there)
    {
        var raid = IsForRallies;
        var mine = raid && (there.ownerID == Player.UID || there.ownerID == 0);   // whom nobody has called is there for all
        var (fights, open) = (!raid, there.fieldType == FieldType.STORY || raid || CanAttackCondition());
        SetActive(Components.Button_Attack, fights);
        SetActive(Components.Button_Assemble, mine || IsSiren || AlliesRally != null);
        SetActive(Components.Button_Cancel, raid && there.ownerID == Player.UID);
        SetActive(Components.Button_Confirm, raid && !mine && AlliesRally == null);
        SetActive(Components.Button_Sharing, !GameMain.IsStoryStage && Player.HasGuild());
        SetActive(Components.Bottom1, open);
        SetActive(Components.Bottom2, !open);
        if (!open) SetText(Components.Label_Notice, Condition(Reached + 1));
    }

    /// <summary>The highest level of its sort that the player has beaten.</summary>
    short Reached => IsMerchant ? Player.KillMerchantLevel : Player.KillMonsterLevel;

    /// <summary>Monsters are beaten one level after the other.</summary>
    bool CanAttackCondition() => _monster!.IsWorldBoss() || Category switch
    {
        eMONSTER_CATEGORY.MONSTER_MONSTER or eMONSTER_CATEGORY.MONSTER_MERCHANT => Reached + 1 >= _monster.MonsterLevel,
        eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID => true,
        _ => false,
    };

    string Condition(int level) =>
        string.Format(Text((IsMerchant ? "UI_FIELD_MESSAGE_MERCHANTSHIP_CONDITION_FORMAT" : "UI_FIELD_MESSAGE_MONSTER_CONDITION_FORMAT")
            + (PublicMethod.IsGoldLevel(level) ? "_S" : "")), PublicUIMethod.GetConvertSLevel(level));

    // ---- what the player does

    void MonsterAttack()
    {
        if (CloseWhenGone()) return;
        if (!MessageBoxDlg.Check_Stamina_MonsterAttack() || !MessageBoxDlg.Check_CreateFleet())
        {
            PublicSoundMethod.PlayClickFail();
            Close();
            TutorialManager.Instance.ResetCurrentGuide();
            return;
        }
        // Only goods go there; all else that a merchant leaves has room
        if (IsMerchant && _monster!.MonsterTradeItemRewards.Count > 0 && Player.GetWareHouseCurAmount() >= Player.GetWareHouseMaxAmount())
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_TRADE_POP_OVERLOAD"));
        else AfterTicket(GoToFleet);
    }

    /// <summary>Allies gather at the player's port, or at that of who has called them before, and sail together.</summary>
    void Rally()
    {
        if (AlliesRally is { } called)
        {
            Close();
            AssembleDetailDlg.OpenFor(called.rallyID);
            return;
        }
        AssembleTimeDlg.OpenAfter(this);
    }

    /// <summary>Some monsters are fought for tickets; the player is told how many that takes.</summary>
    void AfterTicket(Action fight)
    {
        if (_monster is not { EventItemKind: > 0, EventItemCount: > 0 and var needed }
            || TableItemInfo.Instance.Get(_monster.EventItemKind) is not { } ticket)
        {
            fight();
            return;
        }
        var held = Inventory.Instance.GetItemKindNum(ticket.itemKind);
        if (held < needed)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(IsMerchant ? "UI_MARQUE_MESSAGE_ENOUGHTICKET"
                : "UI_EVENT_MONSTER_MESSAGE_ENOUGHTICKET"), Text(ticket.itemName)));
        else if (IsMerchant) fight();
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
                string.Format(Text("UI_EVENT_MONSTER_MESSAGE_CONSUMETICEKT"),
                    PublicUIMethod.GetLevelAndName(_monster), Text(ticket.itemName), needed, held),
                Text("UI_BATTLEFIELD_START_BATTLE"), fight, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    void GoToFleet()
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.DLGCLICK, nameof(MonsterInfoDlg), nameof(Components.Button_Attack));
        Close();
        UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
        ePRESET_ADVICE_TYPE? advice = Category switch
        {
            eMONSTER_CATEGORY.MONSTER_MONSTER => ePRESET_ADVICE_TYPE.ATTACK_MONSTER,
            eMONSTER_CATEGORY.MONSTER_MERCHANT => ePRESET_ADVICE_TYPE.ATTACK_MERCHANT,
            eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID => ePRESET_ADVICE_TYPE.ATTACK_MERMAID,
            _ => null,
        };
        if (advice != null) PublicMethod.CheckRecommandPreset(advice.Value, true, false);
    }

    /// <summary>Sends a monster away that the player has called himself.</summary>
    void OnClick_RaidUnSummon()
    {
        var there = _target!.foBuild;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_RAID_CONFIRM_SUMMON_CANCEL"), Caption.Translate("Send it back"), () =>
            SendBytes(b => b.GS_FIELD_COMMAND_RALLY_REQ(Player.Field_StoryID(there.fieldType), (sbyte)eFIELD_COMMAND_TYPE.RALLY,
                MoveType: (sbyte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RAID_MONSTER, ShipIDX: FieldOrder.Ten([]),
                StartX: Player.Field_Pos_X(there.fieldType), StartY: Player.Field_Pos_Y(there.fieldType), EndX: there.x, EndY: there.y)),
            Text("UI_COMMON_CONFIRM_CANCEL"));
        Close();
    }

    /// <summary>Has the server look for one that the player may fight already.</summary>
    void OnClick_MoveEnemy()
    {
        int[] kinds = IsMerchant ? [MIN_MERCHANT_KIND, MAX_MERCHANT_KIND] : [MIN_MONSTER_KIND, MAX_MONSTER_KIND];
        Ask(b => b.GS_FIELD_OBJECT_FIND_REQ(Kind: kinds, Level: (short)(Reached + 1)), ack =>
        {
            Close();
            CamController_FieldObjectFinder.Instance.Focus(ack.CellX, ack.CellY, true);
        });
    }
}
