namespace Orvo.Pages;

/// <summary>Keys that mean something in a page besides the text that they type.</summary>
public enum PageKey { Left, Right, Up, Down, Home, End, PageUp, PageDown, Backspace, Delete, Enter, Tab, Escape, Copy, Cut, Paste, SelectAll }
