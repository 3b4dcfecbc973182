namespace GaleHarbour;

/// <summary>Leads to where allies are helped; whoever has none is shown the way to an alliance.</summary>
public sealed class AlliesIndicator : IQuestHelper
{
    protected override bool BeginsInPort => false;

    public override void Help()
    {
        IQuestHelper way = User.Instance.HasGuild() ? new BuildingIndicator(GameDefine.KIND_BUILD_EMBASSY)
            : new DlgIndicator(DlgIndicator.DLG_TYPE.DLG_GUILD);
        way.Lead();
    }
}
