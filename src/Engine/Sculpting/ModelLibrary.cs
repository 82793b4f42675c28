using Engine.Diagnostics;
using Engine.Scenes;

namespace Engine.Sculpting;

/// <summary>
/// Hands out models and bakes them on worker threads when they are first asked for.
/// Finished ones arrive on the main thread at one point of the frame, so nothing changes while a frame is drawn.
/// </summary>
public sealed class ModelLibrary : IDisposable
{
    private readonly Dictionary<string, Sculpture> _sculptures;
    private readonly ModelCache? _cache;
    private readonly Dictionary<ModelKey, ModelMesh?> _arrived = [];
    private readonly Dictionary<ModelKey, Job> _asked = [];

    // Shared with the workers; the gate guards all of them.
    private readonly object _gate = new();
    private readonly Queue<Job>[] _waiting = [new(), new(), new()];
    private readonly Queue<Job> _done = new();
    private readonly Thread[] _workers;
    private bool _isClosed;

    private sealed class Job(ModelKey key, Sculpture sculpture)
    {
        public ModelKey Key { get; } = key;
        public Sculpture Sculpture { get; } = sculpture;
        public Urgency Urgency { get; set; }
        public bool IsTaken { get; set; }
        public ModelMesh? Mesh { get; set; }
        public Exception? Failure { get; set; }
    }

    public ModelLibrary(IEnumerable<Sculpture> sculptures, ModelCache? cache = null)
    {
        _sculptures = sculptures.ToDictionary(s => s.Name);
        _cache = cache;
        _workers = new Thread[Math.Clamp(Environment.ProcessorCount - 1, 1, 8)];
        for (int i = 0; i < _workers.Length; i++)
        {
            _workers[i] = new Thread(Work)
            {
                Name = $"Sculptor {i + 1}",
                IsBackground = true,
                Priority = ThreadPriority.BelowNormal,
            };
            _workers[i].Start();
        }
    }

    /// <summary>How many models were asked for and have not arrived.</summary>
    public int Missing => _asked.Count;

    /// <summary>It was asked for and has neither arrived nor failed.</summary>
    public bool IsAwaited(ModelKey key) => _asked.ContainsKey(Known(key));

    /// <summary>Lets finished models arrive before each frame of this loop.</summary>
    public void DeliverIn(GameLoop loop) => loop.Hook(GameLoop.Phase.BeforeFrame, 0, Deliver);

    /// <summary>The model, or null while it is being made. Asking again with more urgency moves it forward.</summary>
    public ModelMesh? Ask(ModelKey key, Urgency urgency = Urgency.Soon)
    {
        key = Known(key);
        if (_arrived.TryGetValue(key, out ModelMesh? mesh))
            return mesh;
        if (!_asked.TryGetValue(key, out Job? job))
        {
            if (!_sculptures.TryGetValue(key.Name, out Sculpture? sculpture))
            {
                Log.Error($"There is no sculpture '{key.Name}'.");
                _arrived[key] = null;
                return null;
            }
            job = new Job(key, sculpture) { Urgency = urgency };
            _asked[key] = job;
        }
        else if (urgency >= job.Urgency)
        {
            return null;
        }
        lock (_gate)
        {
            job.Urgency = urgency;
            _waiting[(int)urgency].Enqueue(job);
            Monitor.Pulse(_gate);
        }
        return null;
    }

    /// <summary>Blocks until these models are here, helping to make them. For loading covers, tools and tests.</summary>
    public void Finish(IReadOnlyCollection<ModelKey> keys)
    {
        foreach (ModelKey key in keys)
            Ask(key, Urgency.Now);
        while (true)
        {
            Deliver();
            if (keys.All(key => _arrived.ContainsKey(Known(key))))
                return;
            Job? job;
            lock (_gate)
            {
                job = Take(Urgency.Now);
                if (job is null && _done.Count == 0)
                    Monitor.Wait(_gate);
            }
            if (job is not null)
                Make(job);
        }
    }

    /// <summary>Blocks until all that was asked for is here.</summary>
    public void Finish() => Finish([.. _asked.Keys]);

    /// <summary>The model, made on the spot if need be.</summary>
    public ModelMesh Get(ModelKey key)
    {
        Finish([key]);
        return _arrived[Known(key)] ?? throw new InvalidOperationException($"The model '{key.Name}' could not be made.");
    }

    /// <summary>Takes in what the workers have finished. A model that can't be made is logged once and stays away.</summary>
    public void Deliver()
    {
        while (true)
        {
            Job? job;
            lock (_gate)
            {
                if (!_done.TryDequeue(out job))
                    return;
            }
            _asked.Remove(job.Key);
            _arrived[job.Key] = job.Mesh;
            if (job.Failure is not null)
                Log.Error($"The model '{job.Key.Name}' could not be made.", job.Failure);
        }
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _isClosed = true;
            Monitor.PulseAll(_gate);
        }
        foreach (Thread worker in _workers)
            worker.Join();
    }

    /// <summary>Levels beyond the last look like it, so they share its model.</summary>
    private ModelKey Known(ModelKey key)
    {
        int last = _sculptures.TryGetValue(key.Name, out Sculpture? sculpture) ? sculpture.Levels - 1 : key.Level;
        return key with { Level = Math.Min(key.Level, last) };
    }

    private void Work()
    {
        while (true)
        {
            Job? job = null;
            lock (_gate)
            {
                while (!_isClosed && (job = Take(Urgency.Background)) is null)
                    Monitor.Wait(_gate);
                if (_isClosed)
                    return;
            }
            Make(job!);
        }
    }

    /// <summary>The most urgent job that no one has begun. A job moved forward stands in two queues; the second finds it taken.</summary>
    private Job? Take(Urgency least)
    {
        for (int i = 0; i <= (int)least; i++)
        {
            while (_waiting[i].TryDequeue(out Job? job))
            {
                if (job.IsTaken)
                    continue;
                job.IsTaken = true;
                return job;
            }
        }
        return null;
    }

    private void Make(Job job)
    {
        try
        {
            Sculpt clay = Sculptor.Describe(job.Sculpture, job.Key.Level);
            string recipe = _cache is null ? "" : Recipe.Of(clay, job.Key.Detail);
            job.Mesh = _cache?.Read(job.Key, recipe);
            if (job.Mesh is null)
            {
                job.Mesh = Sculptor.Bake(clay, job.Key.Name, job.Key.Detail);
                _cache?.Write(job.Key, recipe, job.Mesh);
            }
        }
        catch (Exception e)
        {
            job.Failure = e;
        }
        lock (_gate)
        {
            _done.Enqueue(job);
            Monitor.PulseAll(_gate);
        }
    }
}
