namespace Toolkit.Windows;

/// <summary>What the parts of a window see of it.</summary>
public interface IUIWindow
{
    /// <summary>Hands values of this declared type to the handler, whether the window is open or not.</summary>
    void RegisterDataListener<T>(Action<T>? handler);
}
