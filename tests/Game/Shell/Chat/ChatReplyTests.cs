namespace Orvo.Game.Tests;

using Orvo.Chats;

/// <summary>What the server's answers about the chat mean.</summary>
public class ChatReplyTests
{
    const string Rest = "\"message\":\"m\",\"entry_date\":\"d\",\"name\":\"n\"";

    /// <param name="expected">The newest message; null when the server doesn't want to be asked again.</param>
    [Theory]
    [InlineData("""{"reloadflg":false,"nid":7}""", 7L)]
    [InlineData("""{"reloadflg":0,"nid":" +7 "}""", 7L)]
    [InlineData("""{"reloadflg":" False ","nid":"7"}""", 7L)]
    [InlineData("""{"reloadflg":null,"nid":null}""", 0L)]
    [InlineData("""{"reloadflg":false,"nid":"x"}""", 3L)]
    [InlineData("""{"reloadflg":false,"nid":-1}""", 3L)]
    [InlineData("""{"reloadflg":true,"nid":7}""", null)]
    [InlineData("""{"reloadflg":"no","nid":7}""", null)]
    [InlineData("""{"reloadflg":[],"nid":7}""", null)]
    public void LooksForNews(string reply, long? expected) => Assert.Equal((ulong?)expected, ChatReply.ReadCheck(Json.Read(reply), last: 3));

    [Theory]
    [InlineData("\"guild_chat_id\":5,\"self_flag\":true,\"chat_type\":1,\"state\":2", "5 mine Important FixedPhrase")]
    [InlineData("\"guild_chat_id\":\"18446744073709551615\",\"self_flag\":\"0\",\"chat_type\":0,\"state\":0", "18446744073709551615 other Normal Normal")]
    [InlineData("\"guild_chat_id\":2.5,\"self_flag\":1,\"chat_type\":\"5\",\"state\":null", "2 mine 5 Normal")]
    [InlineData("\"guild_chat_id\":5,\"self_flag\":true,\"chat_type\":1,\"state\":\"x\"", "5 mine Normal Normal")]
    [InlineData("\"guild_chat_id\":5,\"self_flag\":\"x\",\"chat_type\":1,\"state\":2", "5 other Normal Normal")]
    [InlineData("\"guild_chat_id\":\"x\",\"self_flag\":true,\"chat_type\":1,\"state\":2", "0 other Normal Normal")]
    [InlineData("\"guild_chat_id\":5,\"self_flag\":true,\"chat_type\":1", "")]
    public void MessagesAreRead(string values, string expected)
    {
        var chats = ChatReply.ReadMessages(Json.Read($$"""[1, {{{values}},{{Rest}}}]"""));
        Assert.Equal(expected,
            string.Join(", ", chats.Select(pair => $"{pair.Id} {(pair.Chat.IsMine ? "mine" : "other")} {pair.Chat.SubmitType} {pair.Chat.InputType}")));
    }
}
