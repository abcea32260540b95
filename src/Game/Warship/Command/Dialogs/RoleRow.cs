namespace Orvo.WarshipCombat;

/// <summary>A row of the dialog of roles: one that favours the chosen command.</summary>
public sealed class RoleRow : Component
{
    public RoleImage ImageTargetRoleImage = null!;
    public Text TextTargetRoleName = null!, TextTargetRoleDescription = null!;
}
