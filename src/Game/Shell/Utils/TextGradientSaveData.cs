namespace Orvo.Utils;

/// <summary>The kind of record that files may keep for a <see cref="TextGradient"/>. It has no values.</summary>
public sealed class TextGradientSaveData;
