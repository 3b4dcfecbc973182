/*
 * Photographs the bars of the main screen over a built port, upright and wide. Show sets up the
 * port, the tables and a lord with wealth and power; ShowAll starts from that and switches on
 * whatever is hidden.
 */
using System.Numerics;

namespace GaleHarbour.Tests;

public class HudGallery
{
    /// <summary>The bars over the port, as a player sees them.</summary>
    static void Show()
    {
        ArtGallery.BuildPort(new(4, 0, 4), 52);
        Templates.Register();
        new Node("Main").Add<GameFramework>();
        DataLoad.Run();
        var user = User.Instance;
        user.assets.Set(12_400, 8_350, 990, 1_250);
        user.LORD.Initialize("Ann", 7, 5200, 30, 3);
        user.LORD.SetSkillPoint(0, 0, 4);
        user.LORD.SetAllBattlePower(123_456, 40_000, 30_000, 20_000, 10_000, 13_456, 10_000);
        PublicUIMethod.MainUI(true);
    }

    /// <summary>Everything that the bars can show at once.</summary>
    static void ShowAll()
    {
        Show();
        foreach (var form in (UIForm[])[UIFormManager.Instance.FindUIForm<MainTopDlg>()!,
            UIFormManager.Instance.FindUIForm<MainBottomDlg>()!])
        {
            // Pending calls are dropped first, so they cannot undo what is switched on and filled
            // in below.
            form.CancelCalls();
            foreach (var cell in form.Node.AllBelow<Cell>(includeOff: true)) cell.Node.On = true;
            // Empty labels get a sample that suits their width: one digit below 60, otherwise a
            // time.
            foreach (var label in form.Node.AllBelow<Label>(includeOff: true).Where(label => label.Text == ""))
                label.Text = label.Size.X < 60 ? "9" : "02:41:07";
            // Laid out last, when the cells are on and the texts are in.
            foreach (var cell in form.Node.AllBelow<Cell>(includeOff: true).Where(cell => cell.Closes)) cell.Lay();
        }
    }

    [Fact]
    public void Hud()
    {
        Studio.Save("hud", Studio.Shoot(720, 1280, Show, 2), Studio.Shoot(720, 1280, ShowAll, 0.1f));
        Studio.Save("hud-wide", Studio.Shoot(1280, 720, Show, 2));
    }
}
