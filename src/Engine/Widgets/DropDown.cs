using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Shows the chosen one of several texts, and all of them when it is tapped.</summary>
public class DropDown : Button
{
    const int ListLayer = 1000;
    const int MostRows = 8;

    readonly TextLook _words;
    readonly Look _list;
    IReadOnlyList<string> _options;
    int _chosen;
    TaskCompletionSource<int?>? _open;

    public DropDown(IReadOnlyList<string> options, TextLook words, Look list)
    {
        _options = options;
        _words = words;
        _list = list;
        var label = new Label("", words);
        label.Bind(() => label.Text = Text);
        Add(label);
    }

    public IReadOnlyList<string> Options
    {
        get => _options;
        set => Wish(ref _options, value);
    }

    public int Chosen
    {
        get => _chosen;
        set => Wish(ref _chosen, value);
    }

    public string Text => _chosen >= 0 && _chosen < _options.Count ? _options[_chosen] : "";

    /// <summary>The player has chosen another one.</summary>
    public event Action<int>? Changed;

    /// <summary>Ends when the list is closed again.</summary>
    protected override async Task OnTap()
    {
        _open = new TaskCompletionSource<int?>();
        var curtain = new Curtain(() => Close(null)) { Layer = ListLayer };
        curtain.Add(List());
        Stage!.Root.Add(curtain);
        Stage.Pointer.Focus = curtain;
        int? choice = await _open.Task;
        curtain.Destroy();
        if (choice is not { } index || index == Chosen)
            return;
        Chosen = index;
        Changed?.Invoke(index);
    }

    Task Close(int? choice)
    {
        _open?.TrySetResult(choice);
        return Task.CompletedTask;
    }

    protected override void OnDisable() => Close(null);

    /// <summary>Lies behind the open list, over everything else. A tap on it closes the list, as Back does.</summary>
    sealed class Curtain(Func<Task> close) : Button(close)
    {
        protected internal override void OnKey(Key key)
        {
            if (key == Key.Back)
                OnTap();
        }
    }

    /// <summary>Below the field, or above it where the canvas ends.</summary>
    Node List()
    {
        var rows = new Line(down: true);
        for (int i = 0; i < _options.Count; i++)
        {
            int index = i;
            var row = new Button(() => Close(index)) { Name = _options[i], Height = Box.Height };
            rows.Add(row.Add(new Label(_options[i], _words) { Padding = new(20, 0, 20, 0) }));
        }
        float height = Math.Min(_options.Count, MostRows) * Box.Height;
        // The field is still springing back from the tap, but its middle stays in place
        var corner = OnCanvas() - new SKPoint(Box.Width / 2, Box.Height / 2);
        float below = corner.Y + Box.Height;
        return new Scroll(rows)
        {
            Back = _list,
            Width = Box.Width,
            Height = height,
            AlignX = Side.Start,
            AlignY = Side.Start,
            Shift = new(corner.X, below + height <= Stage.Canvas.Height ? below : corner.Y - height),
        };
    }
}
