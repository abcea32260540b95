namespace Ixtrel;

/// <summary>A desk of groups that labels are routed to. Snapshots move all its volumes at once.</summary>
public sealed class AudioMixer
{
    readonly List<Group> _groups = [];
    readonly Dictionary<string, Dictionary<string, float>> _snapshots = [];

    /// <param name="path">The path of the group, such as "Master/Effects/Blades".</param>
    /// <param name="exposedParam">The name under which the program may set the volume.</param>
    public void AddGroup(string path, float volume = 1, string? exposedParam = null) => _groups.Add(new Group(path, exposedParam) { Volume = volume });

    /// <param name="volumes">The volumes by path. Groups that are not named keep theirs.</param>
    public void AddSnapshot(string name, Dictionary<string, float> volumes) => _snapshots[name] = volumes;

    internal IEnumerable<Group> FindMatchingGroups(string subPath) => _groups.Where(group => group.Path.Contains(subPath, StringComparison.Ordinal));

    internal void TransitionTo(string snapshot, float time, AudioPlatform platform)
    {
        if (!_snapshots.TryGetValue(snapshot, out var volumes))
            return;
        foreach (var group in _groups)
        {
            if (volumes.TryGetValue(group.Path, out float volume))
                group.MoveTo(volume, time, platform);
        }
    }

    internal void SetFloat(string exposedParam, float value)
    {
        foreach (var group in _groups)
        {
            if (group.ExposedParam == exposedParam)
                group.Volume = value;
        }
    }

    internal void Update()
    {
        foreach (var group in _groups)
            group.Update();
    }

    internal sealed class Group(string path, string? exposedParam)
    {
        AudioManager.AudioParamUpdater? _move;

        public string Path { get; } = path;
        public string? ExposedParam { get; } = exposedParam;

        public float Volume
        {
            get;
            set
            {
                field = value;
                _move = null;
            }
        }

        public void MoveTo(float volume, float time, AudioPlatform platform)
        {
            if (time <= 0)
            {
                Volume = volume;
                return;
            }
            var move = new AudioManager.AudioParamUpdater(platform);
            move.SetParam(Volume, volume, time);
            _move = move;
        }

        public void Update()
        {
            if (_move is not { active: true } move)
                return;
            Volume = move.Update();
            _move = move;
        }
    }
}
