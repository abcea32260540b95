/*
 * Turns clicks, keys and moved sliders into events for the page's scripts and then into their
 * usual effects. Click is the main path: it finds the active element around the target, moves the
 * focus, ticks boxes, tells the scripts, and then either takes the tick back or lets Act do the
 * rest. Focus works with the editor, whose Field is the text field that is left and whose IsEdited
 * decides whether that field reports a change. Links, scripts and select fields are handed to the
 * delegates, and changes of state ask the screen for a new layout.
 */
namespace Orvo.Pages;

using AngleSharp.Dom.Events;
using AngleSharp.Html.Dom;
using AngleSharp.Html.Dom.Events;
using AngleSharp.Io;
using Orvo.Engine;
using Event = AngleSharp.Dom.Events.Event;

/// <summary>Does what a click means: first the page's scripts hear of it, then links open, forms are sent and boxes are ticked.</summary>
sealed class PageActions(PageScreen screen, FieldEditor editor, Action<DocumentRequest> follow, Action<string> execute, Action<IHtmlSelectElement> openChoice)
{
    /// <returns>False if a script wants nothing else to happen.</returns>
    public bool Tell(IElement? element, string what, SKPoint at)
    {
        // Without an element there is no script to object, so the caller may go on.
        if (element == null)
            return true;
        int x = (int)at.X;
        int y = (int)at.Y;
        var e = new MouseEvent(what, true, true, element.Owner!.DefaultView, 1, x, y, x, y, false, false, false, false, MouseButton.Primary, null, 0, 0);
        element.Dispatch(e);
        return !e.IsDefaultPrevented;
    }

    /// <summary>
    /// Like Tell, gives false if a script has refused the usual effect of the key.
    /// </summary>
    public bool TellKey(IElement? element, Key key)
    {
        if (element == null)
            return true;
        // Scripts expect the browser's names: Key.Left becomes "ArrowLeft". From Space up to
        // Delete the key's number is taken as its character.
        string name = key switch
        {
            Key.Left or Key.Right or Key.Up or Key.Down => $"Arrow{key}",
            Key.Return => "Enter",
            >= Key.Space and < Key.Delete => ((char)key).ToString(),
            _ => key.ToString(),
        };
        var e = new KeyboardEvent("keydown", true, true, element.Owner!.DefaultView, 0, name, KeyboardLocation.Standard, "", false);
        element.Dispatch(e);
        return !e.IsDefaultPrevented;
    }

    public void Click(IElement? target, SKPoint at)
    {
        if (target == null)
            return;
        var active = target.Closest("a[href], area[href], button, input, select, textarea, label, summary, option") as IHtmlElement;
        // A click on a label counts for its field, unless it hit a link or field inside the label,
        // which then acts for itself.
        if (active is IHtmlLabelElement label && (label.Control ?? label.QuerySelector("input, select, textarea, button")) is IHtmlElement labelled
            && target.Closest("a[href], button, input, select, textarea") == null)
        {
            // The label hears of the click first and can stop it. Otherwise the field gets a click
            // of its own below.
            if (!Tell(target, "click", at))
                return;
            target = active = labelled;
        }

        // A disabled element gets neither focus nor event.
        if (active != null && IsDisabled(active))
            return;
        // Comes before the click event, so a field that was edited reports its change first. The
        // focus stays moved even if a script refuses the click.
        Focus(active);
        // Scripts that handle the click must already see the new state of the box.
        bool wasChecked = Tick(active, out var unticked);
        if (!Tell(target, "click", at))
        {
            Untick(active, wasChecked, unticked);
            return;
        }

        Act(active, wasChecked);
        screen.MustLayOut();
    }

    /// <summary>Gives an element the focus; null only takes it away.</summary>
    public void Focus(IHtmlElement? element)
    {
        if (editor.Field == element && element != null)
            return;
        var left = editor.Field;
        left?.DoBlur();
        // Must be asked before the editor gets its new field, since that resets IsEdited.
        if (left != null && editor.IsEdited)
            Change(left);
        element?.DoFocus();
        editor.Field = element;
        screen.MustLayOut();
    }

    public bool FocusNext(IDocument? document, int direction)
    {
        var fields = document?.QuerySelectorAll("input:not([type=hidden]), textarea, select, button")
            .OfType<IHtmlElement>().Where(field => !IsDisabled(field)).ToList();
        if (fields is not { Count: > 0 })
            return false;
        int index = fields.FindIndex(field => field == document!.ActiveElement); // which need not take text
        // Goes round at both ends: with 3 fields, 1 after index 2 gives 6 % 3 = 0. If none has the
        // focus, the index is -1: forwards gives 0, the first, and backwards (-1 - 1 + 3 + 1) % 3
        // = 2, the last.
        Focus(fields[(index + direction + fields.Count + (index < 0 && direction < 0 ? 1 : 0)) % fields.Count]);
        return true;
    }

