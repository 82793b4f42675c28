using System.Globalization;
using Engine.Composition;
using Game.Hero.Catalogue;
using Game.Kinds;

namespace Game.Tests.Modes;

/// <summary>A bot's life from a new record on: it buys, merges, wears, plays the next floor, and goes out in between.</summary>
/// <param name="between">What it does between floors: <see cref="Modes"/> but the first.</param>
internal sealed class Career(int seed, Skill skill, string[] between)
{
    /// <summary>Of the ways to earn.</summary>
    public static readonly string[] Modes = ["floors", "arena", "duels", "taps"];

    private const float SecondsOfTaps = 60;

    /// <summary>It takes as long as six floors.</summary>
    private const int EveningsAnArena = 4;

    /// <summary>Who loses more often in a row gives up.</summary>
    private const int MostTries = 15;

    private readonly List<string> _lines = [];

    /// <param name="Strength">The mean of damage and health in the sense of products: so twice the strength fells twice as fast or lasts twice as long.</param>
    public readonly record struct Evening(int Floor, int Try, FloorFight Fight, double Strength);

    public List<Evening> Evenings { get; } = [];

    /// <summary>By floor: what each way to spend time brought.</summary>
    public List<(int Floor, string Mode, Outings.Pay Pay)> Pays { get; } = [];

    /// <summary>By floor, when it was first entered.</summary>
    public SortedDictionary<int, (PartType, int)[]> Worn { get; } = [];

    /// <summary>The same gear in the hands of the blind one, by floor.</summary>
    public List<(int Floor, FloorFight Fight)> InBlindHands { get; } = [];

    public Skill Skill => skill;
    public bool GoesOut => between.Length > 0;

    public void Play(int until)
    {
        using var game = new FloorsGame(seed);
        var outings = new Outings(game, skill);
        int tries = 0;
        for (int evening = 0; game.HeroData.floorsCompleted < until && tries < MostTries; evening++)
        {
            if (between.Contains("taps"))
                outings.ImproveTaps();
            int bought = new Shopper(game).Spend();
            int floor = game.HeroData.floorsCompleted + 1;
            (PartType, int)[] worn = [.. game.HeroData.EquipedItems.Select(part => (part.type, part.level))];
            Worn.TryAdd(floor, worn);
            (int damage, int health) = Weigh(game, worn);
            double before = Coins(game);
            game.EnterNext();
            FloorFight fight = FloorFight.Watch(game, skill, floor);
            game.GoToMenu();
            double earned = Coins(game) - before;
            Pays.Add((floor, "floors", outings.PayFor(earned, fight.Seconds)));
            Evenings.Add(new Evening(floor, ++tries, fight, Math.Sqrt((double)damage * health)));
            GoOut(evening, floor, outings);
            string levels = string.Join(' ', worn.Select(part => part.Item2 + 1));
            _lines.Add(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{floor, 5}  {tries, 2}  {fight}  {bought, 2}  {levels, -8} {damage, 8} {health, 7}  {earned, 9:0} {Coins(game) - before - earned, 9:0}"
                )
            );
            if (fight.IsWon)
                tries = 0;
        }
    }

    /// <summary>Each floor once more.</summary>
    public void LendToTheBlind(int until)
    {
        foreach ((int floor, (PartType, int)[] worn) in Worn.Where(one => one.Key <= until))
            InBlindHands.Add((floor, FloorFight.Repeat(floor, worn, Skill.Blind, seed * 100 + floor)));
    }

    /// <summary>Evening by evening, for who wants to know more than the sums.</summary>
    public override string ToString() =>
        $"""

            {skill}, seed {seed}, {(GoesOut ? string.Join(", ", between) : "floors alone")}
            floor try  end  seconds  in sight: most, mean  taken  bought  worn  damage  health  coins: here, elsewhere
            {string.Join('\n', _lines)}
            """;

    private void GoOut(int evening, int floor, Outings outings)
    {
        Note("taps", () => outings.Tap(SecondsOfTaps));
        // Not always just when a new style opens.
        if ((evening + seed) % EveningsAnArena == 0)
            Note("arena", outings.Arena);
        else
            Note("duels", outings.Duel);

        void Note(string mode, Func<Outings.Pay?> go)
        {
            if (between.Contains(mode) && go() is { } pay)
                Pays.Add((floor, mode, pay));
        }
    }

    private static double Coins(FloorsGame game) => game.BalanceOf(CurrencyType.GameSoft);

    private static (int Damage, int Health) Weigh(FloorsGame game, (PartType, int)[] worn)
    {
        var parts = game.Loop.Get<Container>().Resolve<IBodyPartsDB>();
        (int damage, int health) = (0, 0);
        foreach ((PartType part, int level) in worn)
            if (parts.TryGetItem(part, level, out ItemData item))
                (damage, health) = (damage + item.AdditionalDamageValue, health + item.AdditionalHealthValue);
        return (damage, health);
    }
}
