namespace Orvo.Battle;

using static BattleUtil;

/// <summary>How many sounds a turn may have: 12 of a kind, and 3 times the same.</summary>
public sealed class SoundBudget
{
    const int SAME_SE_MAX_NUM = 3, SE_MAX_NUM = 12;

    readonly Dictionary<(SOUND_TYPE, string), int> soundDic = [];
    readonly int[] soundNumDic = new int[(int)SOUND_TYPE.LENGTH];

    /// <summary>Outside a battle there is room for all.</summary>
    public bool IsOn { get; set; }

    /// <summary>Counts the sound if there is still room for it.</summary>
    public bool Allows(string label, SOUND_TYPE type)
    {
        if (!IsOn)
            return true;
        int same = soundDic.GetValueOrDefault((type, label));
        if (soundNumDic[(int)type] >= SE_MAX_NUM || same >= SAME_SE_MAX_NUM)
            return false;
        soundDic[(type, label)] = same + 1;
        soundNumDic[(int)type]++;
        return true;
    }

    public void Clear()
    {
        soundDic.Clear();
        Array.Clear(soundNumDic);
    }
}
