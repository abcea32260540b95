namespace Orvo.Pages;

/// <summary>A page or a part of it can't be had. The text never holds what follows the "?" of an address.</summary>
sealed class PageException(string message, Exception? cause = null) : Exception(message, cause);
