namespace Orvo.Battle;

using static BattleUtil;

/// <summary>How many sounds a turn may have: 12 of a kind, and 3 times the same.</summary>
public sealed class SoundBudget
{
    const int MostSame = 3, Most = 12;

    readonly Dictionary<(SOUND_TYPE, string), int> _same = [];
    readonly int[] _all = new int[Enum.GetValues<SOUND_TYPE>().Length];

    /// <summary>Counts the sound if there is still room for it.</summary>
    public bool Allows(string label, SOUND_TYPE type)
    {
        int same = _same.GetValueOrDefault((type, label));
        if (_all[(int)type] >= Most || same >= MostSame)
            return false;
        _same[(type, label)] = same + 1;
        _all[(int)type]++;
        return true;
    }

    public void Clear()
    {
        _same.Clear();
        Array.Clear(_all);
    }
}
