namespace GaleHarbour;

/// <summary>What each building of an alliance is good for, from the one that the player has asked about.</summary>
public sealed class GuildBuildQuestionDlg : UIForm
{
    public enum Components { Back_Collider, Button_Close, Label_Title, Grid_Houses }

    static readonly int[] _kinds =
        [KIND_BUILD_GUILD_FORTRESS, KIND_BUILD_GUILD_CANNON_TOWER, KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_DEPOT, KIND_BUILD_GUILD_BUOY];

    Rows<NrGuildBuildinglnfo> _houses = null!;

    public static void OpenAt(int kind) => UIFormManager.Instance.OpenUIForm<GuildBuildQuestionDlg>()?.SetScrollPos(kind);

    public override void BindUIControls() => _houses = BindList<GridItem_GuildBuildHelp, NrGuildBuildinglnfo>(Components.Grid_Houses);

    void SetScrollPos(int kind)
    {
        _houses.SetData(_kinds.Select(each => TableGuildBuildingInfo.Instance.Get(each, 1)).OfType<NrGuildBuildinglnfo>());
        GetControl<InfinityGrid>(Components.Grid_Houses).JumpOnTarget(Array.IndexOf(_kinds, kind));
    }
}
