namespace Ixtrel;

partial class AudioManager
{
    /// <summary>Moves a value in a straight line by real time, whatever the game's time scale and frame rate.</summary>
    internal sealed class AudioParamUpdater(AudioPlatform platform)
    {
        float _unit;
        double _prevTime;

        public bool active { get; private set; }
        public float target { get; private set; } = 1;
        public float current { get; private set; } = 1;

        /// <param name="moveTime">The seconds that the change takes. 0 is one second, and a negative time arrives at the next step.</param>
        /// <param name="isLow">Whether it only gets lower. Then a lower target that is already set wins.</param>
        public void SetParam(float start, float target, float moveTime, bool isLow = false)
        {
            if (isLow && this.target < target)
                return;
            if (start == target)
            {
                // The value is where it shall be: whatever moves it elsewhere ends here.
                if (active)
                {
                    active = false;
                    current = target;
                    this.target = target;
                }
                return;
            }
            Run(start, target, moveTime == 0 ? target - start : (target - start) / moveTime);
        }

        public void Run(float start, float target, float perSecond)
        {
            current = start;
            this.target = target;
            _unit = perSecond;
            active = true;
            _prevTime = platform.Now;
        }

        public void Clear()
        {
            target = 0;
            current = 0;
            _unit = 0;
            active = false;
        }

        /// <summary>Begins to count the time now.</summary>
        public void UpdateStart()
        {
            if (active)
                _prevTime = platform.Now;
        }

        public float Update()
        {
            if (!active)
                return current;
            double now = platform.Now;
            current += _unit * (float)(now - _prevTime);
            _prevTime = now;
            if (_unit > 0 && current >= target || _unit < 0 && current <= target)
            {
                current = target;
                active = false;
            }

            return current;
        }
    }
}
