namespace Orvo.Events;

/// <summary>The things that templates may ask for. Each kind reads its own fields only.</summary>
public partial class EventHandler
{
    public enum EventType
    {
        NoEvent = 0,
        Load = 1,
        LoadLevel = 2,
        LoadUrl = 5,

        /// <summary>A film of a kind that no longer exists. Nothing happens.</summary>
        LoadSwf = 7,
        SetMenu = 10,
        ToggleChatWindow = 11,
        SetChatWindow = 12,
        SetContentArea = 20,
        PlaySound = 100,
        PlaySoundWhenToggleIsOn = 101,
        OpenOtherGame = 200,
        OpenSettingDialog = 300,
    }

    public sealed class Invocation
    {
        public EventType EventType;
        public string Resource = "";
        public StringStringPairs[] LoadParams = [];
        public string LevelName = "";
        public StringStringPairs[] LevelParams = [];
        public bool ResetAllNetworkRequests, IsFade;

        /// <summary>The path on the game server, or the whole address when it is <see cref="Absolute"/>.</summary>
        public string Url = "";
        public bool Absolute;
        public StringStringPairs[] Post = [];
        public Controller.MenuType MenuType = Controller.MenuType.Deactive;
        public bool Visible, Spread, WithAnimation;
        public string SoundLabelName = "se_sys_menu_entr";
        public Toggle? Toggle;
    }

    public sealed class StringStringPairs(string key, string value)
    {
        public string Key = key, Value = value;

        public StringStringPairs() : this("", "")
        {
        }
    }
}
