/*
 * Runs the tools' functions from two sides: by a button in the tools window and by a key that the
 * user binds there. OnInitialize creates the functions, reads their kept keys and adds an option
 * for each; Tick then compares the keys pressed in a frame with the bound ones. Both ways end in
 * Execute, which holds back the disabled functions. The list _functions is shared by all of this,
 * and an entry's index is its identity.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Input;
using Engine.Scenes;
using Engine.Storage;
using Toolkit.Debugging;

namespace Game.Tools.HotKeys;

/// <summary>Lists the functions among the tools, and runs each by the key that it was given. Keys are kept over runs.</summary>
internal sealed class ShortCutsHandler(GameLoop loop, Container container) : DebugServiceBase, ITickable
{
    private readonly Preferences _preferences = loop.Get<Preferences>();
    private readonly List<(IHotkeyable Function, ShortcutData Shortcut)> _functions = [];

    public void Tick()
    {
        // While a value is typed in the tools window the keys belong to it; otherwise typing a 5
        // would also run whatever is bound to 5.
        if (loop.Get<DebugConsole>().IsTyping)
            return;
        foreach (InputEvent happened in loop.Get<InputState>().Events)
            if (happened.Kind == InputKind.KeyDown)
                Run(happened.Code);
    }

    protected override void OnInitialize()
    {
        OptionsBuilder.SetCathegory("Functions").SetOrder(200);
        // The order of these calls is the order of the options, and of the runs when functions
        // share a key.
        Add<KillEnemies>();
        Add<SkipBattle>();
        Add<SimulateBattle>();
        Add<LaunchBattle>();
        Add<GiveMeMoney>();
        Add<SpawnDummyEnemy>();
        Add<ReloadSkillsSettings>();
        Add<BattleBooster>();
        Add<GenerateRandomBodyItem>();
        Add<CasinoChestSimulate>();
        Add<UnlockAllPets>();
        Add<WinWithBodySkin>();
        Add<WinWithCustomPet>();
        Add<SimulateTokensFly>();
        Add<TutorialDisable>();
        Add<InterstitialShow>();
        Add<SaveCall>();
    }

    /// <summary>
    /// The number is stored, not the name: GiveMeMoney is kept under "Tools.Key.8". Renaming a
    /// member of the enum is harmless, but renumbering it loses or swaps bound keys.
    /// </summary>
    private static string NameOf(IHotkeyable function) => $"Tools.Key.{(int)function.FuncType}";

    private void Add<T>()
        where T : class, IHotkeyable
    {
        IHotkeyable function = container.Create<T>();
        // The index that the entry is about to get. The lambdas below hold it because Bind
        // replaces the entry, so entries must not be removed or reordered.
        int place = _functions.Count;
        // Anything but a single digit or letter, also a missing name, gives None, and the function
        // starts without a key.
        CustomKeyCode kept = ShortcutData.FindKey(_preferences.GetString(NameOf(function)));
        _functions.Add((function, new ShortcutData(kept, function.FuncType)));
        OptionsBuilder.Add(
            new DebugOption(
                function.FuncType.ToString(),
                Press: () => Execute(function),
                Read: () => _functions[place].Shortcut.Key,
                Write: key => Bind(place, key)
            )
            {
                TakesKey = true,
                About = function.isDisabled ? $"{function.Description} ( in development )" : function.Description,
            }
        );
    }

    private void Run(string key)
    {
        // Doesn't stop at the first match: two functions bound to one key both run.
        foreach ((IHotkeyable function, ShortcutData bound) in _functions)
            if (bound.Key == key)
                Execute(function);
    }

    private void Bind(int place, string key)
    {
        IHotkeyable function = _functions[place].Function;
        // Backspace arrives from the window as an empty name and becomes None, which frees the
        // key. So does a key with a longer name, such as "Space". A letter is kept in upper case.
        var shortcut = new ShortcutData(ShortcutData.FindKey(key), function.FuncType);
        _functions[place] = (function, shortcut);
        _preferences.SetString(NameOf(function), shortcut.Key);
        _preferences.FlushLater();
    }

    private static void Execute(IHotkeyable function)
    {
        if (function.isDisabled)
            Log.Info($"{function.FuncType} is disabled.");
        else
            Faults.CallEach(function.Execute);
    }
}
