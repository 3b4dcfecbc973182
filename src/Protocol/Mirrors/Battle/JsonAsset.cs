/*
 * Holds four resource amounts as plain fields that start at 0.
 */
namespace PROTOCOL.COMMON;

public sealed class JsonAsset
{
    public long Bread, Wood, Iron, Silver;
}
