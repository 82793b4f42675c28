namespace Toolkit.Windows;

/// <summary>The manager of one channel of windows, whatever its ids are.</summary>
public interface IUIManager
{
    Type WindowEnumType { get; }
    void CloseAllWindows();
}
