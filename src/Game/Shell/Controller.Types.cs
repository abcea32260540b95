namespace Orvo.Shell;

/// <summary>The kinds of what the shell shows, and of what can go wrong.</summary>
public partial class Controller
{
    public enum DeviceType
    {
        Phone,

        /// <summary>A large or wide screen, which has slim bars.</summary>
        Tablet,
    }

    public enum ContentType
    {
        /// <summary>A scene or an object made from a template.</summary>
        Normal,

        /// <summary>A scripted presentation.</summary>
        Tween,

        /// <summary>A page of the server.</summary>
        Web,
    }

    public enum HeaderAndFooterType
    {
        Header,
        Footer,
    }

    public enum MenuType
    {
        /// <summary>No menu is open.</summary>
        Deactive = -1,
        Global = 0,
        Ally = 1,
        Card = 4,
        Explore = 5,
    }

    public enum ErrorType
    {
        Unknown,
        NetworkCommunication,
        NetworkTimeOut,
        IOFileNotFound,
    }
}
