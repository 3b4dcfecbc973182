using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// The web shop: what is on offer, and what the player buys. Questions and answers go over the web, not over the game server.
/// </summary>
public static partial class HttpRequest
{
    public const int SpecialStore = 2, SpecialShop = 1000, PointShop = 10000;   // groups of packages

    sealed class State
    {
        public bool ChangedLanguage;
        public Waiting? Wait;
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Another language was chosen since the shop's packages were last put together.</summary>
    public static bool GChangeLandCode { get => _state.Value.ChangedLanguage; set => _state.Value.ChangedLanguage = value; }

    static bool IsWasConnectReady() => LoginStageWorker.Instance.GetRecentConnectGameServerID() != 0;
    static bool IsOpen => IsWasConnectReady() && User.EnableShop();

    const float LongestWait = 15;

    /// <summary>The player waits for the shop's next answer. When none comes, the store can be asked for again.</summary>
    internal static Waiting LetWait()
    {
        EndWait();
        return _state.Value.Wait = Waiting.Begin(GiveUp, LongestWait);
    }

    internal static void EndWait() => _state.Value.Wait?.End();
    static void TellNoShop() => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WAS_SHOPDATA_INGAME"));

    /// <summary>What the player waits for does not come.</summary>
    internal static void GiveUp()
    {
        User.Instance.PackageShop.Drop();
        TellNoShop();
    }

    /// <param name="isWaitedFor">Not for what the game asks by itself now and then: the player may wait for something else.</param>
    static void Ask<T>(string path, ShopRequest request, Action<T> done, Action? failed = null, bool isWaitedFor = true) where T
        : ShopAnswer
    {
        if (KestroURL.WasServerURL == "")
        {
            EndWait();
            return;
        }
        var answer = WebRequestHelper.Ask<T>(KestroURL.WasServerURL + path, request);
        answer.WhenDone(() =>
        {
            if (isWaitedFor) EndWait();
            if (answer.Error == null) done(answer.Result!);
            else failed?.Invoke();
        });
    }

    // ---- what is on offer

    /// <summary>Asks for the products of the store; without them nothing can be bought.</summary>
    public static void RequestProductInfo(bool IsTryAgain, bool IsInit) =>
        Ask<ShopPackageInfoResponse>("/shopPackageInfo", new ShopPackageInfoRequest { IsTryAgain = IsTryAgain, IsInit = IsInit }, answer =>
    {
        if (answer.Info.Count == 0) return;
        User.Instance.PackageShop.SetProducts(answer.Info);
        User.Instance.WasShopStatus = true;
        // he came before its products were known
        if (User.Instance.PackageShop.Awaited is { } errand) User.Instance.PackageShop.Fetch(errand);
    }, () =>
    {
        // Once more by itself; after that the player is told.
        if (User.Instance.ShopInfoTryCount++ == 0) RequestProductInfo(false, false);
        else PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("ERROR_WAS_SHOPDATA_INGAME"), Text("UI_COMMON_CONFIRM_CHECK"));
    });

    static void List(string path, ShopRequest request, Func<PackageInfoResponse, int> recommends, Action<PackageInfoResponse>? after = null)
    {
        if (!IsOpen)
        {
            EndWait();
            Refused();
            return;
        }
        Ask<PackageInfoResponse>(path, request, answer =>
        {
            if (answer.IsSuccess)
            {
                SetPackageInfo(answer, recommends(answer));
                after?.Invoke(answer);
            }
            else Refused();
        }, Refused);

        static void Refused()
        {
            if (User.Instance.PackageShop.Awaited != null) GiveUp();
        }
    }

    static void SetPackageInfo(PackageInfoResponse answer, int recommended)
    {
        if (GChangeLandCode) User.Instance.PackageShop.Clear();   // the same packages, with other names
        GChangeLandCode = false;
        var shop = User.Instance.PackageShop;
        var same = shop.Set(answer);
        if (!same) shop.AllImageLoad();
        var item = shop.Awaited?.Item ?? 0;
        if (shop.Take(Shelf.Packages))
            if (item != 0 && shop.Count == 0) PurchaseConfirmDlg.Open(item);
            else StoreApackageDlg3.OpenStorePackage();
        GameEventController.Instance.PushEvent(eGameEvent.ShopUpdated, 0,
            new StoreApackageDlg3.NewOffers(same, recommended, !answer.IsNotEmptyPackageListNoti));
    }

