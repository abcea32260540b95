namespace Orvo.Battle;

/// <summary>Keeps cards and effects turned towards the camera. It belongs to "3D/Card".</summary>
public sealed class BattleBillboard : Component
{
    /// <summary>Height by width of a screen on which the background just fills the picture, and how far it moves away on flatter ones.</summary>
    const float limitRatio = 1.4f, limitDistance = 20;

    public Camera? targetCam;

    readonly List<SceneObject> targetList = [], rotateTargetList = [], effectList = [];

    /// <summary>The whole rotation: one part of it alone may stay the same while the camera turns.</summary>
    Quaternion _seenFrom;

    bool _isNew;

    /// <summary>Finds the camera and makes the background fill the screen.</summary>
    public void Initailize()
    {
        targetCam = targetCam.Live ?? World.Find("Main Camera")?.Get<Camera>();
        if (World.Find(BattleDefine.IMAGE_BG) is not { } background || targetList.Contains(background))
            return;
        Add(background);
        var screen = World.The<Display>().Layout.Area;
        float ratio = screen.Height / Math.Max(1f, screen.Width);
        if (ratio < limitRatio)
            background.LocalPosition -= new Vector3(0, 0, (limitRatio - ratio) * limitDistance);
    }

    public void Add(SceneObject item) => Register(targetList, item);

    /// <summary>Adds something that shows its back, such as a model that looks away from the player.</summary>
    public void AddRotate(SceneObject item) => Register(rotateTargetList, item);

    /// <summary>Adds an effect, which is destroyed when its animation has ended.</summary>
    public void AddEffect(SceneObject item) => effectList.Add(item);

    public void Clear()
    {
        targetList.Clear();
        rotateTargetList.Clear();
        effectList.Clear();
    }

    protected override void OnLateUpdate()
    {
        if (!targetCam.Exists)
            return;
        var rotation = targetCam.Object.Rotation;
        if (_isNew || rotation != _seenFrom)
        {
            _seenFrom = rotation;
            _isNew = false;
            Turn(targetList, rotation);
            Turn(rotateTargetList, rotation * BillboardCam.yReverseAngle);
        }

        for (int i = effectList.Count - 1; i >= 0; i--)
        {
            var effect = effectList[i];
            if (effect.Exists && effect.Get<Animator>() is { Progress: <= 1 })
            {
                effect.Rotation = rotation;
                continue;
            }

            effect.Destroy();
            effectList.RemoveAt(i);
        }
    }

    void Register(List<SceneObject> list, SceneObject item)
    {
        if (!list.Contains(item))
            list.Add(item);
        _isNew = true;
    }

    static void Turn(List<SceneObject> items, Quaternion rotation)
    {
        foreach (var item in items)
        {
            if (item.Exists)
                item.Rotation = rotation;
        }
    }
}
