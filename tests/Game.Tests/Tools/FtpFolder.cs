using System.Net;
using System.Net.Sockets;

namespace GaleHarbour.Tests;

/// <summary>A folder of this machine, served as an FTP server does.</summary>
sealed class FtpFolder : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public FtpFolder()
    {
        _listener.Start();
        _ = Serve();
    }

    public string Root { get; } = Directory.CreateTempSubdirectory("ftp").FullName;
    public string Url => $"ftp://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";
    /// <summary>What the server says a folder holds, in place of the truth.</summary>
    public string? Lie;

    public void Dispose()
    {
        _listener.Dispose();
        Directory.Delete(Root, true);
    }

    async Task Serve()
    {
        try
        {
            while (true) _ = Talk(await _listener.AcceptTcpClientAsync());
        }
        catch (SocketException) { }   // disposed
        catch (ObjectDisposedException) { }
    }

    async Task Talk(TcpClient client)
    {
        using var _ = client;
        using var reader = new StreamReader(client.GetStream());
        using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        var (folder, from, user) = ("/", "", "");
        TcpListener? data = null;
        string Local(string path) => Path.Combine(Root, (path.StartsWith('/') ? path : folder + "/" + path).Trim('/'));
        async Task Send(Func<Stream, Task> write)
        {
            await writer.WriteLineAsync("150 here it comes");
            using (var line = await data!.AcceptTcpClientAsync()) await write(line.GetStream());
            data.Dispose();
            await writer.WriteLineAsync("226 done");
        }

        await writer.WriteLineAsync("220 hello");
        while (await reader.ReadLineAsync() is { } line)
        {
            var (command, what) = line.Split(' ', 2) is [var c, var w] ? (c.ToUpperInvariant(), w) : (line.ToUpperInvariant(), "");
            var path = Local(what);
            var there = File.Exists(path) || Directory.Exists(path);
            string? answer = null;
            switch (command)
            {
                case "USER": user = what; answer = "331 password?"; break;
                case "PASS": answer = (user, what) is ("me", "secret") ? "230 in" : "530 no"; break;
                case "PWD": answer = $"257 \"{folder}\""; break;
                case "CWD": answer = Directory.Exists(path) ? "250 there" : "550 no such folder"; if (Directory.Exists(path))
                    folder = "/" + Path.GetRelativePath(Root, path).Trim('.'); break;
                case "TYPE" or "OPTS": answer = "200 fine"; break;
                case "PASV" or "EPSV":
                    data = new(IPAddress.Loopback, 0);
                    data.Start();
                    var port = ((IPEndPoint)data.LocalEndpoint).Port;
                    answer = command == "PASV" ? $"227 (127,0,0,1,{port / 256},{port % 256})" : $"229 (|||{port}|)";
                    break;
                case "LIST" when !Directory.Exists(what is "" ? Local("") : path): answer = "550 no such folder"; break;
                case "LIST":
                    await Send(async to =>
                    {
                        var text = Lie ?? "total 0\r\n" + string.Concat(new DirectoryInfo(what is "" ? Local("") : path)
                            .EnumerateFileSystemInfos().OrderBy(entry => entry.Name, StringComparer.Ordinal).Select(entry =>
                            $"{(entry is DirectoryInfo ? 'd' : '-')}rw-r--r--    1 0        0        {(entry as FileInfo)?.Length ?? 4096,8} Dec 24 18:00 {entry.Name}\r\n"));
                        await to.WriteAsync(System.Text.Encoding.UTF8.GetBytes(text));
                    });
                    break;
                case "MDTM" or "RETR" or "DELE" or "RMD" or "RNFR" when !there: answer = "550 there is no such thing"; break;
                case "MDTM": answer = "213 20261224180000"; break;
                case "SIZE": answer = "213 1"; break;
                case "RETR": await Send(async to => await to.WriteAsync(await File.ReadAllBytesAsync(path))); break;
                case "STOR": await Send(async to => { using var file = File.Create(path); await to.CopyToAsync(file); }); break;
                case "DELE": File.Delete(path); answer = "250 gone"; break;
                case "RMD": if (Directory.EnumerateFileSystemEntries(path).Any())
                    answer = "550 not empty"; else { Directory.Delete(path); answer = "250 gone"; } break;
                case "MKD": answer = there ? "550 there already" : $"257 \"{Directory.CreateDirectory(path).Name}\""; break;
                case "RNFR": from = path; answer = "350 to what?"; break;
                case "RNTO": if (Directory.Exists(from))
                    Directory.Move(from, path); else File.Move(from, path); answer = "250 renamed"; break;
                case "QUIT": return;
                default: answer = "502 unknown"; break;
            }
            if (answer != null) await writer.WriteLineAsync(answer);
        }
    }
}
