using System.Net;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace ZUzuZi.FTP;

/// <summary>One request after another to an FTP server.</summary>
sealed class Remote(string user, string password)
{
    readonly bool _secure = Environment.GetEnvironmentVariable("FTP_TLS") == "1";
    readonly X509Certificate2? _certificate = Environment.GetEnvironmentVariable("FTP_CERTIFICATE") is { Length: > 0 } file
        ? X509CertificateLoader.LoadPkcs12FromFile(file, null) : null;

    /// <summary>A path below an address, whatever its names are made of.</summary>
    public static string Join(string url, string path) =>
        string.Join('/',
            [url.TrimEnd('/'), .. path.Replace('\\', '/').Split('/', StringSplitOptions.RemoveEmptyEntries).Select(Uri.EscapeDataString)]);

    /// <summary>The entries of a folder, each folder before what is inside it.</summary>
    public IEnumerable<FileInfo> List(string url, bool below = true, string folder = "")
    {
        foreach (var line in Text(Join(url, folder) + "/", WebRequestMethods.Ftp.ListDirectoryDetails)
            .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (FileInfo.Parse(line, folder) is not { } entry) continue;
            yield return entry;
            if (below && entry.IsDirectory)
                foreach (var inside in List(url, true, entry.FileName)) yield return inside;
        }
    }

    public bool Exists(string url)
    {
        var cut = url.TrimEnd('/').LastIndexOf('/');
        try
        {
            return List(url[..cut], false).Any(entry => string.Equals(entry.FileName, Uri.UnescapeDataString(url.TrimEnd('/')[(cut + 1)..]),
                StringComparison.OrdinalIgnoreCase));
        }
        catch (WebException e) when (e.Response is FtpWebResponse { StatusCode: FtpStatusCode.ActionNotTakenFileUnavailable })
        {
            return false;
        }
    }

    public void Delete(string url) => Text(url, WebRequestMethods.Ftp.DeleteFile);
    public void RemoveFolder(string url) => Text(url, WebRequestMethods.Ftp.RemoveDirectory);

    public void Rename(string url, string name)
    {
        var request = Request(url, WebRequestMethods.Ftp.Rename);
        request.RenameTo = name;
        request.GetResponse().Dispose();
    }

    /// <summary>Makes the folder and those above it that are not there.</summary>
    public void MakeFolder(string url)
    {
        var uri = new Uri(url);
        var made = uri.GetLeftPart(UriPartial.Authority);
        foreach (var part in uri.AbsolutePath.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            made += "/" + part;
            try
            {
                Text(made, WebRequestMethods.Ftp.MakeDirectory);
            }
            // It is there
            catch (WebException e) when (e.Response is FtpWebResponse { StatusCode: FtpStatusCode.ActionNotTakenFileUnavailable }) { }
        }
    }

    public void Download(string url, string file)
    {
        var time = ((FtpWebResponse)Request(url, WebRequestMethods.Ftp.GetDateTimestamp).GetResponse()).LastModified;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var part = file + ".part";
        using (var answer = Request(url, WebRequestMethods.Ftp.DownloadFile).GetResponse())
        using (var from = answer.GetResponseStream())
        using (var to = File.Create(part)) from.CopyTo(to);
        File.Move(part, file, true);
        File.SetLastWriteTime(file, time);
    }

    public void Upload(string file, string url)
    {
        var request = Request(url, WebRequestMethods.Ftp.UploadFile);
        using (var from = File.OpenRead(file))
        using (var to = request.GetRequestStream()) from.CopyTo(to);
        request.GetResponse().Dispose();
    }

    string Text(string url, string method)
    {
        using var answer = Request(url, method).GetResponse();
        using var reader = new StreamReader(answer.GetResponseStream(), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    FtpWebRequest Request(string url, string method)
    {
        var request = (FtpWebRequest)WebRequest.Create(url);
        request.Method = method;
        request.Proxy = null;
        request.EnableSsl = _secure;
        if (user != "") request.Credentials = new NetworkCredential(user, password);
        if (_certificate != null) request.ClientCertificates.Add(_certificate);
        return request;
    }
}
