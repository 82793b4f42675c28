using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;

namespace Engine.Driving;

/// <summary>Carries input into a game's frames and its frames into pictures. A window, a playthrough and a test all play through this.</summary>
public sealed class GameRun
{
    private readonly InputState _input;
    private readonly Stage _stage;
    private readonly Visuals _visuals;
    private readonly PadHand _hand;

    public GameRun(GameLoop loop)
    {
        Loop = loop;
        _input = loop.TryGet<InputState>() ?? loop.Install(new InputState());
        _stage = Stage.Of(loop);
        _visuals = Visuals.Of(loop);
        _hand = loop.Install(new PadHand(_input, _stage));
    }

    public GameLoop Loop { get; }

    /// <summary>The player closed the game.</summary>
    public bool IsOver { get; private set; }

    public void Frame(IReadOnlyList<InputEvent> events, float realSeconds)
    {
        bool hadFocus = _input.HasFocus;
        _input.BeginFrame(_hand.Join(events, realSeconds));
        _visuals.ScreenSize = _input.Size;
        if (_input.HasFocus != hadFocus)
            Loop.ChangeFocus(_input.HasFocus);
        Loop.RunFrame(realSeconds);
        IsOver |= _input.CloseRequested;
    }

    /// <summary>Waits for what other threads still do, so that it arrives on the same frame in every run.</summary>
    public void Settle()
    {
        Loop.TryGet<ModelLibrary>()?.Finish();
        Loop.TryGet<DataFolder>()?.Queue.Finish();
    }

    /// <summary>Fills the picture with what the player sees now.</summary>
    public void Show(Picture picture)
    {
        (picture.Width, picture.Height) = ((int)_input.Size.X, (int)_input.Size.Y);
        _visuals.Compose(picture);
        _stage.Compose(picture);
    }
}
