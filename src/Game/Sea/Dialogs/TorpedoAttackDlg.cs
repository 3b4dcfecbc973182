namespace GaleHarbour;

/// <summary>Sends a torpedo against the port that the player has selected.</summary>
public sealed class TorpedoAttackDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Exit, Button_Attack, Label_Attack, Label_Title, Label_Name, Sprite_Lord, Sprite_VipLv_Lord, Label_Distance,
        Label_EnemyCoordinate, Label_Item1, Label_Item1Num, Label_Item2, Label_Item2Num, Label_Description, Grid_Tier,
    }

    /// <summary>The ships by which torpedoes are seen at sea; the first two kinds share one.</summary>
    const int ToShip = 9900, SharesFirst = 102;

    Rows<Stock> _torpedoes = null!;

    static FieldObjBuilder? Target => FieldObject.CurFieldObject?.foBuild;

    static int Way(FieldObjBuilder there) => Torpedo.Way(
        new(User.Instance.Field_Pos_X(there.fieldType), User.Instance.Field_Pos_Y(there.fieldType)), new(there.x, there.y));

    public override void BindUIControls() => _torpedoes = BindList<TorpedoAttackGridItem, Stock>(Components.Grid_Tier, Show);

    public override void BindUIEvents() => BindButton(Components.Button_Attack, Attack);

    public override void Open()
    {
        base.Open();
        if (Target is not { } there)
        {
            Close();
            return;
        }
        var works = TerritoryController.Instance?.GetBuildingController_ByKind(GameDefine.KIND_BUILD_TORPEDO)?.BuildingData;
        User.Instance.m_TorpedoAttackMaxDistance = works == null ? 0 : Torpedo.Reach(works.Level, works.SubLevel);
        SetText(Components.Label_Title, Text("UI_FIELD_MENU_MONSTER_SHARK"));
        SetText(Components.Label_Attack, Text("ERROR_MONSTER_SHARK_BAIT_THROW"));
        SetText(Components.Label_Item1, Text("UI_MONSTER_SHARK_GUNPOWER_SHIP_DESC"));
        SetText(Components.Label_Item2, Text("UI_MONSTER_SHARK_GUNPOWER_TROOP_DESC"));
        SetText(Components.Label_Name, there.title);
        SetSprite(Components.Sprite_Lord, PublicUIMethod.GetLordPicName(there.lordImgIdx));
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord), there.lordVipLv);
        SetText(Components.Label_EnemyCoordinate, $"{there.x}:{there.y}");
        SetText(Components.Label_Distance, PublicUIMethod.GetDistanceString(Way(there)));
        SetTextColor(Components.Label_Distance, Way(there) < User.Instance.m_TorpedoAttackMaxDistance ? Theme.Ink : Theme.Bad);

        List<Stock> rows = [.. TableTorpedoInfo.Instance.GetAll().Values.Select(row => new Stock(row))];
        _torpedoes.SetData(rows);
        if (rows.Count == 0) return;
        var best = rows[Math.Max(0, rows.FindLastIndex(row => row.Count > 0))];
        _torpedoes.Choose(best);
        _torpedoes.JumpOnTarget(best, center: true);
    }

    void Show(Stock torpedo)
    {
        SetText(Components.Label_Item1Num, $"{torpedo.Row.Torpedo_GunpowerToShip}%");
        SetText(Components.Label_Item2Num, Text("UI_COMMON_UP_TO", $"{torpedo.Row.Torpedo_GunpowerToTroop:N0}"));
        SetText(Components.Label_Description, string.Format(Text("ERROR_MONSTER_SHARK_BAIT_THROW_DESC"), torpedo.Name));
    }

    void Attack()
    {
        if (Target is not { } there || _torpedoes.Chosen is not { } torpedo) return;
        var reach = User.Instance.m_TorpedoAttackMaxDistance;
        if (!MessageBoxDlg.Check_CreateFleet()) PublicSoundMethod.PlayClickFail();
        else if (torpedo.Count < 1) Refuse("ERROR_MONSTER_SHARK_NO_GOT", torpedo.Name);
        else if (Way(there) >= reach) Refuse("ERROR_MONSTER_SHARK_ATTACK_RANGE_OVER", torpedo.Name, reach);
        else
        {
            User.Instance.m_LastAttackTorpedoKind = torpedo.Item;
            var kind = torpedo.Row.Kind;
            new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_TORPEDO, eFIELD_MOVE_GOTO.GOTO_BATTLE_TORPEDO, there.x, there.y,
                Value: [kind == SharesFirst ? GameDefine.TORPEDO_SHIP_START_KIND : kind + ToShip, torpedo.Item, kind]).Send();
            Close();
        }

        static void Refuse(string why, params object[] about)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(why), about));
            PublicSoundMethod.PlayClickFail();
        }
    }

    /// <summary>Torpedoes of one kind, and how many of them the player has.</summary>
    public sealed class Stock(NrTorpedoDataInfo row)
    {
        public readonly NrTorpedoDataInfo Row = row;
        public readonly int Item = PublicMethod.GetTorpedoItemKind(row.Kind);
        public long Count => Inventory.Instance.GetItemKindNum(Item);
        public string Name => Text(TableItemInfo.Instance.Get(Item)?.itemName ?? "");
    }
}

public sealed class TorpedoAttackGridItem : Row<TorpedoAttackDlg.Stock>
{
    public enum Components { GridItem_Tier, Sprite_Level, Fx_Sprite_Glow, Sprite_Tier, Label_Have }

    protected override void BindEvents() => BindButton(Components.GridItem_Tier, Choose);

    protected override void Show(TorpedoAttackDlg.Stock torpedo)
    {
        SetText(Components.Sprite_Level, torpedo.Row.Tier.ToString());
        SetSprite(Components.Sprite_Tier, $"Torpedo_Pic_{torpedo.Row.Tier:D2}");
        SetSpriteGray(Components.Sprite_Tier, torpedo.Count < 1);
        SetText(Components.Label_Have, $"{torpedo.Count:N0}");
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
