using static GaleHarbour.N3DWorkInfoDlg;

namespace GaleHarbour;

// What members can do for a building of their alliance: a sign hangs over it.
public sealed partial class FieldObject
{
    readonly SeaRing _work = new();

    bool _isUnderMenu;

    /// <summary>The menu over it offers that work, too, and has the place to itself.</summary>
    internal bool IsUnderMenu
    {
        set
        {
            _isUnderMenu = value;
            if (_build.IsGuildBuilding && _model != null) ShowWork();
        }
    }

    /// <summary>Nobody shoots at cellars and gun towers.</summary>
    WorkInfoFlag Work => _isUnderMenu || _build.fieldType != FieldType.PVP || _build.uid != User.Instance.GUILDID ? WorkInfoFlag.None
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
