using System.Numerics;
using Engine.Composition;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Menu.Torso;

/// <summary>All skins in rows of three. It outlives the menu, whose services are sent to it anew each time.</summary>
public sealed class TorsoMenuSelector : UIWindowBase
{
    private const int Columns = 3;

    private readonly Dictionary<BodySkinType, TorsoSelectorButton> _selectButtons = [];
    private Container? _container;

    public Template OriginSelector { get; set; } = null!;
    public ScrollView List { get; set; } = null!;
    public GridLayout LayoutGroup { get; set; } = null!;
    public Button CloseButton { get; set; } = null!;

    /// <summary>All that lies around the skins looks as if it could be pressed.</summary>
    public Button Beside { get; set; } = null!;

    /// <summary>The last that came: those before it are gone with their menu.</summary>
    public TorsoButtonData? ServicesData { get; private set; }

    public void Construct(Container? container) => _container = container;

    public override void OnCreated()
    {
        RegisterDataListener<TorsoButtonData>(data => ServicesData = data);
        CloseButton.Clicked.Add(CloseWindow);
        Beside.Clicked.Add(CloseWindow);
    }

    public override void OnOpening()
    {
        if (ServicesData is not { } services)
            return;
        if (_selectButtons.Count == 0)
            CreateButtons(services);
        // Without a skin each hero looks different.
        if (
            _selectButtons.TryGetValue(BodySkinType.None, out TorsoSelectorButton? plain)
            && Loop.TryGet<Container>()?.TryResolve<HeroesService>()?.GetOwnBodySprite() is { } own
        )
            plain.SetPicture(own);
        if (_selectButtons.TryGetValue(services.currentSkin(), out TorsoSelectorButton? worn))
        {
            ShowWorn(worn);
            ScrollTo(_selectButtons.Values.ToList().IndexOf(worn));
        }
    }

    /// <summary>However it was closed, the merge screen comes back. A menu that has just ended has none.</summary>
    public override void OnClosed()
    {
        if (UIEvents.IsWindowOpen(MainMenu.DefaultOverlay))
            ServicesData?.onClose();
    }

    public void ShowWorn(TorsoSelectorButton worn)
    {
        foreach (TorsoSelectorButton button in _selectButtons.Values)
            if (button != worn)
                button.UpdateView(showReward: false);
        worn.Announce(SelectorStateType.Equiped);
    }

    private void CreateButtons(TorsoButtonData services)
    {
        foreach (TorsoData skin in services.data.Data)
        {
            SceneObject made = _container is null
                ? OriginSelector.AddTo(List.Content!.Object)
                : _container.Create(OriginSelector, List.Content!.Object);
            made.Name = skin.name;
            TorsoSelectorButton button = made.Require<TorsoSelectorButton>();
            button.SetData(skin, this);
            _selectButtons[skin.skinType] = button;
        }
    }

    /// <summary>Brings the row of a card to the top, as far as there are rows below.</summary>
    private void ScrollTo(int card)
    {
        float step = LayoutGroup.CellSize.Y + LayoutGroup.Spacing.Y;
        int rows = (_selectButtons.Count + Columns - 1) / Columns;
        float beyond = rows * step - LayoutGroup.Spacing.Y + LayoutGroup.Padding.Y - List.Object.Require<Rect>().Size.Y;
        List.Place = new Vector2(0, beyond > 0 ? Math.Clamp(card / Columns * step / beyond, 0, 1) : 0);
    }
}
