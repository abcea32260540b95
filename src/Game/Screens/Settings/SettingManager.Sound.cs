namespace Orvo.Settings;

using System.Globalization;

/// <summary>The page with the two volumes.</summary>
public partial class SettingManager
{
    public sealed class Sound : Setting
    {
        public Toggle toggleOn = null!, toggleOff = null!;

        /// <summary>The form of the numbers beside the sliders.</summary>
        public string stringValueFormat = "{0} %";

        /// <summary>The alpha of a row while sound is off.</summary>
        public float disabledAlpha = 0.5f;

        /// <summary>The row with the volume of the music.</summary>
        public Value bgm = new();

        /// <summary>The row with the volume of all other sounds.</summary>
        public Value sfx = new();

        public override void Initialize()
        {
            bool isOn = !SystemData.GetSoundOff();
            (isOn ? toggleOn : toggleOff).isOn = true;
            toggleOn.onChanged.Add(isOn =>
            {
                SystemData.SetSoundOff(!isOn);
                SetEnable(isOn);
            });
            SetEnable(isOn);
            Follow(bgm, SystemData.GetBgmVolume(), SystemData.TryBgmVolume, SystemData.SetBgmVolume);
            Follow(sfx, SystemData.GetSeVolume(), SystemData.TrySeVolume, SystemData.SetSeVolume);
        }

        void SetEnable(bool isOn)
        {
            bgm.SetEnable(isOn, disabledAlpha);
            sfx.SetEnable(isOn, disabledAlpha);
        }

        /// <summary>Lets a volume follow its slider. It is stored only at the end of a drag, since the disk can't follow one.</summary>
        void Follow(Value row, float volume, Action<float> hear, Action<float> store)
        {
            row.Slider.value = volume;
            row.Slider.onChanged.Add(value =>
            {
                (row.Slider.IsHeld ? hear : store)(value);
                row.ApplySliderValueToText(stringValueFormat);
            });
            row.Slider.onReleased.Add(store);
            row.ApplySliderValueToText(stringValueFormat);
        }

        /// <summary>A row with a slider.</summary>
        public sealed class Value
        {
            public Group canvasGroup = null!;
            public Slider slider = null!;
            public Text text = null!;

            public Slider Slider => slider;

            public void SetEnable(bool val, float disabledAlpha)
            {
                canvasGroup.alpha = val ? 1 : disabledAlpha;
                slider.interactable = val;
            }

            public void ApplySliderValueToText(string stringValueFormat) =>
                text.text = string.Format(CultureInfo.InvariantCulture, stringValueFormat, ToPercent(slider.value));

            /// <summary>Writes a volume in percent. Whatever can be heard is 1 at least.</summary>
            internal static int ToPercent(float share) => (int)Math.Ceiling(Math.Round(share * 100.0, 4)); // 0.07 is a little more than that
        }
    }
}
