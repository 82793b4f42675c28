/*
 * Adds two groups to the tools: looks for the menu, and buttons that play each tune and effect.
 * The looks go into the builder of the base class, the sounds into a second one, which this class
 * has to attach and take off by itself.
 */
using Engine.Drawing;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Shell.Audio;
using Game.Shell.DebugTools;
using Toolkit.Debugging;

namespace Game.Tools;

/// <summary>Every sound and tune by its name, and other floors for the menu.</summary>
internal sealed class Looks_DebugService(DebugMenuModifier menu) : DebugServiceBase
{
    private readonly DebugOptionsBuilder _sounds = new();

    protected override void OnInitialize()
    {
        OptionsBuilder.SetCathegory("Menu").SetOrder(150);
        var presets = new PresetMenuMods(
            new("As it is", new ModelLook()),
            new("Night", new ModelLook { Flash = Colour.FromRgb(Palette.Ink, 0.75f) }),
            new("Dawn", new ModelLook { Flash = Colour.FromRgb(Palette.Orange, 0.75f) })
        );
        // The listener is looked up when the button is pressed, not now, so the menu may subscribe
        // later; without a listener the press does nothing.
        foreach (string name in presets.PresetsNames)
            if (presets.TryGetMaterial(name, out ModelLook look))
                OptionsBuilder.AddButton(name, () => menu.OnMaterialChangeCall?.Invoke(look));

        _sounds.SetCathegory("Sounds").SetOrder(160).AddButton("Silence", () => SoundManager.Instance.StopAll());
        // Tunes and effects are played by their enum names, so a new member gets its button
        // without a change here.
        foreach (string tune in Enum.GetNames<Tune>())
            _sounds.AddButton($"Music {tune}", () => SoundManager.Instance.PlayMusic(tune));
        foreach (string effect in Enum.GetNames<Effect>())
            _sounds.AddButton(effect, () => SoundManager.Instance.PlaySound(effect));
        _sounds.Build().AttachOptions();
    }

    public override void Dispose()
    {
        // The base class doesn't know of this second builder. Without this line its buttons would
        // outlive the service.
        _sounds.DeattachOptions();
        base.Dispose();
    }
}
