namespace Orvo.Shop;

using Orvo.Apps;

/// <summary>The store's own question before it sells. It lies over the game's spinner, as another program would.</summary>
public sealed class StoreSheet : Dialog
{
    public Text productName = null!, price = null!;

    bool _isBought;

    /// <param name="answer">Takes the player's choice, once: whether to buy.</param>
    public static void Ask(string productName, string price, Action<bool> answer)
    {
        var sheet = World.Current.Templates.Copy("Prefab/Shop/StoreSheet").Get<StoreSheet>()!;
        sheet.productName.text = productName;
        sheet.price.text = price;
        sheet.OnClose += () => answer(sheet._isBought);
        sheet.Show();
    }

    [Callable]
    public void Buy()
    {
        _isBought = true;
        Dismiss();
    }

    /// <summary>Listens to the back key, which the shell ignores while the spinner turns.</summary>
    protected override void OnEnabled() => World.The<Input>().Back.Add(GoBack);

    protected override void OnDisabled() => World.The<Input>().Back.Remove(GoBack);
}
