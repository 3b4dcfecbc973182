using System.Net.Sockets;
using System.Text;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class HostTests
{
    [Fact]
    public void The_server_answers_on_real_ports_and_remembers_its_players()
    {
        const int Patience = 60;   // seconds; a busy machine takes its time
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
}
