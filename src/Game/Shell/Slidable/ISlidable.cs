namespace Orvo.Controllers.Slidable;

/// <summary>A panel that slides in and out.</summary>
public interface ISlidable
{
    void Open();

    void OpenImmediately();

    void Close();

    void CloseImmediately();
}
