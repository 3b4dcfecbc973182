namespace GaleHarbour;

/// <summary>The talks of the story that the player's castle has opened.</summary>
public sealed class StoryScriptManager : NrTSingleton<StoryScriptManager>
{
    StoryScriptManager() { }

    /// <summary>Loads the talks up to a castle level; after a change of language all of them again.</summary>
    public void OpenNewScript(int castleLevel, bool bChangeLanguage) => Pending.Do();
}
