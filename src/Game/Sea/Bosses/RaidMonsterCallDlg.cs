using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// Which of the great beasts a lure shall call. The player then throws it into the sea, and leads his allies against what comes.
/// </summary>
public sealed class RaidMonsterCallDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Grid_RaidMonster, Label_ExtName, Label_Description, Button_Ext,
        Button_Item1, Button_Item2, Button_Item3, Button_Item4, Sprite_Item1, Sprite_Item2, Sprite_Item3, Sprite_Item4,
        Label_Item1, Label_Item2, Label_Item3, Label_Item4,
    }

    const int Size = 2, FirstModel = 1100, Near = 4, Far = 16;

    Rows<NrMonsterDataInfo> _beasts = null!;
    ItemButtons _spoils = null!;
    int _lure;

    /// <summary>For the lure that the player takes out of the bag.</summary>
    public static void OpenFor(NrItemDataInfo lure)
    {
        if (UIFormManager.Instance.OpenUIForm<RaidMonsterCallDlg>() is not { } dialog) return;
        dialog._lure = lure.itemKind;
        dialog.SetText(Components.Label_Title, Text(lure.itemName));
        dialog._beasts.SetData(TableMonsterInfo.Instance.Get(eMONSTER_CATEGORY.MONSTER_RAID)
            .Where(beast => beast.GetRaidGrade() == lure.itemKind - RAID_MONSTER_TICKET_1 + 1).OrderBy(beast => beast.MonsterLevel));
        if (dialog._beasts.Count > 0) dialog._beasts.Choose(dialog._beasts[0]);
        else dialog.Close();
    }

    public override void BindUIControls()
    {
        _beasts = BindList<GridItem_RaidMonsterCall, NrMonsterDataInfo>(Components.Grid_RaidMonster, Tell);
        _spoils = new(this, Components.Button_Item1, Components.Sprite_Item1, Components.Label_Item1, most: 4);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Ext, Summon);

    void Tell(NrMonsterDataInfo beast)
    {
        SetText(Components.Label_ExtName, PublicUIMethod.GetLevelAndName(beast));
        SetText(Components.Label_Description, $"{Text(beast.MonsterInstruction)}\n{Text("UI_RAID_CALL_HINT")}");
        _spoils.Show([.. beast.MonsterRewards.Where(reward => reward.Kind > 0).Select(reward =>
            MonsterSpoils.Amount(beast, reward.Kind) is > 0 and var amount
                ? new Item((int)TableItemInfo.Instance.Get(reward.Kind)!.Resource, (int)amount) : new Item(reward.Kind, 1))]);
        Node.Get<Cell>()?.Lay();
    }

    void Summon()
    {
        if (_beasts.Chosen is not { } beast || Inventory.Instance.GetItemKindNum(_lure) < 1) return;
        if (!User.Instance.HasGuild()) ErrorNetworkHandler.OnError(R_FAIL_SUMMON_RAID_NOT_GUILD);
        else if (!GuildManager.Instance.GetGuild().HaveBuildFromKind(KIND_BUILD_GUILD_FORTRESS))
            ErrorNetworkHandler.OnError(R_FAIL_SUMMON_RAID_GUILD_NO_FORTRESS);
        else if (GameMain.IsStoryStage) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_STORYMODE_ITEM_UNAVAILABLE"));
        else if (User.Instance.CheckCanMoveToField())
        {
            var lure = _lure;
            Close();
            MainItemDlg.Leave();
            if (GameMain.IsFieldStage)
            {
                Throw(lure, beast);
                return;
            }
            Territory.Instance.ReserveFieldChangeEvent(() => Throw(lure, beast), FieldEventType.eFieldOnUpdate);
            GameMain.Instance.ChangeStage(typeof(FieldStage));
        }
    }

    /// <summary>The player puts it where he likes; at first it is in free water near his harbour.</summary>
    static void Throw(int lure, NrMonsterDataInfo beast)
    {
        if (FieldMapManager.Get(FieldType.PVP) is not { } map) return;
        var home = new Vector3(User.Instance.Field_Pos_X(FieldType.PVP), 0, User.Instance.Field_Pos_Y(FieldType.PVP));
        bool IsFree(Vector3 at) => map.IsMovableZone(at, Size) && !map.InRegionOtherGuild(User.Instance.GUILDID, at, Size);
        var around = from y in Enumerable.Range(-Far, 2 * Far + 1)
                     from x in Enumerable.Range(-Far, 2 * Far + 1)
                     where x * x + y * y >= Near * Near
                     orderby x * x + y * y
                     select home + new Vector3(x, 0, y);
        var at = around.Where(IsFree).DefaultIfEmpty(home).First();
        GameCameraController.Instance?.SetPosition(at, false);
        N3DWorkInfoDlg.OpenAt(new(N3DWorkInfoDlg.WorkInfoFlag.SummonRaidMonster), at)?.SetRaidMonsterInfo(
            KindId.GetKindValue(RecycleType.Object, FirstModel + beast.MonsterRecyclerKind), lure, beast.MonsterKind);
    }
}
