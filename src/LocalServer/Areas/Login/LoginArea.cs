namespace Orvo.Server;

/// <summary>Signing up and in, and moving an account to another device.</summary>
sealed class LoginArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        AccountCalls.Add(routes);
        LoginPages.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Sign-in",
        [
            DemoLink.Force("Next sign-in: update", "api/login/authorize", "code=300"),
            DemoLink.Force("Next sign-in: page", "api/login/authorize", "code=302&jump_url=/help/error"),
            DemoLink.Force("Next sign-in: message", "api/login/authorize", "code=400&message=The gates are crowded."),
            DemoLink.Force("Next sign-in: maintenance", "api/login/authorize", "code=900"),
            DemoLink.Force("Next sign-in: nonsense", "api/login/authorize", "body=%7B%22code"),
        ]),
    ];
}
