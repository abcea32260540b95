/*
 * Lends out reusable play objects: AddComponent takes the first inactive one, or adds another when
 * none is free, and stamps it with a new id, while Deactive clears the mark and leaves the object
 * in the list until it is lent again or Clear drops it.
 */
namespace Ixtrel;

partial class AudioManager
{
    /// <summary>Keeps plays that wait to be used again, and gives out the ids, which count up over the whole run.</summary>
    internal sealed class AudioInstancePool(AudioPlatform platform)
    {
        readonly List<AudioInstance> _pool = new(AudioDefine.LIST_CAPACITY);
        int _instanceIdNext = 1;

        public int Count => _pool.Count;

        public void AddEmpty(int num)
        {
            // With the pool at or above POOL_FILL_MAX the count is zero or less and nothing is
            // added; AddComponent may still grow past it.
            for (int i = Math.Min(num, AudioDefine.POOL_FILL_MAX - _pool.Count); i > 0; i--)
                _pool.Add(new AudioInstance(platform));
        }

        public AudioInstance AddComponent()
        {
            // The id that stands for failure must not go to a play, and the wrapping counter could
            // reach it.
            if (_instanceIdNext == AudioDefine.INSTANCE_ID_ERROR)
                _instanceIdNext = 1;

            AudioInstance? free = null;
            foreach (var instance in _pool)
            {
                if (instance.activeSelf)
                    continue;
                free = instance;
                break;
            }

            if (free == null)
            {
                free = new AudioInstance(platform);
                _pool.Add(free);
            }

            free.SetActive(true);
            free.SetInstanceID(unchecked(_instanceIdNext++));
            return free;
        }

        public void Deactive(AudioInstance instance) => instance.SetActive(false);

        public void Clear() => _pool.RemoveAll(static instance => !instance.activeSelf);
    }
}
