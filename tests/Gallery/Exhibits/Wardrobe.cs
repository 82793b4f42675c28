/*
 * Lets a visitor dress a hero by clicking. The constructor builds the controls, and each of their
 * actions changes one number, _hero, _level or an entry of _chosen, and then calls Show. Show
 * derives the texts, the pictures and the figure's dress from these numbers, so nothing else has
 * to be kept in step. The act buttons stand apart: they go straight to the figure and change no
 * field.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Shell;

namespace Gallery.Exhibits;

/// <summary>Buttons change the hero, what it wears at each place, the level and what it does.</summary>
internal sealed class Wardrobe
{
    private const int Levels = 10;

    private readonly Room _room;
    private readonly DressedFigure _figure;
    private readonly IReadOnlyList<HeroContent> _heroes;
    /// <summary>
    /// The parts that fit each of the four places, by place and then in the order of the enum's
    /// values.
    /// </summary>
    private readonly PartType[][] _choices = new PartType[4][];
    /// <summary>
    /// 0 is nothing and n is entry n - 1 of _choices. Starting at 1 means that each place needs at
    /// least one part, or the first Show fails.
    /// </summary>
    private readonly int[] _chosen = [1, 1, 1, 1];
    private readonly Button[] _slots = new Button[4];
    private readonly Image[] _pictures = new Image[4];
    private readonly Label[] _names = new Label[4];
    private readonly Label _title;
    private readonly Label _levelText;
    private int _hero;
    /// <summary>
    /// Counts from 0, as the catalogue does; the text adds 1, so this starts as Level 4.
    /// </summary>
    private int _level = 3;

    public Wardrobe(Room room)
    {
        _room = room;
        Models.ServeTo(room.Loop);
        room.AddFloor();
        room.Look(new(0, 2.6f, 9), new(0, 0.35f, 0), 32);
        _heroes = HeroContent.ReadAll(GameContent.Of(room.Loop));
        _figure = new DressedFigure(room);
        ItemComplectsDataAsset styles = StylesContent.Of(room.Loop);
        // A part whose slot index is outside 0 to 3 ends up in no list and cannot be chosen.
        for (int i = 0; i < _choices.Length; i++)
            _choices[i] = [.. Enum.GetValues<PartType>().Where(part => styles.GetSlotPosIndex(part) == i)];

        SceneObject canvas = room.Scene.AddCanvas("Wardrobe");
        _title = AddStepper(canvas, 860, step => _hero = Wrap(_hero + step, _heroes.Count));
        _levelText = AddStepper(canvas, -320, step => _level = Wrap(_level + step, Levels));
        for (int i = 0; i < _slots.Length; i++)
            AddSlot(canvas, i);
        string[] acts = ["idle", "run", "attack", "death"];
        for (int i = 0; i < acts.Length; i++)
        {
            // Each round has its own variable for the action to capture. Reading acts[i] inside
            // the action would happen at the click, when i is already 4.
            string act = acts[i];
            Button button = canvas.AddTextButton(act, Style.Action, Style.Number, 240, 120, () => _figure.Play(act));
            button.Object.Require<Rect>().At(i * 256 - 384, -860);
        }
        // Comes last, since it writes to the labels, slots and pictures made above.
        Show();
    }

    private Label AddStepper(SceneObject canvas, float y, Action<int> change)
    {
        SceneObject bar = canvas.AddPanel("Stepper", Style.Pill, 760, 110).At(0, y).Object;
        foreach (int side in new[] { -1, 1 })
        {
            Button arrow = bar.AddTextButton(side < 0 ? "<" : ">", Style.Tool, Style.Caption, 130, 110, () => Change(side));
            arrow.Object.Require<Rect>().At(side * 400, 0);
        }
        return bar.AddLabel("", Style.Caption);

        // The value is changed first, because Show reads it from the field.
        void Change(int step)
        {
            change(step);
            Show();
        }
    }

    private void AddSlot(SceneObject canvas, int place)
    {
        Button slot = canvas.AddButton("Slot", Style.MonsterCard, 244, 330, () => Next(place));
        slot.Object.Require<Rect>().At(place * 256 - 384, -590);
        _pictures[place] = slot.Object.AddImage(Icons.Lock, 210);
        _pictures[place].Object.Require<Rect>().At(0, 30);
        _names[place] = slot.Object.AddLabel("", Style.Small, 220, 60);
        _names[place].Object.Require<Rect>().At(0, -115);
        _slots[place] = slot;
    }

    /// <summary>The first choice is to wear nothing there.</summary>
    private void Next(int place)
    {
        // One more than the number of parts, for the empty choice: with 3 parts the clicks go 1,
        // 2, 3, 0.
        _chosen[place] = Wrap(_chosen[place] + 1, _choices[place].Length + 1);
        Show();
    }

    private void Show()
    {
        HeroContent hero = _heroes[_hero];
        PartItemToInfoDB infos = PartInfosContent.Of(_room.Loop);
        _title.Text = hero.Name;
        _levelText.Text = $"Level {_level + 1}";
        var worn = new List<BodyItemData>();
        for (int i = 0; i < _slots.Length; i++)
        {
            bool isEmpty = _chosen[i] == 0;
            _pictures[i].Object.ActiveSelf = !isEmpty;
            _names[i].Text = "Nothing";
            // An empty place adds nothing to worn, so the figure is dressed without it.
            if (isEmpty)
                continue;
            PartType part = _choices[i][_chosen[i] - 1];
            worn.Add(new BodyItemData { type = part, level = _level });
            _pictures[i].Surface = infos.GetIcon(part, _level);
            _names[i].Text = infos.GetInfo(part).itemName!;
            _slots[i].Object.Require<Panel>().Look = StyleCards.Of(part.ToComplectType());
        }
        _figure.Dress(hero, worn);
    }

    /// <summary>
    /// C# keeps the sign in a remainder, so a step back from 0 needs the added count: -1 of 10
    /// gives -1, then 9. A count of 0 would throw.
    /// </summary>
    private static int Wrap(int value, int count) => (value % count + count) % count;
}
