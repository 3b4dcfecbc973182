using static GaleHarbour.N3DWorkInfoDlg;

namespace GaleHarbour;

// What members can do for a building of their alliance: a sign hangs over it.
public sealed partial class FieldObject
{
    readonly SeaRing _work = new();

    /// <summary>Nobody shoots at cellars and gun towers.</summary>
    WorkInfoFlag Work => _build.fieldType != FieldType.PVP || _build.uid != User.Instance.GUILDID ? WorkInfoFlag.None
        : _build.level == 0 ? WorkInfoFlag.GuildErection
        : _build.durability < _build.maxDurability ? WorkInfoFlag.GuildRepair : WorkInfoFlag.None;

    void ShowWork()
    {
        var work = Work;
        if (_work.Shown == work) return;
        _work.Hide();
        if (work == WorkInfoFlag.None || _work.Show(new(work), _build.fieldType, Middle) is not { } sign) return;
        sign.SetCoord(_build.x, _build.y);
        sign.SetRepairPrice(TableGuildBuildingInfo.Instance.Get(_build.ndtKind, _build.level)?.REPAIR_COUNT ?? 0);
    }
}
