namespace Orvo.Pages;

/// <summary>Which field has the caret, and whether it is to be seen at the moment.</summary>
readonly record struct FieldFocus(IElement? Field, bool ShowsCaret);
