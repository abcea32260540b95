namespace Orvo.Battle;

using static BattleUtil;

/// <summary>Limits the sounds of a turn.</summary>
public sealed class SoundBudget
{
    /// <summary>How often the same sound may be heard in a turn.</summary>
    const int SAME_SE_MAX_NUM = 3;

    /// <summary>How many sounds of a kind may be heard in a turn.</summary>
    const int SE_MAX_NUM = 12;

    readonly Dictionary<(SOUND_TYPE, string), int> soundDic = [];
    readonly int[] soundNumDic = new int[(int)SOUND_TYPE.LENGTH];

    /// <summary>Sounds are limited. Outside a battle they are not.</summary>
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
