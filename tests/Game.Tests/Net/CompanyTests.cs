using System.Text;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Several lords on one server: whatever one of them sends, the others are not held up, robbed or fooled.</summary>
public class CompanyTests
{
    static string Post(TestClient client, string page, string question)
    {
        var answer = "";
        client.Server.Ask(page, Encoding.UTF8.GetBytes(question), said => answer = Encoding.UTF8.GetString(said ?? []));
        return answer;
    }

    [Fact]
    public void Who_never_pauses_leaves_others_their_turn_and_who_does_not_sign_in_is_let_go()
    {
        using var client = new TestClient();
        var session = TestSession.LogIn(client, "ann");
        int Alive() => session.Seen.Count(seen => seen == "alive");
        for (var i = 0; i < 500; i++) SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        client.Until(() => Alive() > 0);
        Assert.InRange(Alive(), 1, 100);
        client.Until(() => Alive() == 500);

        var (silent, undecided) = (LocalLine.Pair(), LocalLine.Pair());
        client.Server.Accept(silent.Server, client.Server.Places.Game);
        client.Server.Accept(undecided.Server, client.Server.Places.Auth);
        client.Run(1);
        Assert.Equal(2, client.Server.Sessions.Count);
        client.Run(150);
        Assert.Single(client.Server.Sessions);
        Assert.False(undecided.Client.IsOpen);

        var crowd = Enumerable.Range(0, 200).Select(_ => LocalLine.Pair()).ToArray();
        foreach (var one in crowd) client.Server.Accept(one.Server, client.Server.Places.Game);
        Assert.Equal((false, true), (crowd[0].Client.IsOpen, crowd[^1].Client.IsOpen));
        Assert.True(client.Server.Sessions[0].IsOpen);
    }

    [Fact]
    public void A_password_is_looked_at_beside_the_game_and_not_guessed_at_leisure()
    {
        using var client = new TestClient();
        var session = TestSession.LogIn(client, "ann");
        List<Action> waiting = [];
        client.Server.Helper = (job, then) => waiting.Add(() =>
        {
            job();
            then();
        });
        string SignIn(string password) => Post(client, "/auth/login", $$"""{"userID":"ann","pwd":"{{password}}"}""");
        for (var i = 0; i < 100; i++) SignIn($"{i}");
        Assert.InRange(waiting.Count, 1, 10);   // the others were not even looked at
        SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        client.Until(() => session.Seen.Contains("alive"));

        client.Server.Helper = null;
        Post(client, "/auth/login", $$"""{"userID":"bob","pwd":"{{new string('x', 900_000)}}"}""");
        Assert.Single(client.Server.State.Players);
    }

    [Fact]
    public void An_account_that_was_closed_or_has_a_new_password_is_shut_to_who_was_let_in_before()
    {
        using var client = new TestClient();
        var session = TestSession.LogIn(client, "ann");
        var ann = client.Server.State.Players[0];
        User.Instance.UserSN = ann.Uid;
        var changed = Connector.Instance.ChangePassword("secret", "better");
        client.Until(() => changed.Done);
        Assert.Equal(0, changed.Result!.Result);
        client.Until(() => session.Seen.Contains("logout 2"));

        var key = client.Server.Accounts.NewKey(ann);
        ann.LeftAt = LocalServer.Now;
        session.Seen.Clear();
        client.Until(() => !BaseNet_Game.GetInstance().isConnected);
        BaseNet_Game.GetInstance().ReConnectServer();
        client.Until(() => session.Seen.Contains("keys"));
        SendBytes(b => b.GS_LOGIN_REQ(AuthKey: key, UserSN: ann.Uid));
        client.Until(() => session.Seen.Contains("login 4"));
    }

    [Fact]
    public void Pages_about_a_player_answer_him_alone()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var me = client.Server.State.Players[0];
        me.Purse.Money = 1000;
        string Purse(string uid) => Post(client, $"/plat/purse?uid={uid}", "");
        Assert.DoesNotContain("1000", Purse($"{me.Uid}"));
        Assert.Contains("1000", Purse(User.Instance.kestroEncUserKey));

