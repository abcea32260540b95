/*
 * Loads a small built-in page, sends it one press and release and advances it by a sixtieth of a
 * second, so that the code behind these steps has run once; the browser is disposed at the end.
 */
namespace Orvo.Pages;

/// <summary>Shows a small page to nobody, so that the first real one does not wait for the compiler.</summary>
static class PageWarmUp
{
    /// <summary>
    /// Code is compiled when it first runs, so the markup touches many features at once.
    /// </summary>
    const string Page = """
        <!DOCTYPE html><style>.a { display: flex; gap: 4px } .a:first-child > b { color: #123 }
        p { border: 1px solid red; border-radius: 4px; background: linear-gradient(red, blue) }</style>
        <div class="a"><b>Text</b><i>文字</i></div><p>A <a href="#">link</a></p><ul><li>1</li></ul><table><tr><td>1<td>2</table>
        <form><input name="a"><select><option>1</select><button>OK</button></form>
        <script>var list = document.querySelectorAll('b'); list[0].textContent = 'x'; list[0].style.color = 'red';
        document.body.addEventListener('click', function () {}); setTimeout(function () {}, 0)</script>
        """;

    public static void Run()
    {
        using var browser = OnePage.Show(Page, 320, 320);
        browser.Input.Press(10, 10);
        browser.Input.Release(10, 10);
        browser.Update(1 / 60f);
    }
}
