namespace GaleHarbour;

/// <summary>What allows the player another fleet, and the way there.</summary>
public sealed record FleetRoom(string Icon, int Number, bool IsDone, Action Go);

/// <summary>Tells whoever taps a locked place of the fleet panel how to win it.</summary>
public sealed class AddSlotGuideDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Grid_RankRewar }

    const int Fleets = (int)eBUFF_STAT_KIND.AMOUNT_MAXFLEETS;

    Rows<FleetRoom> _ways = null!;

    public override void BindUIControls()
    {
        _ways = BindList<GridItem_RankRewar, FleetRoom>(Components.Grid_RankRewar);
    }

    public override void Open()
    {
        base.Open();
        _ways.SetData(new[] { Research, Castle, Patronage }.OfType<FleetRoom>());
    }

    /// <summary>A research is left that lets another fleet sail.</summary>
    public static bool CanLearn => Unlearned is { Count: > 0 };

    /// <summary>Leads to the first research that the player has not finished.</summary>
    FleetRoom? Research => Unlearned is not { } open ? null
        : new("potion", 1, open.Count == 0, () => Leave(() => MainRoyalTreeDlg.GoTo(open[0])));

    /// <summary>None where no research is about fleets.</summary>
    static List<int>? Unlearned => !TableRoyalSocietyInfo.Instance.GetRsKindByStatKind(Fleets, out var levels) ? null
        : [.. levels.Values.Where(step => User.Instance.rsSkillTree.GetLevel(step.kind) < step.level).Select(step => step.kind)];

    /// <summary>The last castles let more fleets sail.</summary>
    FleetRoom? Castle
    {
        get
        {
            if (Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_CASTLE) is not { } castle) return null;
            double Lets(int level) => TableBuildingInfo.Instance.Get(castle.i32BuildKind, level, 0)?.BuffElems
                .Where(buff => buff.ContainsKind(Fleets)).Sum(buff => buff.MakeQuantity(level, false)) ?? 0;
            var most = Lets(GuildTerms.HighestCastle);
            return most == 0 ? null
                : new("castle", 3, Lets(castle.i32Level) == most, () => Leave(() => PublicMethod.GoToUpgrade(castle.i32BuildKind)));
        }
    }

    /// <summary>None while patrons get no fleet for it.</summary>
    FleetRoom? Patronage => TableVipInfo.Instance.GetMaxLevelByStatKind(Fleets) is > 0 and var most
        ? new("medal", 2, User.Instance.vipInfo.Level >= most, () => Leave(() => UIFormManager.Instance.OpenUIForm<VIPDlg2>())) : null;

    void Leave(Action then)
    {
        Close();
        then();
    }
}
