namespace GaleHarbour;

/// <summary>All that is in a prize of the battle between servers.</summary>
public sealed class IntegratedServerRewardDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Back_Collider, Honour, Sprite_BuffIcon, Label_BuffName, Label_BuffItem_Name,
        Grid_RewardList, Button_Reward }

    const int Most = 4;

    Rows<GridItem_PackageInfo> _items = null!;

    public override void BindUIControls() => _items = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardList);

    public override void BindUIEvents() => BindClose(Components.Button_Reward);

    public void Show(SeasPrize prize)
    {
        SetText(Components.Label_Title, prize.Title);
        SetActive(Components.Honour, prize.Honour != null);
        if (prize.Honour is { } honour)
        {
            SetSprite(Components.Sprite_BuffIcon, honour.Atlas, honour.Icon);
            SetText(Components.Label_BuffName, Text(honour.Name));
            SetText(Components.Label_BuffItem_Name, Text(honour.Text));
        }
        _items.SetFitting([.. prize.Items.Select(item => new GridItem_PackageInfo(null, item.itemKind, item.itemCnt, true, false, false))],
            Most);
        Node.Get<Cell>()?.Lay();
    }
}