    static int Focused(PackageInfoResponse answer) =>
        User.Instance.PackageShop.Shown.Focus is not 0 and var kind ? kind : answer.FocusPackageKind;

    public static void RequestShopPackageInfoV2(bool IsGuildGiftDlg) =>
        List("/shopCustomizedPackageInfoV2", new ShopCustomizedPackageInfoRequest { IsGuildGiftDlg = IsGuildGiftDlg }, Focused);
    public static void RequestShopPackageInfoByGroup(int Group) =>
        List("/groupPackageInfo", new GroupPackageInfoRequest { Group = Group }, Focused);

    public static void RequestShopPackageInfoBySubGroup(int Group, int SubGruop, int ItemKind, bool IsNotEmptyPackageListNoti) =>
        List("/subgroupPackageInfo",
            new SubGroupPackageInfoRequest { Group = Group, SubGroup = SubGruop, ItemKind = ItemKind,
                IsNotEmptyPackageListNoti = IsNotEmptyPackageListNoti },
            answer => Notices(answer) ? answer.MainPackageKind : 0, answer => TakeHint(SubGruop, answer));

    /// <summary>Asks whether the shop has something for who uses a dialog; what the player looks at there stays as it is.</summary>
    public static void RequestHint(int subGroup)
    {
        if (IsOpen && GameFramework.Instance.ShopStatus)
            Ask<PackageInfoResponse>("/subgroupPackageInfo", new SubGroupPackageInfoRequest { SubGroup = subGroup }, answer =>
            {
                if (answer.IsSuccess) TakeHint(subGroup, answer);
            }, isWaitedFor: false);
    }

    static void TakeHint(int subGroup, PackageInfoResponse answer) =>
        User.Instance.PackageShop.SetHint(subGroup, Notices(answer) ? answer.SubNotiText : "");

    static bool Notices(PackageInfoResponse answer) => answer is { Info1.Count: > 0, SubNotiText: not "" };

    /// <summary>Asks whether there is something to show by itself after this login.</summary>
    public static void RequestPopupStore()
    {
        if (IsOpen)
            Ask<PackageInfoResponse>("/popupStore", new PopupStoreRequest(), answer =>
            {
                if (answer.IsSuccess) User.Instance.PackageShop.SetLoginPackage(answer);
            }, isWaitedFor: false);
    }

    public static void RequestEventPackageInfo(List<int> cashPackKinds, bool IsEventCheck) =>
        List("/EventPackageInfo", new EventPackageListInfoRequest { CashPackKinds = cashPackKinds, IsEventCheck = IsEventCheck },
            static _ => 0);

    /// <summary>Asks for packages that something outside the store points out, and goes on whether they come or not.</summary>
    public static void RequestPackages(List<int> kinds, Action then)
    {
        if (kinds.Count == 0 || !IsOpen || KestroURL.WasServerURL == "") then();
        else Ask<PackageInfoResponse>("/EventPackageInfo", new EventPackageListInfoRequest { CashPackKinds = kinds, IsEventCheck = true },
            answer =>
        {
            if (answer.IsSuccess) User.Instance.PackageShop.AddPointedOut(kinds, answer);
            then();
        }, then, isWaitedFor: false);
    }

    public static void RequestUpdateShopPackageInfoByGroup(int Group)
    {
        if (!IsOpen) return;
        Ask<GroupPackageCountResponse>("/groupPackageCount", new GroupPackageCountRequest { Group = Group }, answer =>
        {
            var user = User.Instance;
            if (answer.IsSuccess && answer.Group == PointShop)
                (user.ShopPointPackageCount, user.IsShopPointNotice) = (answer.PackageCount, answer.IsShopPointNotice);
            else if (answer.IsSuccess) user.ShopSpecialPackageCount = answer.PackageCount;
            user.IsShopSpecialPackageIcon = answer.IsShowSpecialPackageIcon;
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
        }, isWaitedFor: false);
    }

