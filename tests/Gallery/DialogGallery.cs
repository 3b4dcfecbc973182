/*
 * Photographs the game's dialogs and saves them as sheets of pictures. Each gallery test hands
 * Save a list of actions that put data into the game's managers and open a dialog. Save runs each
 * action once per entry of _shots through Shoot, which sets up the framework and the language,
 * opens the dialog and then translates its labels. The tables are loaded once into a World that is
 * passed along with each picture, so an action adds only what its own dialog shows. The last test
 * saves nothing and checks the drawing order of an effect instead.
 */
using Google.FlatBuffers;
using PROTOCOL.FLATBUFFERS;
using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eFIELD_MOVE_COMBAT;
using static GaleHarbour.GameDefine.eFIELD_MOVE_GOTO;
using static GaleHarbour.GameDefine.eFIELD_MOVE_OCCUPANCY;
using static GaleHarbour.GameDefine.eFIELD_MOVE_RETURN;

namespace GaleHarbour.Tests;

/// <summary>Dialogs as players meet them: opened by the game, with its data, in narrow and wide windows and in three scripts.</summary>
public class DialogGallery
{
    /// <summary>
    /// Loaded on first use and then shared by the pictures. The world is entered before
    /// DataLoad.Run so that the tables land in it, and it is left again when this function returns.
    /// </summary>
    static readonly Lazy<World> _tables = new(() =>
    {
        var world = new World();
        using var _ = world.Enter();
        DataLoad.Run();
        return world;
    });

    /// <summary>
    /// The language is set before open runs, so a dialog already builds its texts in it. Labels are
    /// translated once, straight after open; a text that a dialog sets in a later frame stays as
    /// the dialog wrote it. The 0.8 seconds must stay longer than the delay of the press in Talks.
    /// </summary>
    static Texture Shoot(int width, string language, Action open) => Studio.Shoot(width, 1280, () =>
    {
        Makers.Register();
        Templates.Register();
        new Node("Framework").Add<GameFramework>();
        // Read only for what its getter does; the value itself is dropped.
        _ = UIFormManager.Instance;
        Caption.SetLanguage(language);
        open();
        // Texts of the game data are English; what the captions know of them shows how other scripts fit.
        // The waiting wheel comes only later.
        if (Node.FindActive("UI Root") is not { } forms) return;
        foreach (var label in forms.AllBelow<Label>()) label.Text = Caption.Translate(label.Text);
    }, 0.8f, _tables.Value);

    /// <summary>
    /// Width and language go in pairs, so a dialog is taken three times and not in all six
    /// combinations.
    /// </summary>
    static readonly (int Width, string Language)[] _shots = [(720, "eng"), (960, "kor"), (720, "tha")];

    /// <summary>
    /// Dialogs are the outer loop and shots the inner one, so the three pictures of one dialog
    /// follow each other. Five dialogs give 15 pictures; the 6 passed on is the number of pictures
    /// of two dialogs.
    /// </summary>
    static void Save(string name, params Action[] dialogs) =>
        Studio.Save(name, 2 * _shots.Length,
            [.. from dialog in dialogs from shot in _shots select Shoot(shot.Width, shot.Language, dialog)]);

    /// <summary>
    /// The exclamation mark only quiets the compiler. A form that did not open would show as a null
    /// reference where the caller first uses it.
    /// </summary>
    static T Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>()!;

    [Fact]
    public void Options() => Save("options", OptionMainDlg.OpenMenu, () => Open<OptionSystemDlg>(),
        () => Open<OptionPushDlg>().SetPushItemList(), () => Open<OptionLanguageDlg>().SetBaseLanguageItem(), () =>
    {
        // The form is opened first and filled afterwards, as two separate calls on the same
        // instance.
        var account = Open<OptionAccountDlg>();
        account.SetLordInfo();
        account.SetAccountMenuList();
    });

