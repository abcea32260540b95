namespace Orvo.Shell;

/// <summary>What the shell shows, and what can go wrong.</summary>
public partial class Controller
{
    public enum DeviceType
    {
        Phone,

        /// <summary>Has slim bars.</summary>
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
        /// <summary>None is open.</summary>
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