        Post(client, "/was/purchasepackageqa", $$"""{"UserId":{{me.Uid}},"productId":"galeharbour.package.1"}""");
        Assert.Equal(1000, me.Purse.Money);
        var known = User.Instance.kestroEncUserKey;   // to whoever has once been let in
        Connector.Instance.ChangePassword("sea", "better");
        client.Until(() => User.Instance.kestroEncUserKey != known);
        Assert.DoesNotContain("1000", Purse(known));
        Assert.Contains("1000", Purse(User.Instance.kestroEncUserKey));
        Post(client, "/auth/pushtokenSet", $$"""{"userSN":{{me.Uid}},"hashID":"guessed","pushToken":"there"}""");
        Assert.NotEqual("there", me.PushToken);
        me.LeftAt = LocalServer.Now;
        Post(client, "/auth/outmemberReset", $$"""{"userSN":{{me.Uid}}}""");
        Assert.True(me.LeftAt > 0);
    }

    [Fact]
    public void One_player_fills_neither_the_save_nor_another_s_box()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, me) = (client.Server, client.Server.State.Players[0]);
        var bob = client.In(() => Start.Player(server.State, "bob"));
        server.State.Players.Add(bob);
        var words = new string('ж', 256);
        int Lines() => server.State.Chats.Values.Sum(lines => lines.Count(line => line.From == me.Uid));
        for (var minute = 0; minute < 3; minute++)
        {
            foreach (var neighbour in Person.AllNeighbours.Take(10))
                for (var i = 0; i < 20; i++)
                    SendBytes(b => b.GS_CHAT_PERSONAL_SEND_REQ(neighbour.Id, ChatType: (byte)eCHAT_TYPE.NORMAL, Message: words));
            for (var i = 0; i < 40; i++) SendBytes(b => b.GS_MAIL_PERSONAL_SEND_REQ([bob.Uid], "Again", words));
            client.Run(61);
        }
        Assert.InRange(Lines(), 1, 200);
        Assert.InRange(bob.Mails!.Count(mail => mail.Type == eMAIL_TYPE.MAIL_TYPE_PERSONAL), 1, 50);

        var orders = me.Orders.Count;
        for (var type = 1000; type < 1050; type++) SendBytes(b => b.GS_NEWSECRETMISSION_RANKERINFO_GET_REQ(Type: type));
        client.Run(1);
        Assert.Equal(orders, me.Orders.Count);
    }

    [Fact]
    public void Lords_of_one_account_have_names_of_their_own_and_one_coupon_together()
    {
        using var client = new TestClient();
        TestSession.LogIn(client, "ann");
        var (players, desk) = (client.Server.State.Players, client.Server.Sessions[0].At<AccountDesk>());
        void Settle(int lords)
        {
            SendBytes(b => b.GS_TERRITORY_SELECT_NFY());
            client.Until(() => players.Count == lords);
        }
        Settle(2);
        Settle(3);
        Assert.True(desk.Redeem("FAIRWIND"));
        SendBytes(b => b.GS_CHAR_DELETE_REQ(DeleteUID: players[1].Uid));
        client.Until(() => players.Count == 2);
        Settle(3);
        Assert.Equal(3, players.Select(lord => lord.Name).Distinct().Count());
        Assert.False(client.In(() => client.Server.SessionOf(players[2]).At<AccountDesk>().Redeem("FAIRWIND")));
    }

    [Fact]
    public void Of_each_sort_one_piece_is_worn_also_after_the_set_was_changed()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var me = client.Server.State.Players[0];
        me.Equipment.Clear();
        for (var i = 1; i <= 5; i++) me.Equipment.Add(new() { Id = i, Type = 1, State = Piece.Held });
        for (var i = 1; i <= 5; i++) SendBytes(b => b.GS_EQUIPMENT_SET_REQ(EQUIPID: i));
        SendBytes(b => b.GS_EQUIPMENT_PRESET_SET_REQ(1));
        client.Run(1);
        Assert.Equal(5, Assert.Single(me.Equipment, piece => piece.Worn).Id);
    }

    [Fact]
    public void Nobody_attacks_his_allies()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, me) = (client.Server, client.Server.State.Players[0]);
        var desk = server.Sessions[0].At<AttacksDesk>();
        var harbour = server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing.IsHarbour && !server.HasTruce(thing)
            && server.Alliances.Of(thing.Id) != null)!;
        Assert.Equal(0, desk.MayAttack(harbour));
        server.Alliances.Join(server.Alliances.Of(harbour.Id)!, Person.Of(me));
        Assert.NotEqual(0, desk.MayAttack(harbour));
    }
}
