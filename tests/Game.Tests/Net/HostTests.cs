using System.Net.Sockets;
using System.Text;
using GaleHarbour.Server;
using ZUzuZi.AuthServer.PROTOCOL;
using ZUzuZi.Net.Serialization;

namespace GaleHarbour.Tests;

public class HostTests
{
    const int Patience = 60;   // seconds; a busy machine takes its time

    [Fact]
    public void The_server_answers_on_real_ports_and_remembers_its_players()
    {
        using var client = new TestClient();
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "server.json");
        try
        {
            var server = client.OtherServer(file);
            using (var host = new Host(server))
            using (new World().Enter())
            {
                var net = new SocketNet();
                T Wait<T>(AsyncOp<T> asked)
                {
                    Assert.True(SpinWait.SpinUntil(() =>
                    {
                        host.Step();
                        Loop.Tick(0);
                        return asked.Done;
                    }, Patience * 1000));
                    return asked.Result!;
                }

                using var stuck = new TcpClient("127.0.0.1", new Uri(host.Address).Port);   // sends half a request, and holds up nobody
                stuck.GetStream().Write("POST /auth/login HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 10\r\n\r\nx"u8);

                Assert.Contains($"\"authserver\":\"{host.Address}/auth\"",
                    Encoding.UTF8.GetString(Wait(net.Get(host.Address + "/version/server_info_qa.json", Patience))));
                Assert.Matches("\"userSN\":[1-9]",
                    Encoding.UTF8.GetString(Wait(net.Post(host.Address + "/auth/login", """{"userID":"ann","pwd":"1"}"""u8.ToArray(),
                        "text/json", Patience))));
                using var game = Wait(net.Connect("127.0.0.1", server.Places.Game));
                var hello = new byte[100];
                Assert.True(SpinWait.SpinUntil(() =>
                {
                    host.Step();
                    return game.Receive(hello) > PacketHeader.Length;
                }, Patience * 1000));
                host.Run(new(true));   // told to end: it saves
            }
            Assert.Equal("ann", Assert.Single(client.OtherServer(file).State.Players).Login);
        }
        finally
        {
            Directory.Delete(Path.GetDirectoryName(file)!, true);
        }
    }

    [Fact]
    public void The_time_in_which_the_server_works_counts()
    {
        using var client = new TestClient();
        var server = client.OtherServer();
        using var host = new Host(server);
        var (began, next) = (0L, 0L);
        server.After(0, () =>
        {
            began = LocalServer.Now;
            Thread.Sleep(1100);
        });
        host.Step();
        host.Step();
        server.After(0, () => next = LocalServer.Now);
        host.Step();
        Assert.True(next > began);
    }

    [Fact]
    public void Nobody_comes_in_without_a_password_and_nobody_keeps_its_owner_out()
    {
        using var client = new TestClient();
        var server = client.OtherServer();
        using var host = new Host(server);
        SU_LOGIN_ACK SignIn(string name, string password, string device)
        {
            using var line = new TcpClient("127.0.0.1", server.Places.Auth);
            line.GetStream().Write(HEADER.Frame(new byte[ushort.MaxValue], COMMAND.SU_MANUAL_LOGIN_REQ,
                new SU_MANUAL_LOGIN_REQ { userID = name, pwd = password, deviceID = device }));
            var answer = new PacketStream<HEADER>(ushort.MaxValue);
            Assert.True(SpinWait.SpinUntil(() =>
            {
                host.Step();
                if (line.Available > 0) answer.Received(line.GetStream().Read(answer.Free.Span));
                return answer.Next();
            }, Patience * 1000));
            return RawSerializer.Deserialize<SU_LOGIN_ACK>(answer.Packet[HEADER.Length..]);
        }

        var ann = SignIn("ann", "sea", "hers");
        Assert.True(ann.userSN > 0);
        var second = Start.Player(server.State, "");
        second.Account = ann.userSN;
        server.State.Players.Add(second);
        Assert.Equal(AccountResult.WrongPassword, SignIn("", "\ud800", "").Result);
        Assert.Equal(AccountResult.WrongPassword, SignIn("ann", "\ud800", "").Result);

        for (var i = 0; i < 10; i++) SignIn("ann", $"{i}", "a thief's");
        Assert.Equal(AccountResult.TooManyGuesses, SignIn("ann", "sea", "a thief's").Result);
        Assert.Equal(ann.userSN, SignIn("ann", "sea", "her new one").userSN);
        for (var i = 0; i < 100; i++) SignIn("ann", $"{i}", $"{i}");
        Assert.Equal(AccountResult.TooManyGuesses, SignIn("ann", "sea", "hers").Result);
        Assert.Equal(ann.userSN, SignIn("ann", "sea", "her new one").userSN);

        for (var i = 0; i < 100; i++) SignIn($"visitor {i}", "", "his");
        Assert.Equal(AccountResult.TooManyAccounts, SignIn("another", "", "his").Result);
        Assert.True(SignIn("bob", "sea", "bob's").userSN > 0);

        byte[]? page = [];
        server.Ask("/auth/login", """{"userID":"","pwd":"\ud800"}"""u8.ToArray(), said => page = said);
        Assert.Null(page);

        client.Expect("iterations");
        server.State.Players[0].Rounds = 0;
        Assert.Equal(AccountResult.WrongPassword, SignIn("ann", "sea", "her new one").Result);
    }
}
