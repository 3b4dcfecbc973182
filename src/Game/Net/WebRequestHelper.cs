namespace GaleHarbour;

/// <summary>Asks the web services: a record goes out, a record comes back.</summary>
public static class WebRequestHelper
{
    /// <summary>Ends with an error when no sound answer came in time.</summary>
    public static AsyncOp<T> Ask<T>(string url, object request, float timeout = 60)
    {
        var answer = new AsyncOp<T>();
        var post = INet.Now.Post(url, WebJson.Write(request), "text/json", timeout);
        post.WhenDone(() =>
        {
            try
            {
                if (post.Error != null) throw post.Error;
                answer.Finish(WebJson.Read<T>(post.Result));
            }
            catch (Exception e)
            {
                Log.Warning($"{url}: {e.Message}");   // never what was asked or answered: it may hold a key
                answer.Finish(e);
            }
        });
        return answer;
    }
}
