namespace Orvo.WarshipCombat;

/// <summary>The player's role in the guild, and the roles that favour the command from whose dialog it was opened.</summary>
public sealed class DialogRoleSettings : DialogBaseSettings
{
    public RoleImage ImageMyRoleImage = null!;
    public Text TextMyRoleName = null!, TextTargetRoleTitle = null!;
    public SceneObject GameObjectLoopParent = null!;
    public Template GameObjectLoopChild = null!;
    public Button RoleListButtonInfo = null!;

    internal void applyDialogRole(OwnRole? role)
    {
        TextMyRoleName.Set(role?.Name ?? Words.getLang("LEGION_ROLE_STATUS_TXT_NO_ROLE"));
        ImageMyRoleImage.Object.IsActive = role != null;
        ImageMyRoleImage.Show(role?.Picture);
    }

    /// <summary>Opens the dialog with the roles that favour a command.</summary>
    internal void setRoleDialogInfo(RoleAffinity affinity)
    {
        TextTargetRoleTitle.Set(Words.getLang(affinity.Title));
        GameObjectLoopParent.DestroyChildren();
        foreach (var role in affinity.Roles)
        {
            var row = GameObjectLoopChild.Copy(GameObjectLoopParent).Get<RoleRow>()!;
            row.ImageTargetRoleImage.Show(role.Picture);
            row.TextTargetRoleName.Set(Words.getLang(role.Name));
            row.TextTargetRoleDescription.Set(Words.getLang(role.Description));
        }
        Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RoleListButtonInfo.onClick.Add(static () => WarshipCombat.LeaveTo("guild/executive/role_list"));
    }
}