    [Fact]
    public void Received() => Save("received",
        () =>
        {
            // Fetched without opening, because the six kinds are added before Open is called on
            // it.
            var received = UIFormManager.Instance.GetUIForm<GetItemPackageDlg>()!;
            foreach (var kind in (int[])[1102, 1202, 1402, 2002, 2402, 1800]) received.AddItem(kind, 2, gradeFX: true);
            received.Open();
        },
        () => PurchaseConfirmDlg.Open(1102));

    [Fact]
    public void Talks() => Save("talks",
        () => StoryDialogBoxDlg.Say([new(StoryPerson.Marsh, "STORYMODE_CH1_INTRO_17")]),
        () =>
        {
            StoryDialogBoxDlg.Say([new(StoryPerson.Lord, "STORYMODE_CH1_PROLOGUE_03"),
                new(StoryPerson.Ilvesa, "STORYMODE_CH1_PROLOGUE_10")]);
            var box = UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>()!;
            // Presses the back collider by calling its bound handler at 0.4 seconds, halfway
            // through the run of 0.8, so the picture shows the box after the press and not at its
            // first line.
            Tween.After(0.4f, () => box.GetBindButton(StoryDialogBoxDlg.Components.Back_Collider)!(box.Node));
        });

    [Fact]
    public void Rankings()
    {
        // Gives one ranking the own rank 5 and a previous rank on either side of it: kind 0 is
        // divisible by 3 and had 9, so it rose, while kind 5 had 2, so it fell. These are the two
        // kinds that OpenDetail shows.
        static void Fill(int kind, short flags)
        {
            var ranking = RankManager.Instance.Get(eRANK_TYPE.MAIN_UI_RANK, kind);
            (ranking.MyRank, ranking.PrevRank) = (5, kind % 3 == 0 ? 9 : 2);
            // Twenty rows that vary by their number: each third has an empty tag, the two names
            // alternate, and the score falls as 900,000 / i, so row 1 has 900,000 and row 6 has
            // 150,000 with an empty tag.
            ranking.Rankers = [.. Enumerable.Range(1, 20)
                .Select(i => new RankingInfo(i, i, i % 3 == 0 ? "" : "TIDE", i % 2 == 0 ? "Marguerite Sol" : "Bram Tolliver",
                    (short)(flags + i), (short)i, 900_000 / i, 0))];
        }
        static void OpenDetail(int kind)
        {
            Fill(kind, 0);
            RankDetailDlg.Show(RankSet.Get(kind)!);
        }
        Save("rankings", () =>
        {
            // The main dialog is opened with no kind chosen, so all rankings are filled before it
            // opens.
            foreach (var set in RankSet.All) Fill(set.Kind, 0);
            Open<RankMainDlg>();
        }, () => OpenDetail(5), () => OpenDetail(0));
    }

    [Fact]
    public void Treasures()
    {
        // Adds the items 200001 to 200008 in amounts that grow with the square of i: 30, 120, 270
        // and so on up to 1,920. That shows small and large holdings next to each other. Each
        // action calls this itself before it opens its dialog.
        static void Fill()
        {
            for (var i = 1; i < 9; i++) Inventory.Instance.TreasureInven.AddTreasureItem(200000 + i, 30 * i * i);
            Inventory.Instance.TreasureInven.AddTreasure(100211, 2);
            ActiveSkillManager.Instance.Update(100, 2, 0, 0, 60);
        }
        Save("treasures", () =>
        {
            Fill();
            Open<TreasureBookListDlg>();
        }, () =>
        {
            Fill();
            TreasureBookPageDlg.OpenPage(1);
        }, () =>
        {
            Fill();
            // The item 200003 is among those that Fill adds, with i = 3 and so an amount of 270.
            TreasureBookMessageBoxDlg.Open(TableTreasureInfo.Instance.Get(200003)!);
        }, () =>
        {
            Fill();
            TreasureSkillDetailDlg.Open(TreasureSet.All[2]);
        });
    }

