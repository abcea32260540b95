namespace Orvo.Pages;

sealed partial class PageLayout
{
    float ArrangeGrid(Box box, float width, float? height) => ArrangeBlocks(box, width, height, Flow.New());

    WidthRange GridWidths(Box box) => BlockWidths(box);
}
