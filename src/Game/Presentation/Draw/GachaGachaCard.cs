/*
 * Sets picture, halo and badges anew from the page's variables for each card number given.
 */
namespace Orvo.Gacha.Gacha;

using Orvo.Presentation;
using Orvo.Tween;

/// <summary>The face of the drawn card, with its halo and badges.</summary>
public sealed class GachaGachaCard : TweenObject, IGachaGachaStateListener
{
    const int HaloRarity = 4, EvolutionRarity = 3;

    public SurfaceRenderer body = null!;
    public SceneObject gameObjectHalo = null!, gameObjectNew = null!, gameObjectEventPower = null!, gameObjectEvolutionGacha = null!;

    public void OnNext(int index)
    {
        int rarity = manager.RarityOf(index);
        // Cards count from 1 but picture indexes from 0: card 1 takes index 0.
        string linkage = LinkedPictures.Linkage("card_img_id", index - 1);
        manager.ShowPicture<AnimationCardPlayerMeshRenderer>(linkage, body);
        if (!manager.HasPicture(linkage))
            body.texture = World.The<Pictures>()["editor/no-picture"];
        gameObjectHalo.IsActive = rarity >= HaloRarity;
        // Rarity 3 can show this without the halo.
        gameObjectEvolutionGacha.IsActive = rarity >= EvolutionRarity && manager.GetBool("evolution_num");
        gameObjectNew.IsActive = manager.IsNew(index);
        gameObjectEventPower.IsActive = manager.IsBoosted(index);
    }
}