    /// <summary>
    /// The day count is set to 3 before the calendar opens, and the second dialog, titled "Day 4",
    /// shows the gift that follows and can be taken.
    /// </summary>
    [Fact]
    public void Daily_gifts() => Save("daily-gifts", () =>
    {
        (User.Instance.DailyBonus.m_i32NumberOfDays, User.Instance.DailyBonus.m_i64DailyDate) = (3, 1);
        Open<DailyAttendanceDlg>();
    }, () => GetDailyItemDlg.Show("Day 4", [new(1102, 2), new(1202, 1)], canTake: true));

    /// <summary>
    /// Six dialogs make 18 pictures. Each form is opened first and given its data by the call that
    /// follows.
    /// </summary>
    [Fact]
    public void Presentations() => Save("presentations",
        () => Open<LordLevelUpDlg2>().SetData([new(1102, 2), new(1202, 1)]),
        () => Open<PopupOccupyCityWinnerDlg>().SetCity(new() { CityKind = 4 }),
        () => Open<ConquestCityDlg>().SetGuild("The Sea Foxes"),
        () =>
        {
            var honour = Open<RankRewardBuffDlg>();
            honour.SetSprite(false);
            honour.SetText("Golden Wheel", "Everybody who looks at your isle can see it.", "It stays for a month.");
        },
        () => Open<MasterLevelUpDlg>().SetData(1, [new(1102, 2), new(1202, 1)]),
        () => Open<HotTimeDlg>().SetText("Fair wind", "Ships sail a tenth faster.", "For one day"));

    [Fact]
    public void Account() => Save("account", () => Open<PopupAccountDlg>(), () => Open<EmailManagementDlg>(), () =>
    {
        var password = Open<EmailManagementDlg>();
        // The same form as in the second entry, but with its change button pressed, which is done
        // by calling the bound handler with the form's own node.
        password.GetBindButton(EmailManagementDlg.Components.Button_Change2)!(password.Node);
    });

    [Fact]
    public void Fleet_panel()
    {
        // Sends out three fleets of the player that started 20 ago on the server's clock. Their
        // ends differ: fleet 3 has 23 left of 43, fleet 4 has 260 left of 280. The moves come from
        // three different enums, hence the type Enum and the conversion to a byte.
        static void Sail()
        {
            var now = ServerClock.Now;
            foreach (var (id, command, move, left) in ((long, eFIELD_COMMAND_TYPE, Enum, int)[])[(3, eFIELD_COMMAND_TYPE.BATTLE_MONSTER,
                GOTO_BATTLE, 23), (4, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, OCCUPANCY_RESOURCE, 260),
                (5, eFIELD_COMMAND_TYPE.BATTLE_MONSTER, RETURN_COMMON, 41)])
                Fleets.Take(new(id) { Owner = User.Instance.UID, IsMine = true, Command = command, Move = Convert.ToByte(move), FromX = 400,
                    FromY = 400, ToX = 412, ToY = 391, Start = now - 20, End = now + left });
        }
        Save("fleet-panel", () =>
        {
            Sail();
            Open<OperateFleetDlg>();
        }, () =>
        {
            Sail();
            var panel = Open<OperateFleetDlg>();
            // Presses the button of the first fleet, so the second entry differs from the first
            // only by that press.
            panel.GetBindButton(OperateFleetDlg.Components.Button_Fleet0)!(panel.Node);
        });
        Save("fleet-orders", () =>
        {
            Sail();
            // The id 3 is one that Sail has just added; the next action looks up the same fleet
            // and relies on Sail in the same way.
            ReturnPortDlg.OpenFor(3);
        }, () =>
        {
            Sail();
            Inventory.Instance.SetItemNum(0, 2800, 3);
            Shipacceleration.OpenFor(Fleets.Get(3)!);
        });
    }

