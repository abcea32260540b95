namespace Orvo.Settings;

/// <summary>The page that chooses how server pages are drawn.</summary>
public partial class SettingManager
{
    /// <summary>Chooses how server pages are drawn, from the next start on.</summary>
    public sealed class Graphic : Setting
    {
        public Toggle toggleGPU = null!, toggleCPU = null!;

        public override void Initialize()
        {
            (SystemData.UseHardwareAccelerated ? toggleGPU : toggleCPU).isOn = true;
            toggleGPU.onChanged.Add(static isOn => SystemData.UseHardwareAccelerated = isOn);
        }
    }
}
