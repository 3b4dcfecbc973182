using System.Collections;

namespace GaleHarbour;

/// <summary>What is on today, a page each. It comes by itself when the server has something to point out and the port is quiet.</summary>
[Form(Kept = true, Stays = true)]
public sealed class PopUpSwypeBannerDlg : UIForm
{
    public enum Components { Label_Title, Button_Exit, Grid_Info, Check_Box_Item, Label_Confirm1, Button_Next, Label_Next }

    const int HiddenDays = 3;

    Rows<SwipeBanner> _pages = null!;
    readonly HashSet<long> _hidden = [];
    int _page;

    static TodayTimeChecker Marks => new(nameof(PopUpSwypeBannerDlg), HiddenDays);

    public static void ResetTimeChecker() => Marks.Delete();

    public static void SetBanner(IReadOnlyList<SwipeBanner> banners)
    {
        if (banners.Count > 0 && !PublicMethod.IsBattleRoyalServer())
            HttpRequest.RequestPackages([.. banners.Select(banner => banner.Package).Where(kind => kind != 0)],
                () => EventDirectionQueueManager.Instance.Add(new Direction(banners)));
    }

    sealed class Direction(IReadOnlyList<SwipeBanner> banners) : EventDirection
    {
        public override bool StandsAlone => false;
        public override bool CanStart => base.CanStart && IsQuiet && !User.Instance.IsLoginShopOpen;

        public override IEnumerator Play()
        {
            const float Patience = 5;
            if (!GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_GM_BANNER)) yield break;
            var marks = Marks;
            // What is for sale is known only when somebody has asked
            List<int> unknown = [.. banners.Where(banner => banner.Type == SwipeBanner.eBannerType.PACKAGEITEM)
                .Select(banner => PackageShopItem.Number(banner.Sub)).Where(IsUnknown)];
            if (unknown.Count > 0)
            {
                HttpRequest.RequestEventPackageInfo(unknown, IsEventCheck: true);
                for (var left = Patience; left > 0 && unknown.Exists(IsUnknown); left -= Clock.Delta) yield return null;
            }
            SwipeBanner[] pages = [.. banners.Where(banner => banner.Concerns && !marks.Contains(banner.Key))
                .DistinctBy(banner => banner.Key)
                .OrderBy(banner => banner.Order).Take(TableConstUIData.Instance.CONST_SWIPE_BANNER_MAX_COUNT)];
            if (pages.Length == 0 || UIFormManager.Instance.OpenUIForm<PopUpSwypeBannerDlg>() is not { } form) yield break;
            form.SetPages(pages);
            while (Ok(form) && form.Visible) yield return null;
        }

        static bool IsUnknown(int package) => User.Instance.PackageShop.GetbyKind(package) == null;
    }

    public override void BindUIControls()
    {
        _pages = BindList<GridItem_ImageNotice, SwipeBanner>(Components.Grid_Info, banner =>
        {
            Close();
            banner.Follow();
        });
        _pages.Grid.Turned += page => Show(_pages.ToList().IndexOf((SwipeBanner)page));
    }

    public override void BindUIEvents() => BindButton(Components.Button_Next, () =>
    {
        Mark();
        if (_page + 1 < _pages.Count) _pages.Grid.TurnTo(_page + 1);
        else Close();
    });

    void SetPages(IEnumerable<SwipeBanner> pages)
    {
        _hidden.Clear();
        _page = 0;
        _pages.SetData(pages);
        GetControl<Toggle>(Components.Check_Box_Item).Set(false, notify: false);
        Show(0);
    }

    void Show(int page)
    {
        if (page != _page) Mark();
        _page = page;
        GetControl<Toggle>(Components.Check_Box_Item).Set(_hidden.Contains(_pages[page].Key), notify: false);
        SetText(Components.Label_Next, Caption.Translate(page + 1 < _pages.Count ? "Next" : "Close"));
        PageBeads.Show(this, _pages.Count, page);
    }

    /// <summary>Keeps what the player has ticked on this page.</summary>
    void Mark()
    {
        if (_page >= _pages.Count) return;
        if (GetControl<Toggle>(Components.Check_Box_Item).Value) _hidden.Add(_pages[_page].Key);
        else _hidden.Remove(_pages[_page].Key);
    }

    public override void Close()
    {
        if (Visible)   // it is also told to close when it is only kept
        {
            Mark();
            Marks.Keep(_hidden);
        }
        base.Close();
    }
}
