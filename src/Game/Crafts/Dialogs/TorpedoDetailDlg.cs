namespace GaleHarbour;

/// <summary>Torpedoes in store, what they can do, and a way to be rid of them.</summary>
public sealed class TorpedoDetailDlg : StockDetailDlg
{
    public new enum Components { Label_Contents2 = Own, Label_Contents3, Label_HaveSoldierNum }

    static List<NrTorpedoDataInfo> Rows => [.. TableTorpedoInfo.Instance.GetAll().Values.OrderBy(row => row.Kind)];

    public static void Show(int torpedoKind)
    {
        if (UIFormManager.Instance.GetUIForm<TorpedoDetailDlg>() is not { } dialog) return;
        dialog.Index = Rows.FindIndex(row => row.Kind == torpedoKind);
        dialog.Open();
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.TorpedoProduce];

    protected override int Kinds => Rows.Count;

    protected override long ShowKind()
    {
        var row = Rows[Index];
        var held = Inventory.Instance.GetItemKindNum(PublicMethod.GetTorpedoItemKind(row.Kind));
        SetSprite(StockDetailDlg.Components.Sprite_Tier, $"Torpedo_Pic_{row.Tier:D2}");
        SetText(StockDetailDlg.Components.Sprite_Level, row.Tier, false);
        SetText(StockDetailDlg.Components.Label_Name, Text(row.Name));
        SetText(Components.Label_HaveSoldierNum,
            string.Format(Text("UI_MONSTER_SHARK_CURRENT_ITEM_COUNT"), $"{held:N0}"));
        SetText(Components.Label_Contents2, $"{row.Torpedo_GunpowerToShip}%");
        SetText(Components.Label_Contents3, Text("UI_COMMON_UP_TO", $"{row.Torpedo_GunpowerToTroop:N0}"));
        return held;
    }

    protected override void GiveAway(int count) =>
        User.Instance.SendGS_TORPEDO_RELEASE_REQ(PublicMethod.GetTorpedoItemKind(Rows[Index].Kind), count);
}
