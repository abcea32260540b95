/*
 * Lends out sound sources by their isActive flag: GetClone sets it on the first idle source, or on
 * a new one if none is idle, and Deactive clears it so that the source can be lent again or
 * dropped by Clear.
 */
namespace Ixtrel;

partial class AudioManager
{
    /// <summary>Keeps the sources of one manager. The lowest free place is used first.</summary>
    internal sealed class AudioMainPool(AudioPlatform platform)
    {
        readonly List<AudioSource> _pool = new(AudioDefine.LIST_CAPACITY);

        public int Count => _pool.Count;

        public void AddEmpty(int num)
        {
            for (int i = Math.Min(num, AudioDefine.POOL_FILL_MAX - _pool.Count); i > 0; i--)
                _pool.Add(new AudioSource(platform.Mixer));
        }

        public AudioSource GetClone()
        {
            foreach (var source in _pool)
            {
                if (source.isActive)
                    continue;
                source.isActive = true;
                return source;
            }

            var added = new AudioSource(platform.Mixer) { isActive = true };
            _pool.Add(added);
            return added;
        }

        public void Deactive(AudioSource source)
        {
            // Loop, group and spatial settings keep their old values here; Prepare overwrites them
            // at the next loan.
            source.clip = null;
            source.isActive = false;
        }

        public void Clear() => _pool.RemoveAll(static source => !source.isActive);
    }
}
