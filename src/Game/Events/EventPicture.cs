namespace GaleHarbour;

/// <summary>The pictures of events: those that the game paints itself, and others from where the events come from.</summary>
public static class EventPicture
{
    const float PictureTime = 10;

    /// <param name="version">A newer one than the picture that is kept is fetched anew.</param>
    /// <param name="from">Where it comes from when that is not where all others do.</param>
    public static void Show(Picture frame, string name, int version, string from = "")
    {
        frame.KeepsShape = true;
        frame.Texture = null;
        if (Assets.Exists<Texture>($"Event/{name}")) frame.Texture = Assets.Load<Texture>($"Event/{name}");
        else if (name != "" && (from != "" ? from : TableConstUIData.Instance.CONST_COMBINE_EVENT_IMG_URL) is not "" and var address)
            Fetch(frame, address, name, version);
    }

    /// <summary>An icon of the game, or else the picture of that name from where the events come from.</summary>
    public static void ShowIcon(BoundPart part, Enum icon, Enum picture, string name, int version, string from)
    {
        var isOutside = from != "" && name != "" && part.FindControl<Sprite>(icon)?.Atlas?.Find(name) == null;
        part.SetActive(icon, !isOutside);
        part.SetActive(picture, isOutside);
        if (isOutside) Show(part.GetControl<Picture>(picture), name, version, from);
        else part.SetSprite(icon, name);
    }

    static void Fetch(Picture frame, string address, string name, int version)
    {
        var key = $"CombineImage_{name}";
        Try("_and.assetbundle", () => Try(".jpg", null));

        void Try(string ending, Action? otherwise)
        {
            var info = new _ImageInfo { title = name + ending, image_path = address + name + ending };
            HttpRequest.RequestPackageImageAsync(info, PictureTime, (_, error) =>
            {
                if (error != null) otherwise?.Invoke();
                else if (Ok(frame))
                {
                    frame.Texture = info.realImageTexture1;
                    Prefs.Set(key, version);
                }
            }, force: Prefs.GetInt(key, int.MinValue) < version);
        }
    }
}
