namespace GaleHarbour;

/// <summary>The two places that texts come from: any file, and what is packed with the program.</summary>
public static class ContextLoader
{
    public sealed class AtFile : IContextLoader
    {
        public bool Load(string path, out string text)
        {
            try
            {
                text = File.ReadAllText(path);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                text = "";
                return false;
            }
        }
    }

    public sealed class AtBuiltInResource : IContextLoader
    {
        /// <summary>Reads a resource by its path below the shipped data, without extension.</summary>
        public bool Load(string path, out string text) => new AtFile().Load(Path.Combine(Shipped.Folder("data"), path + ".txt"), out text);
    }
}
