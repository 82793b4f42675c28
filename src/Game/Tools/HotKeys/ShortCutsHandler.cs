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
    private readonly List<(IHotkeyable Function, string Key)> _functions = [];

    public void Tick()
    {
        foreach (InputEvent happened in loop.Get<InputState>().Events)
            if (happened.Kind == InputKind.KeyDown)
                Run(happened.Code);
    }

    protected override void OnInitialize()
    {
        OptionsBuilder.SetCathegory("Functions").SetOrder(200);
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
        Add<SimulateTokensFly>();
        Add<TutorialDisable>();
        Add<InterstitialShow>();
    }

    private static string NameOf(IHotkeyable function) => $"Tools.Key.{(int)function.FuncType}";

    private void Add<T>()
        where T : class, IHotkeyable
    {
        IHotkeyable function = container.Create<T>();
        int place = _functions.Count;
        _functions.Add((function, _preferences.GetString(NameOf(function))));
        OptionsBuilder.Add(
            new DebugOption(
                function.FuncType.ToString(),
                Press: () => Execute(function),
                Read: () => _functions[place].Key,
                Write: key => Bind(place, key)
            )
            {
                TakesKey = true,
                About = function.Description,
            }
        );
    }

    private void Run(string key)
    {
        foreach ((IHotkeyable function, string bound) in _functions)
            if (bound == key)
                Execute(function);
    }

    private void Bind(int place, string key)
    {
        IHotkeyable function = _functions[place].Function;
        _functions[place] = (function, key);
        _preferences.SetString(NameOf(function), key);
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
