/*
 * Fills a container with pooled part pictures. Construct must supply the icon source before Add
 * can show an open part, and Clear hands back to the pool what Add has gathered in _itemsList.
 */
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Orix.Pool;

namespace Game.Menu.Parts;

/// <summary>Parts side by side. Those that the player has yet to reach show a lock.</summary>
public sealed class UIPartsGrid : Component
{
    private readonly List<UIPartView> _itemsList = [];
    private PartItemToInfoDB _partItemToIconDB = null!;

    public UIPartView UiPartViewPrefab { get; set; } = null!;
    public SceneObject ContentTransform { get; set; } = null!;
    public Surface? LockIcon { get; set; }

    public void Construct(PartItemToInfoDB partItemToIconDB) => _partItemToIconDB = partItemToIconDB;

    public void Add(PartType type, int level, bool isOpen, bool playAnim)
    {
        if (ItemsPool.GetItem(UiPartViewPrefab, ContentTransform, instantiateInWorldSpace: false) is not { } view)
            return;
        view.IcoImage.Surface = isOpen ? _partItemToIconDB.GetIcon(type, level) : LockIcon;
        // The prefab's scale is set on each view, so whatever scale it had when the pool gave it
        // out doesn't matter.
        view.Transform.LocalScale = UiPartViewPrefab.Transform.LocalScale;
        _itemsList.Add(view);
        if (playAnim)
            view.ShowAnim?.Play();
    }

    public void Clear()
    {
        foreach (UIPartView view in _itemsList)
            view.ReturnToPool();
        _itemsList.Clear();
    }

    /// <summary>
    /// Only forgets the views; unlike Clear it returns none to the pool.
    /// </summary>
    protected override void WhenDestroyed() => _itemsList.Clear();
}
