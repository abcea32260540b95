namespace Orvo.Gallery;

using Orvo.Battle;

/// <summary>The panels that lie over a battle before and while it is fought.</summary>
static class BattlePanelStates
{
    [State("Battle/Rivals speak")]
    static IEnumerator<Wait> Rivals(Stage stage) => Show(stage, "fight", BattleDefine.IMAGE_CUTIN, 5);

    [State("Battle/Partners speak")]
    static IEnumerator<Wait> Partners(Stage stage) => Show(stage, "partner", BattleDefine.IMAGE_CUTIN, 4.2f);

    [State("Battle/Skill panel")]
    static IEnumerator<Wait> SkillPanel(Stage stage) => Show(stage, "fight", BattleDefine.IMAGE_PANEL, 1.1f, "/Card");

    [State("Battle/Support ability")]
    static IEnumerator<Wait> SupportAbility(Stage stage) => Show(stage, "fight", BattleDefine.IMAGE_PANEL, 4);

    [State("Battle/Support card")]
    static IEnumerator<Wait> SupportCard(Stage stage) => Show(stage, "fight", BattleDefine.SUPPORT_CARD_OBJ_PATH, 1);

    /// <param name="part">The path of the panel that is waited for.</param>
    /// <param name="later">Seconds for which it is then left alone.</param>
    /// <param name="detail">The path of a part of the panel, which must be there too.</param>
    static IEnumerator<Wait> Show(Stage stage, string battle, string part, float later, string detail = "")
    {
        var manager = BattleStates.Begin(stage, battle);
        yield return Wait.Step;
        while (stage.World.Find(part + detail) is not { IsOn: true })
            yield return Wait.Step;
        yield return Wait.Seconds(later);
        SampleDuel.Freeze(manager);

        // Whoever has shown it takes it away when he is stopped.
        var panel = stage.World.Find(part)!;
        panel.IsActive = true;
        panel.Get<Animator>()?.Play("Idle");
    }
}
