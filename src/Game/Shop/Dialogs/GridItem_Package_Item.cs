namespace GaleHarbour;

/// <summary>A page of the package store: the picture, all that is in the package, and the button with its price.</summary>
public sealed class GridItem_Package_Item : Row<GridItem_packageItemInfo>
{
    public enum Components
    {
        Tab, Banner, Event_image_03, Sprite_Seal, Label_EventNum, Label_Service_01, Gold, Label_Gold_Price_01, Label_Amount, Button_Purchase,
            Label_Purchase,
    }

    const int MaxTabCount = 6, MaxItemCount = 6;
    const float Banner = 224, BannerBelowTabs = 132;

    public override void BindControls()
    {
        GetControl<Picture>(Components.Event_image_03).KeepsShape = true;
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Purchase, () =>
        {
            if (Record.Shown.IsFree) User.Instance.PackageShop.TakeFree();
            else PublicUIMethod.CheckPurchasePackage(Record.Shown.PackageKind);
        });
        for (var i = 0; i < MaxTabCount; i++)
        {
            var tab = i;
            Part("Button", i).GetOrAdd<Listener>().Click = _ =>
            {
                PublicSoundMethod.PlayClickCommon();
                Record.Tab = tab;
                Choose();
            };
        }
        for (var i = 0; i < MaxItemCount; i++)
        {
            var slot = i;
            Part("ItemList", i).GetOrAdd<Listener>().Click = _ =>
            {
                if (slot == Listed) StoreItemListDlg.Show(Record.Shown);
                else if (Record.Shown.Items.ElementAtOrDefault(slot) is { } item && TableItemInfo.Instance.Get(item.kind) is { } row)
                    PublicUIMethod.ShowItemDetails(row, item.num);
            };
        }
    }

    /// <summary>How many things find room; behind the last line are all of them when there are more.</summary>
    int Listed
    {
        get
        {
            var (package, lines) = (Record.Shown, Record.PackageItems.Length > 1 ? 4 : 5);
            if (package.Gold > 0) lines--;
            return package.Items.Count <= lines ? package.Items.Count : lines - 1;
        }
    }

    Node Part(string name, int index) => GetGameObject($"{name}_{index + 1:D2}")!;

    protected override void Show(GridItem_packageItemInfo page)
    {
        var package = page.Shown;
        SetActive(Components.Tab, page.PackageItems.Length > 1);
        FindControl<Cell>(Components.Banner)?.Height = page.PackageItems.Length > 1 ? BannerBelowTabs : Banner;
        for (var i = 0; i < MaxTabCount; i++)
        {
            var there = i < page.PackageItems.Length;
            Part("Button", i).On = there;
            if (!there) continue;
            Part("Label", i).Get<Label>()!.Text = page.PackageItems[i].PriceText;
            Part("Sprite_On", i).On = i == page.Tab;
            Part("Sprite_Off", i).On = i != page.Tab;
        }
        GetControl<Picture>(Components.Event_image_03).Texture = package.Picture;
        SetText(Components.Label_Service_01, package.Subtext);
        SetActive(Components.Gold, package.Gold > 0);
        SetText(Components.Label_Gold_Price_01, $"{package.Gold:N0} {Text("UI_GOLDSHOP_GOLD")}");
        for (var i = 0; i < MaxItemCount; i++)
        {
            var row = i < Listed ? TableItemInfo.Instance.Get(package.Items[i].kind) : null;
            var others = i == Listed && i < package.Items.Count;
            Part("ItemList", i).On = row != null || others;
            if (row == null && !others) continue;
            Part("Sprite_ItemIcon", i).Get<Sprite>()!.SpriteName = row?.itemIcon ?? "info";
            Part("Label_Item_Name", i).Get<Label>()!.Text = Text(row?.itemName ?? "UI_COMMON_SEE_DETAIL");
            Part("Label_Item_Number", i).Get<Label>()!.Text = row == null ? $"+{package.Items.Count - i}"
                : $"{package.Items[i].num:N0}";
        }
        SetText(Components.Label_Purchase, package.PriceText);
        SetActive(Components.Sprite_Seal, package.Event is { PurchaseLimitCnt: > 1 });
        if (package.Event is { } terms)
            SetText(Components.Label_EventNum, string.Format(Text("UI_STORE_SALES_EVENT_COUNT"), terms.DuringEventPurchaseCnt,
                terms.PurchaseLimitCnt));
        ShowTime();
        Node.Get<Cell>()?.Lay();
    }

    /// <returns>The time is up.</returns>
    public bool ShowTime()
    {
        SetText(Components.Label_Amount, Record.Shown.About);
        return Record.Shown is { Event: not null, End: { } end } && ServerClock.UtcLeft(end) < 1;
    }
}