    /// <summary>The words at the shop's button.</summary>
    public static void RequestNoticePackageText(Action<string> say)
    {
        if (IsOpen)
            Ask<NoticePackageTextResponse>("/noticePackageText", new ShopCustomizedPackageInfoRequest(), answer =>
            {
                if (answer is { IsSuccess: true, SubNotiText: not "" }) say(answer.SubNotiText);
            }, isWaitedFor: false);
    }

    /// <summary>What mails offer.</summary>
    public static void RequestMailPackageListInfo(List<int> cashPackKinds) =>
        Ask<MailPackageListInfoResponse>("/mailPackageListInfo", new MailPackageListInfoRequest { CashPackKinds = cashPackKinds }, answer =>
        {
            if (!answer.IsSuccess) return;
            foreach (var offer in answer.MailPackageInfos) User.Instance.PackageShop.AddMailPakageInfo(offer);
            MailBox.Changed();
        }, isWaitedFor: false);

    public static void RequestSpecialStore(bool IsCastleLevelUp, bool IsPurchase)
    {
        if (!IsOpen) return;
        Ask<SpecialStoreInfoResponse>("/specialStoreInfo",
            new SpecialStoreInfoRequest { IsCastleLevelUp = IsCastleLevelUp, IsPurchase = IsPurchase }, answer =>
        {
            var opens = User.Instance.PackageShop.Take(Shelf.Special);
            if (!answer.IsSuccess) User.Instance.SpecialStoreInfo.Set([], 0);
            else SetSpecialStoreInfo(answer);
            if (!answer.IsSuccess || answer.Info1.Count == 0 || User.Instance.SpecialStoreInfo.First is not { } store)
            {
                if (opens) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_PURCHASE_MESSAGE_BUY_CONFIRM"));
                return;
            }
            SetPackageInfo(answer, 0);
            if (IsCastleLevelUp) UIFormManager.Instance.FindUIForm<MainTopDlg>()?.ShowSpecialStoreLevelUp();
            if (opens || IsCastleLevelUp && store.NotiPopUpLevel.Contains(Territory.Instance.GetCastleLevel()))
                UIFormManager.Instance.OpenUIForm<SpecialStorePopUpDlg>();
        }, () =>
        {
            if (User.Instance.PackageShop.Take(Shelf.Special)) TellNoShop();
        });
    }

    public static void RequestSpecialStoreIconUpdate()
    {
        if (!IsOpen) return;
        Ask<SpecialStoreInfoResponse>("/SpecialStoreIconUpdate", new SpecialStoreIconUpdateRequest(), answer =>
        {
            if (answer.IsSuccess) SetSpecialStoreInfo(answer);
        }, isWaitedFor: false);
    }

    static void SetSpecialStoreInfo(SpecialStoreInfoResponse answer)
    {
        var stores = User.Instance.SpecialStoreInfo;
        stores.Set(answer.specialStoreInfos, answer.StartTime);
        var castle = Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_CASTLE);
        var first = stores.First;
        stores.IsShown = answer.IsShowSpecialStoreIcon && first is not { SHOP_TYPE: 2, listCanPurcahsePackageKind.Count: 0 }
            && first != null && castle >= first.MinimumCastleLevel && castle <= first.LimitCastleLevel;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    // ---- buying

