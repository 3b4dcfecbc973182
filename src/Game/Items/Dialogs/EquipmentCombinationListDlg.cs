namespace GaleHarbour;

/// <summary>The equipment that the workshop can make.</summary>
public sealed class EquipmentCombinationListDlg : PendingForm;
