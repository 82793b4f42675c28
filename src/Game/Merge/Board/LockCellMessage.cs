namespace Game.Merge.Board;

/// <summary>Tells who drops a part on a closed cell why it goes home.</summary>
public sealed class LockCellMessage : FloatingMessage
{
    public void Show() => TryRise();
}
