using Engine.Scenes;
using Orix.Utils;

namespace Game.Shell.Mediation;

/// <summary>
/// A small record in a file of its own. It is written when asked, and when the player leaves; a disk that refuses it once
/// is left alone for the rest of the run.
/// </summary>
internal sealed class KeptCounter<T>
    where T : struct, IEquatable<T>
{
    private const string Extension = ".s";

    private readonly string _file;
    private readonly SceneObject _watch;
    private T _value;
    private T _saved;
    private bool _isRefused;

    public KeptCounter(GameLoop loop, string file)
    {
        _file = file;
        _value = _saved = DataUtils.LoadFromFile<T>(file, Extension);
        _watch = loop.Lasting.Create(file);
        _watch.Add<Leaving>(leaving => leaving.Save = Save);
    }

    public ref T Value => ref _value;

    public void Save()
    {
        if (_isRefused || _value.Equals(_saved))
            return;
        _saved = _value;
        _isRefused = !DataUtils.SaveAsFile(_value, _file, Extension);
    }

    public void Stop() => _watch.Destroy();

    private sealed class Leaving : Component
    {
        public Action? Save { get; set; }

        protected override void WhenFocusChanged(bool hasFocus)
        {
            if (!hasFocus)
                Save?.Invoke();
        }

        protected override void WhenQuitting() => Save?.Invoke();
    }
}
