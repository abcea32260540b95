namespace Orvo.Server;

using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

/// <summary>Takes each request to its handler and sends the answer, or what was forced in its place.</summary>
sealed class Dispatcher(GameWorld world) : IHttpApplication<HttpContext>
{
    static readonly Route Unknown = new(ErrorPages.Missing, Caller.Anybody, Area: "");

    int _working;

    /// <summary>Whether no answer is being made, so that no file is in use.</summary>
    public bool IsIdle => Volatile.Read(ref _working) == 0;

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        string path = context.Request.Path.Value!.TrimStart('/');
        if (!Locality.IsOwn(context.Request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            world.Requests($"{context.Request.Method} {path} {context.Response.StatusCode}");
            return;
        }

        Interlocked.Increment(ref _working);
        try
        {
            var request = context.Request;
            var route = world.Routes.Find(request.Method, path) ?? Unknown;
            var call = new Call(world, request, request.HasFormContentType ? await request.ReadFormAsync() : null, route.Area);
            var forced = world.Forced.Take(PlayerOf(route, call), path);
            using var over = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, world.Stopping.Token);
            if (forced is { Silent: true })
                await Task.Delay(TimeSpan.FromDays(1), world.Clock, over.Token); // longer than any client waits
            if (forced is { Delay.Ticks: > 0 })
                await Task.Delay(forced.Delay, world.Clock, over.Token);
            var reply = (forced == null ? null : Instead(forced, path)) ?? Answer(route, call);
            if (forced?.Change is { } change)
                reply = reply with { Body = change(reply.Body) };
            if (forced is { Status: > 0 })
                reply = reply with { Status = forced.Status };
            world.Requests($"{request.Method} {path} {reply.Status}");
            await Send(context, reply, forced is { Broken: true });
        }
        catch (Exception e) when (e is OperationCanceledException or IOException)
        {
            context.Abort();
        }
        catch (Exception e) when (e is InvalidDataException or NotSupportedException)
        {
            context.Response.StatusCode = 400; // a form that is none, or in an encoding that nobody reads
        }
        finally
        {
            Interlocked.Decrement(ref _working);
        }
    }

    /// <summary>Whose request this is: known by the token at sign-in, else by the session.</summary>
    string? PlayerOf(Route route, Call call)
    {
        try
        {
            return route.Caller == Caller.Nobody ? null
                : route != Unknown && call.Path == AccountCalls.SignIn ? world.Accounts.ByToken(call["token"])?.Id
                : world.Accounts.BySession(call.Session)?.Id;
        }
        catch (LoadException)
        {
            return null; // the answer will say so
        }
    }

    /// <summary>Lets the handler answer. What it does to accounts is stored before anybody is answered, or it has not happened.</summary>
    Reply Answer(Route route, Call call)
    {
        try
        {
            if (route.Caller == Caller.Nobody)
                return route.Handler(call);
            return world.Accounts.Transact(() => Admit(route, call), finish: () => call.AfterSaving?.Invoke());
        }
        catch (Exception e)
        {
            // One faulty call must not take the player's server down. The query may hold secrets: only the path is named.
            world.Log($"{call.Path} failed: {(e is SaveException or LoadException ? e.Message : e)}");
            if (call.IsSignedIn && world.Accounts.BySession(call.Session) is { } restored)
                call.Account = restored;
            return e switch
            {
                SaveException => ErrorPages.Failure(call, route.Caller, call.Say("Your game could not be saved, so this was undone. Is the disk full?")),
                LoadException file => ErrorPages.Failure(call, route.Caller, file.Tell(call.Say)),
                _ => ErrorPages.Error(call) with { Status = 500 },
            };
        }
    }

    /// <summary>Finds out who is calling, and lets him to the handler if the route is for him.</summary>
    Reply Admit(Route route, Call call)
    {
        if (world.Accounts.BySession(call.Session) is { } account)
        {
            call.Account = account;

            // If the clock was set back, points come again from now on, not only once it has caught up.
            if (account.Energy.At > call.Now)
                call.Energy.Change(0);
            if (account.Battle.At > call.Now)
                call.BattlePoints.Change(0);
        }
        else if (route.Caller != Caller.Anybody)
            return route.Stranger?.Invoke(call) ?? ErrorPages.NoSession(call, route.Caller);
        var answer = call.IsSignedIn ? call.Account.Forms.Answer(call, route.Handler) : route.Handler(call);
        return answer with { Session = route.Caller == Caller.Reader ? call.Session : null };
    }

    /// <summary>The answer that is sent in place of the true one; null if that is only held back or disturbed.</summary>
    static Reply? Instead(ForcedReply forced, string path)
    {
        if (forced.Body != null)
            return Reply.Guess(forced.Body, path);
        if (forced.Code == 0)
            return null;
        var json = new JsonObject { ["code"] = forced.Code, ["message"] = forced.Message };
        if (forced.JumpUrl != "")
            json["jump_url"] = forced.JumpUrl;
        return Reply.Json(json);
    }

    static async Task Send(HttpContext context, Reply reply, bool broken)
    {
        var response = context.Response;
        response.StatusCode = reply.Status;
        response.ContentType = reply.ContentType;
        response.ContentLength = reply.Body.Length;
        if (reply.Location != null)
            response.Headers.Location = reply.Location;
        if (reply.Session != null)
            response.Cookies.Append(Call.SessionKey, reply.Session, new CookieOptions { HttpOnly = true, SameSite = SameSiteMode.Strict });
        if (broken)
        {
            await response.Body.WriteAsync(reply.Body.AsMemory(0, reply.Body.Length / 2));
            await response.Body.FlushAsync();
            context.Abort();
        }
        else if (context.Request.Method != "HEAD" && reply.Body.Length > 0)
            await response.Body.WriteAsync(reply.Body);
    }
}
