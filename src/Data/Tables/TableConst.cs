namespace GaleHarbour;

/// <summary>The separators of list cells.</summary>
public static class TableConst
{
    public const string ARRAY_LRCS = "(:);";
    public const string ARRAY_LRC = "(:)";
    public const string ARRAY_LRA = "(&)";
    public const string ARRAY_LR = "()";
    public const string ARRAY_VA = "|&";
    public const char COLON = ':';
    public const char SEMICOLON = ';';
    public const char AT = '@';
    public const char SWUNGDASH = '~';
    public const char VERTICALBAR = '|';
    public const char AMPERSAND = '&';
    public const char LEFT_PARENTHESIS = '(';
    public const char RIGHT_PARENTHESIS = ')';
}