    [Fact]
    public void Camp()
    {
        // Puts the same troops, 12 of kind 1 and 3 of kind 2, into the hospital, the prisoners'
        // camp and the cave, so one setup serves all four dialogs.
        static void Fill()
        {
            var user = User.Instance;
            user.assets.Reset(9000, 9000, 1800);
            foreach (var (kind, count) in ((int, int)[])[(1, 12), (2, 3)])
            {
                user.Hospital_.SetUnitCure(kind, count, 0);
                user.POWCamp_.SetPOWCampUnit(kind, count);
                user.Cave_.SetCaveUnit(kind, count);
            }
        }
        // Being generic, it can be handed to Save as a plain action for each form type, with Fill
        // run before the form opens.
        void With<T>() where T : UIForm
        {
            Fill();
            Open<T>();
        }
        Save("camp", With<HospitalDlg>, With<POWcampDlg>, With<MainShelterDlg>, With<RumStorageDlg>);
    }

    [Fact]
    public void Letters() => Save("letters", () => Open<SendOpinionInfoDlg>(), () => Open<SendOpinionDlg>());

    [Fact]
    public void Truces() => Save("truces", () =>
    {
        // The 256 bytes are only a start, as the builder grows when it needs to. Finish has to
        // come before DataBuffer is read, since it writes the root that GetRootAs looks for.
        var b = new FlatBufferBuilder(256);
        // Twenty entries whose type runs from 1 to 20 and whose times lie 90,000 apart, so the
        // list shows a different type in each row.
        b.Finish(b.GS_PROTECTION_LOG_GET_ACK(LogList: Enumerable.Range(1, 20).Select(cause =>
            b.PROTECTION_LOG(cause, ProtectionLogType: (byte)cause, ServerTime: cause * 90000L, Param1: 3000, Param2: 455))).Value);
        User.Instance.ProtectionLogs.AddProtectionLogList(GS_PROTECTION_LOG_GET_ACK.GetRootAsGS_PROTECTION_LOG_GET_ACK(b.DataBuffer));
        Open<WarProtectionDlg>();
    });

    [Fact]
    public void Notices() => Save("notices",
        () => ImportantMessageBoxDlg.Show(new ImportantMessageBoxDlg.Builder().SetText("Notice",
            "The harbour closes for maintenance in ten minutes. Please bring your ships home.").Build()),
        () => UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()!.OpenAnswer(eANSWER_TTYPE.INSURANCE),
        () =>
        {
            // Both messages are opened in one action, so they share a picture. The empty action
            // stands for a cancel button that does nothing.
            PublicUIMethod.SetMessageBox("Notice", "Your ships are ready to sail.", "OK", null, "Cancel", () => { });
            PublicUIMethod.SetPopUpAlarmMsg("Your ships are ready to sail.");
        },
        () => Waiting.Begin());

    /// <summary>
    /// The shot is taken only to run the forms, and its picture is ignored. The two labels and the
    /// effect are kept in variables outside the action, so their queues can be compared once the
    /// frames have run.
    /// </summary>
    [Fact]
    public void An_effect_in_a_form_is_covered_by_what_opens_over_it()
    {
        Fx? shine = null;
        Label? title = null, over = null;
        Shoot(720, "eng", () =>
        {
            var menu = Open<OptionSystemDlg>();
            title = menu.GetControl<Label>(OptionSystemDlg.Components.Label_Title);
            // Its form was never drawn
            shine = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Shine, title.Node, manageTimeLife: false)!.GetBelow<Fx>();
            PublicUIMethod.SetMessageBox("Notice", "Your ships are ready to sail.", "OK");
            over = UIFormManager.Instance.FindUIForm<MessageBoxDlg>()!.GetControl<Label>(MessageBoxDlg.Components.Label_Title);
        });
        // Both ends of the range count, so the effect must lie strictly between the titles: with
        // queues 3000 and 3010, anything from 3001 to 3009 passes.
        Assert.InRange(shine!.Queue!.Value, title!.Queue + 1, over!.Queue - 1);
    }
}
