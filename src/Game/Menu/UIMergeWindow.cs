using Game.Menu.Footer;

namespace Game.Menu;

/// <summary>The merge tab: it frames the board, which stands in the world behind it.</summary>
public sealed class UIMergeWindow : ATabableContent;
