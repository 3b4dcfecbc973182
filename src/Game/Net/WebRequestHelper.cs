namespace GaleHarbour;

/// <summary>Asks the web services for a record. It ends with an error when no sound answer came in time.</summary>
public static class WebRequestHelper
{
    /// <summary>A record goes out, a record comes back.</summary>
    public static AsyncOp<T> Ask<T>(string url, object request, float timeout = 60) =>
        Read<T>(url, INet.Now.Post(url, WebJson.Write(request), "text/json", timeout));

    public static AsyncOp<T> Get<T>(string url, float timeout = 60) => Read<T>(url, INet.Now.Get(url, timeout));

    static AsyncOp<T> Read<T>(string url, AsyncOp<byte[]> reply)
    {
        var answer = new AsyncOp<T>();
        reply.WhenDone(() =>
        {
            var (record, error) = (default(T), reply.Error);
            try
            {
                if (error == null) record = WebJson.Read<T>(reply.Result);
            }
            catch (Exception e)   // some networks answer every question with a page of their own
            {
                error = e;
            }
            if (error == null) answer.Finish(record);
            else
            {
                Log.Warning($"{url.Split('?')[0]}: {error.Message}");   // never what was asked or answered: it may hold a key
                answer.Finish(error);
            }
        });
        return answer;
    }
}
