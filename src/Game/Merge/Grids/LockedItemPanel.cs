using Engine.Drawing;
using Engine.Scenes;

namespace Game.Merge.Grids;

/// <summary>Tells when a locked part opens, and whether there is a way round the waiting.</summary>
public sealed class LockedItemPanel : Component
{
    // Set by the layout.
    public SceneObject LockImage { get; set; } = null!;
    public SceneObject AdIconGO { get; set; } = null!;
    public WorldText LevelText { get; set; } = null!;

    public void SetInfo(int level, bool unique, bool adLocked)
    {
        LevelText.Text = unique ? $"Win {level} floors" : $"Win floor {level}";
        AdLocked(adLocked);
    }

    public void AdLocked(bool isOffered) => AdIconGO.ActiveSelf = isOffered;
}
