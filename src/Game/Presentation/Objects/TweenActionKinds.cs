namespace Orvo.Tween;

// The bases of the families of actions, one for each kind of component. Placed in a template by themselves they do nothing.

public class TweenAnimatorAction : TweenActionBase<Animator>;

public class TweenButtonAction : TweenActionBase<Button>;

public class TweenGameObjectAction : TweenActionBase;

public class TweenMeshRendererAction : TweenActionBase<SurfaceRenderer>;

public class TweenRendererAction : TweenActionBase<Renderer>;

public class TweenSkinnedMeshRendererAction : TweenActionBase<Quad>;

public class TweenTextAction : TweenActionBase<Text>;
