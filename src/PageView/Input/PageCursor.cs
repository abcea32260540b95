namespace Orvo.Pages;

/// <summary>What the mouse pointer should look like over a part of a page.</summary>
public enum PageCursor
{
    Arrow,
    Hand,
    Text,
}
