namespace Orvo.Gallery;

/// <summary>Writes a slider's value into the text beside it.</summary>
sealed class SamplePercent : Component
{
    [Callable]
    public void Show(float value) => Object.Get<Text>()!.Set($"{value} %");
}
