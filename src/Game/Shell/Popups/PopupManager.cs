using Toolkit.Windows;

namespace Game.Shell.Popups;

/// <summary>
/// Every popup of the game, from the first menu to the last battle. No camera shows them: they must lie over all windows,
/// those with models in them too, or they would take the clicks without being seen.
/// </summary>
public sealed class PopupManager : UIManagerInjectBase<PopupsType>;
