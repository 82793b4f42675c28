using Engine.Sound;
using Game.Looks.Sounds;

namespace Game.Tests.Looks;

/// <summary>All sounds of the game, made once for whoever listens to them: it takes longer than the listening.</summary>
public sealed class PreparedSounds : ISoundOutput, IAsyncLifetime
{
    private readonly SoundMixer _mixer = new();
    private Action<Span<float>> _fill = null!;

    public PreparedSounds() => Sounds = new GameSounds(_mixer);

    public GameSounds Sounds { get; }

    public async ValueTask InitializeAsync()
    {
        _mixer.Start(this);
        await Sounds.Prepare();
    }

    public ValueTask DisposeAsync() => ValueTask.CompletedTask;

    public void Listen(Span<float> samples) => _fill(samples);

    void ISoundOutput.Start(Action<Span<float>> fill) => _fill = fill;
}

[CollectionDefinition(nameof(PreparedSounds))]
public sealed class SoundCollection : ICollectionFixture<PreparedSounds>;
