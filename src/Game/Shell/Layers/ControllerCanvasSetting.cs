namespace Orvo.Shell;

/// <summary>Keeps the canvas of a layer at its place in the order of drawing, whatever the template says.</summary>
public sealed class ControllerCanvasSetting : Component
{
    /// <summary>Finds the place of a layer in the order of drawing: far above all that screens use for themselves.</summary>
    internal static int OrderOf(LayerType layer) => layer switch
    {
        LayerType.ContentOverlay => 22670,
        LayerType.Web => 22675, // pages lie in the content's place, behind menus and bars
        LayerType.Menus => 22680,
        LayerType.Chat => 22690,
        LayerType.HeaderAndFooter => 22700,
        LayerType.DialogBottom => 22730,
        LayerType.DialogTop => 22740,
        LayerType.DebugMenu => 22745,
        LayerType.Express => 22750,
        _ => 22760,
    };

    protected override void OnEnabled() => Apply();

    protected override void OnUpdate() => Apply();

    void Apply() => Object.Get<Canvas>()!.order = OrderOf(Object.Get<ControllerLayer>()!.Layer);
}