    public void Slide(IHtmlInputElement slider, SKPoint at)
    {
        if (PageElements.BoundsOf(screen.Root, slider) is not { } area || slider.IsDisabled)
            return;
        // The way of the knob starts and ends 8 units inside the field: at a width of 116, a point
        // 58 from the left gives 50 / 100 = 0.5. The lower bound of 1 keeps narrow sliders from
        // dividing by 0.
        string value = SliderRange.Of(slider).ValueAt((at.X - area.Left - 8) / Math.Max(1, area.Width - 16));
        if (value == slider.Value)
            return;
        slider.Value = value;
        // Only "input" while it slides; "change" follows from Act with the click.
        Say(slider, "input");
    }

    public void Choose(IHtmlSelectElement select, int index)
    {
        if (select.SelectedIndex == index)
            return;
        select.Options[index].IsSelected = true;
        Say(select, "input");
        Change(select);
    }

    void Act(IHtmlElement? element, bool wasChecked)
    {
        switch (element)
        {
            case IHtmlAnchorElement or IHtmlAreaElement:
                Open(element);
                break;
            // A radio button that was ticked already stays so, and then says nothing.
            case IHtmlInputElement { Type: "checkbox" or "radio" } box when box.IsChecked != wasChecked:
                Say(box, "input");
                Change(box);
                break;
            case IHtmlInputElement { Type: "range" } slider:
                Change(slider);
                break;
            case IHtmlInputElement { Type: "submit" or "image" } or IHtmlButtonElement { Type: "submit" }:
                FormOf(element)?.RequestSubmit(element);
                break;
            case IHtmlInputElement { Type: "reset" } or IHtmlButtonElement { Type: "reset" }:
                FormOf(element)?.Reset();
                break;
            case IHtmlOptionElement option when option.Closest("select") is IHtmlSelectElement list:
                // In a list for several choices a click turns the option over; in others it always
                // selects it.
                option.IsSelected = !list.IsMultiple || !option.IsSelected;
                Change(list);
                break;
            case IHtmlSelectElement select:
                openChoice(select);
                break;
            case { LocalName: "summary", ParentElement: IHtmlDetailsElement details }:
                details.IsOpen = !details.IsOpen;
                break;
        }
    }

    static IHtmlFormElement? FormOf(IHtmlElement button) => (button as IHtmlInputElement)?.Form ?? (button as IHtmlButtonElement)?.Form;

    void Open(IHtmlElement link)
    {
        // Only links with an href get here, since Click looks for just those.
        string address = link.GetAttribute("href")!.Trim();
        // An address that holds a script runs in this page; others are resolved against the link's
        // base and followed.
        if (Addresses.ScriptIn(address) is { } script)
            execute(script);
        else
            follow(DocumentRequest.Get(new Url(new Url(link.BaseUri), address), link, link.BaseUri));
    }

    /// <summary>Ticks a checkbox or radio button before its scripts hear of the click. If they refuse it, <see cref="Untick"/> changes it back.</summary>
    static bool Tick(IHtmlElement? element, out IHtmlInputElement? unticked)
    {
        unticked = null;
        if (element is not IHtmlInputElement { Type: "checkbox" or "radio" } box)
            return false;
        bool wasChecked = box.IsChecked;
        // Looked up before the box is ticked, while the old choice of the group still stands. A
        // group shares name and form, and the one found may be the box itself.
        if (box.Type == "radio")
            unticked = box.Owner!.QuerySelectorAll("input[type=radio]").OfType<IHtmlInputElement>()
                .FirstOrDefault(other => other.IsChecked && other.Name == box.Name && other.Form == box.Form);
        // A click can't take the tick from a radio button, but turns a checkbox over.
        box.IsChecked = box.Type == "radio" || !wasChecked;
        return wasChecked;
    }

    static void Untick(IHtmlElement? element, bool wasChecked, IHtmlInputElement? unticked)
    {
        if (element is IHtmlInputElement { Type: "checkbox" or "radio" } box)
            box.IsChecked = wasChecked;
        if (unticked != null)
            unticked.IsChecked = true;
    }

    void Say(IElement field, string what)
    {
        field.Dispatch(new Event(what, bubbles: true, cancelable: false));
        screen.MustLayOut();
    }

    void Change(IElement field) => Say(field, "change");

    /// <summary>
    /// A fieldset disables the fields inside it, though they lack the attribute themselves.
    /// </summary>
    static bool IsDisabled(IHtmlElement element) => element.HasAttribute("disabled") || element.Closest("fieldset[disabled]") != null;
}
