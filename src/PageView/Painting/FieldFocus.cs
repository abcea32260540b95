namespace Orvo.Pages;

using Orvo.Engine;

/// <summary>The field that is being edited, and whether its caret is to be seen at the moment.</summary>
readonly record struct FieldFocus(IElement? Field, TextEditor? Text, bool ShowsCaret);
