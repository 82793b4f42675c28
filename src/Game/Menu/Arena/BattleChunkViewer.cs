using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Menu.Arena;

/// <summary>How far the hero has come through a stretch of battles. New progress is shown as it is made.</summary>
public sealed class BattleChunkViewer : Component, IWindowOpeningHandler
{
    private const float Seconds = 1;

    private int _shown = -1;
    private Tween _run;

    public Label Info_tField { get; set; } = null!;
    public Slider ProgessBar { get; set; } = null!;

    /// <summary>There while the stretch wins a hero.</summary>
    public SceneObject Hero_icon { get; set; } = null!;

    public static float FillPrgAmount(HeroBattleWaveAmountData data, int battles) =>
        (float)battles / (data.maxAmount - data.fromAmount + 1);

    // Whatever listened before the menu's scene came has been forgotten with the scene before it.
    public void OnOpening() => Listen();

    public void UpdateData(HeroBattleWaveAmountData data)
    {
        Object.ActiveSelf = !data.HideChunkBar && data.maxAmount >= data.fromAmount && data.maxAmount > 0;
        if (!Object.ActiveSelf)
            return;
        Hero_icon.ActiveSelf = !data.HideHeroUnlocker;
        int done = data.nextNrToBattle - data.fromAmount;
        // One run may finish many battles at once: the bar starts where the player saw it last.
        int from = data.battleProgression ? Math.Max(done - 1, 0) : done;
        if (_shown >= 0 && _shown < done)
            from = _shown;
        _shown = done;
        _run.Kill();
        Show(data, from);
        if (from < done)
            _run = Tween
                .Value(FillPrgAmount(data, from), FillPrgAmount(data, done), Seconds, ProgessBar.SetSilently)
                .With(Ease.Linear)
                .For(this)
                .WhenDone(() => Show(data, done));
    }

    // A hidden bar goes on listening: only news can bring it back.
    protected override void WhenEnabled() => Listen();

    protected override void WhenDestroyed() => EventAggregator.RemoveListener<HeroBattleWaveAmountData>(this);

    private void Listen() => EventAggregator.AddListener<HeroBattleWaveAmountData>(this, UpdateData);

    private void Show(HeroBattleWaveAmountData data, int battles)
    {
        ProgessBar.SetSilently(FillPrgAmount(data, battles));
        Info_tField.AppendFormat("{0}/{1}", data.fromAmount - 1 + battles, data.maxAmount).End();
    }
}