    /// <summary>Asks whether the player may buy that now, and goes on with the purchase.</summary>
    /// <param name="onSuccess">Runs when the package has been paid.</param>
    public static void RequestCheckPurchasePakcage(int PackageKind, Action? onSuccess, int IsLoginPopUpStore)
    {
        if (!IsOpen || !PackageShop.IsOpenForPlayer()) return;
        var wait = LetWait();
        Ask<CheckPurchasePackageResponse>("/checkPurchasePackage",
            new CheckPurchasePackageRequest { PackageKind = PackageKind, IsLoginPopUpStore = IsLoginPopUpStore }, answer =>
        {
            if (wait.WasTooLong) return;   // nobody pays for what he has given up
            if (!answer.IsSuccess) PublicUIMethod.ShowCheckPurchasePackage(PurchaseStatus.ChceckError);
            else if (answer.Status != PurchaseStatus.Ok) PublicUIMethod.ShowCheckPurchasePackage(answer.Status);
            else if (User.Instance.PackageShop.GetbyKind(answer.PackageKind) is { } package)
                RequestShopPurchaseQA(package.ProductId, answer.IsLoginPopUpStore, onSuccess);
            else PublicUIMethod.ShowCheckPurchasePackage(PurchaseStatus.RealInvalidPackage);
        }, TellNoShop);
    }

    static void RequestShopPurchaseQA(string productId, int IsLoginPopUpStore, Action? onSuccess)
    {
        PublicSoundMethod.PlayBuyGold();
        Purchase("/purchasePackageQA",
            new PurchasePackageQARequest { productId = productId,
                PaymentKey = $"{new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds()}{Random.Shared.Next(10000):D5}",
                IsLoginPopUpStore = IsLoginPopUpStore }, onSuccess);
    }

    /// <summary>Completes a purchase whose key the game had kept. Nobody waits for it.</summary>
    public static void RequestShopPurchase(string paymentKey)
    {
        if (IsWasConnectReady())
            Purchase("/PurchasePackage", new PurchasePackageRequest { PaymentKey = paymentKey, Restore = true, IsLoginPopUpStore = 2 },
                null);
    }

    static void Purchase(string path, PurchasePackageRequest request, Action? onSuccess)
    {
        if (!request.Restore) LetWait();
        Ask<PurchasePackageResponse>(path, request, answer =>
        {
            var status = answer.IsSuccess ? answer.Status : PurchaseStatus.ChceckError;
            // These three settle the purchase; any other answer leaves its key for the next time.
            if (request.Restore && status is PurchaseStatus.Ok or PurchaseStatus.Processing or PurchaseStatus.ShopPointSubPointNotEquals)
                User.Instance.KestroShop.DelRestorePaymentKey(answer.PaymentKey);
            if (status is PurchaseStatus.Ok or PurchaseStatus.Processing)
                PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FACEBOOK_REWARD_GET_MAIL_MESSAGE"));
            else if (!request.Restore) PublicUIMethod.ShowCheckPurchasePackage(status);
            if (status == PurchaseStatus.Ok)
            {
                EventDirectionQueueManager.Instance.Clear_CombineDirection();
                User.Instance.SendGS_BILLING_GET_REQ();
                onSuccess?.Invoke();
                if (answer.IsSpecialStoreComplete)
                    EventDirectionQueueManager.Instance.Add(new PopUpSetBuffDlgDirection(Text("UI_SPECIAL_SHOP_COMPLETE_DESC"),
                        string.Format(Text("UI_SPECIAL_SHOP_COMPLETE_TITLE"), Text(answer.SpecialStoreName))));
                User.Instance.Send_GS_KESTRO_COMMON_LOGGER_PAYMENT_NFY(request.Restore ? answer.PaymentKey : "", answer.ProductName,
                    answer.ProductKind, answer.Price, answer.MarketType);
            }
            if (!request.Restore || status == PurchaseStatus.Ok) Refresh(answer);
        }, request.Restore ? null : TellNoShop, isWaitedFor: !request.Restore);
    }

    static void Refresh(PurchasePackageResponse answer)
    {
        var user = User.Instance;
        user.PackageShop.Renew(int.TryParse(answer.ProductKind, out var bought) ? bought : 0, !answer.IsNotEmptyPackageListNoti);
        user.Send_GS_SHOP_POINT_TOTAL_GET_REQ();
        user.KestroShop.AskForPurse();
        RequestUpdateShopPackageInfoByGroup(SpecialShop);
        RequestUpdateShopPackageInfoByGroup(PointShop);
    }
}
