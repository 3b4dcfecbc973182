namespace GaleHarbour;

/// <summary>What a kind of troops can do with the player's buffs, how many there are, and a way to let some go.</summary>
public sealed class BarrackDetailDlg : StockDetailDlg
{
    public new enum Components { Label_Contents1 = Own, Label_Contents2, Label_Contents3, Label_Contents4, Label_Contents5,
        Label_Contents6, Label_HaveSoldierNum }

    const int Normal = 2, Immortal = 10;

    List<NrBarrackDataInfo> _kinds = [];

    /// <summary>Opens the card of a kind; all others that can be had by now lie beside it.</summary>
    public static void Show(int kind)
    {
        if (UIFormManager.Instance.GetUIForm<BarrackDetailDlg>() is not { } dialog) return;
        var reach = PublicMethod.GetMaxBuildLevelFromServerAge();
        dialog._kinds =
            [.. TableBarrackInfo.Instance.GetAll().Values
                .Where(row => row.Army_Type is Normal or Immortal && row.HireBarrackLevel <= reach).OrderBy(row => row.Kind)];
        dialog.Index = dialog._kinds.FindIndex(row => row.Kind == kind);
        dialog.Open();
    }

    public override void BindUIControls()
    {
        base.BindUIControls();
    }

    protected override int Kinds => _kinds.Count;

    protected override long ShowKind()
    {
        var row = _kinds[Index];
        var (held, stats) =
            (Territory.Instance.GetUnitCount(row.Kind, out var count) ? count : 0,
                TroopStats.Of(row, table => BuffAssistant.GetTotalsOnUser(table)));
        SetPortrait_Pirate(StockDetailDlg.Components.Sprite_Tier, row.Kind);
        SetText(StockDetailDlg.Components.Sprite_Level, row.Tier, false);
        SetText(StockDetailDlg.Components.Label_Name, Text(row.Name));
        SetText(Components.Label_HaveSoldierNum,
            string.Format(Text("UI_BARRACK_CURRENT_COUNT_TROOP_FORMAT"), $"{held:N0}"));
        SetText(Components.Label_Contents1, Text(row.Instruction));
        Write(Components.Label_Contents2, row.Army_Attack, stats.Attack - row.Army_Attack);
        Write(Components.Label_Contents3, row.Army_Defense, stats.Defence - row.Army_Defense);
        Write(Components.Label_Contents4, row.Army_Health, stats.Health - row.Army_Health);
        var faster = (stats.AttackSpeed - row.Army_AttackSpeed) * 100.0 / Math.Max(1, row.Army_AttackSpeed);
        SetText(Components.Label_Contents5,
            Plus($"{row.Army_AttackSpeed * 0.01:0.##}", faster == 0 ? "" : $"{faster:+0.#;-0.#}{Text("MEASURE_PERCENT")}"));
        SetText(Components.Label_Contents6, row.Army_Labor, true);
        return held;
    }

    void Write(Components label, int plain, int more) =>
        SetText(label, Plus($"{plain + more:N0}", more == 0 ? "" : $"{more:+#,0;-#,0}"));

    static string Plus(string value, string more) => more == "" ? value : $"{value} [4E8A3A]({more})[-]";

    protected override void GiveAway(int count) => User.Instance.SendGS_UNIT_DELETE_REQ(_kinds[Index].Kind, count);
}
