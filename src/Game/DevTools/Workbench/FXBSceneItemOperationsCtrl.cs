/*
 * Builds the rows that control the copies on the workbench and passes each change on to it. Show
 * creates the rows and has to run before ShowCount, which writes into one of them. Changes to
 * number and spacing also call placeAgain, while the other settings act on the workbench directly.
 * The angle slider is the single source for the direction: the direction list and the automatic
 * turning both work by moving it.
 */
using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Settings for the copies on the workbench: animation, number, spacing, direction and colour.</summary>
public sealed class FXBSceneItemOperationsCtrl : Component<Box>
{
    /// <summary>Degrees between two directions, and seconds per direction at speed 1 when turning automatically.</summary>
    const int Eighth = 45;
    const float Turn = 1;

    static readonly (string Name, SceneItemState State)[] States =
    [
        ("Idle", SceneItemState.Idle), ("Attack", SceneItemState.Attack), ("Walk", SceneItemState.Walk),
        ("Run", SceneItemState.WalkRun), ("Destroyed", SceneItemState.Destroyed),
    ];

    /// <summary>
    /// The slider for copies moves over positions in this array, so position 4 means 10 copies.
    /// </summary>
    static readonly int[] Counts = [1, 2, 3, 5, 10, 20, 50, 100, 200];

    /// <summary>Directions in the list, in degrees, in the order of a full turn.</summary>
    static readonly int[] Directions = [45, 90, 135, 180, 225, 270, 315, 0];

    [Part] public Box Rows;

    SliderRowCtrl _count = null!, _angle = null!, _speed = null!;
    Switch? _turnsRound;
    Routine? _turning;

    /// <summary>
    /// Adds rows without removing earlier ones, so it is meant to be called once per control.
    /// </summary>
    public void Show(Workbench bench, Action placeAgain)
    {
        var animation = Templates.ChoiceRow.Create(Rows);
        (animation.Text, animation.Choice.Options, animation.Choice.Chosen) =
            ("Animation", [.. States.Select(static state => state.Name)], Array.FindIndex(States, state => state.State == bench.Animation));
        animation.Choice.Changed += index => bench.Animate(States[index].State);
        AddSwitch("Target", "setTargetToggle", bench.SetTarget);

        // A count that is not in Counts gives -1, which Max raises to 0, the position for one
        // copy.
        _count = AddSlider("Copies", 0, Counts.Length - 1, Math.Max(0, Array.IndexOf(Counts, bench.Count)), index =>
        {
            bench.Count = Counts[(int)index];
            placeAgain();
        });
        AddSlider("Space", 0, 3, bench.Gap, cells =>
        {
            bench.Gap = (int)cells;
            placeAgain();
        });

        // Positions 0 and 8 are the same direction, since AngleOf wraps 8 to 0, but the label does
        // not wrap and shows 360° at the end.
        _angle = AddSlider("Angle", 0, 8, 0, step => bench.Turn(AngleOf(step)), static step => $"{step * Eighth:0}°");
        var direction = Templates.ChoiceRow.Create(Rows);
        (direction.Text, direction.Choice.Options, direction.Choice.Chosen) =
            ("Direction", [.. Directions.Select(static degrees => $"{degrees}°")], Directions.Length - 1);
        direction.Choice.Changed += index =>
        {
            // The comparison is by angle, not position. With the slider at 8 the list is set to
            // 0°, which equals AngleOf(8), so the slider stays at 8 instead of jumping to 0. It
            // also ends the mutual updates of slider and list.
            if (Directions[index] != AngleOf(_angle.Slider.Value)) _angle.Slider.Value = Directions[index] / Eighth;
        };
        // Always finds an entry, because AngleOf yields just the eight multiples of 45 that
        // Directions holds.
        _angle.Slider.Changed += step => direction.Choice.Chosen = Array.IndexOf(Directions, AngleOf(step));
        _turnsRound = AddSwitch("Turn round", "autoRotationToggle", isOn =>
        {
            // The manual rows are hidden while turning, and a running routine is stopped before
            // another starts, so two never move the slider together.
            _angle.Node.Active = direction.Node.Active = !isOn;
            _turning?.Stop();
            _turning = isOn ? Run(TurnRound()) : null;
        });
        // Holds quarters: 1 to 16 stands for 0.25x to 4x, starting at 1x. It needs no handler
        // because TurnRound reads the value at each step.
        _speed = AddSlider("Speed", 1, 16, 4,
            null, static quarters => string.Create(CultureInfo.InvariantCulture, $"{quarters / 4:0.##}x"));
        AddSlider("Frame rate", 0, 60, bench.Rate, rate => bench.Rate = (int)rate, static rate => rate == 0 ? "own" : $"{rate:0} fps");
        // Position 0 passes null for no tint; each further step is 15° of hue, so 24 comes round
        // to red again.
        AddSlider("Colour", 0, 24, 0, step => bench.Paint(step == 0 ? null : HueOf(step / 24)),
            static step => step == 0 ? "own" : $"{step / 24 * 360:0}°");
    }

    /// <summary>Shows the total number of copies of all selected items.</summary>
    public void ShowCount(int copies) => _count.Value.Text = Texts.Number(copies);

    /// <summary>Starts to turn the copies again after the window has shown another panel.</summary>
    protected override void OnEnable()
    {
        // The switch is null until Show has run, and then nothing is started.
        if (_turnsRound is { On: true }) _turning = Run(TurnRound());
    }

    SliderRowCtrl AddSlider(string name, float min, float max, float value, Action<float>? change, Func<float, string>? write = null)
    {
        var row = Templates.SliderRow.Create(Rows);
        row.Slider.Name = name;
        // Has to precede the first call of Write below, or the initial label would use the default
        // format.
        if (write is not null) row.Write = write;
        (row.Text, row.Slider.Min, row.Slider.Max, row.Slider.Step, row.Slider.Width) = (name, min, max, 1, 160);
        row.Slider.Value = value;
        row.Value.Text = row.Write(value);
        // Subscribed last, so that setting the initial value does not already trigger the change.
        if (change is not null) row.Slider.Changed += change;
        return row;
    }

    Switch AddSwitch(string text, string name, Action<bool> choose)
    {
        var row = Templates.SwitchRow.Create(Rows);
        (row.Text, row.Switch.Name) = (text, name);
        row.Switch.Changed += choose;
        return row.Switch;
    }

    IEnumerator<Wait> TurnRound()
    {
        while (true)
        {
            // 7 goes on to 0, and 8, which equals 0, goes on to 1. Setting the slider is what
            // turns the copies, through its Changed event.
            _angle.Slider.Value = (_angle.Slider.Value + 1) % 8;
            // At 4 quarters the wait is 1 second, at 16 it is 0.25. A new speed counts from the
            // next wait.
            yield return Wait.Seconds(Turn * 4 / _speed.Slider.Value);
        }
    }

    /// <summary>Returns the direction in degrees for a value of the angle slider. A full turn is 0.</summary>
    static int AngleOf(float step) => (int)step % 8 * Eighth;

    /// <param name="part">Position on the colour wheel, from 0 to 1.</param>
    static Color HueOf(float part)
    {
        return new(Part(0), Part(2 / 3f), Part(1 / 3f));

        // Each channel is a clamped wave, shifted by a third of the wheel. For part 0, red gives
        // |0 - 3| - 1 = 2, clamped to 1, while green and blue give 0, raised to 0.25.
        float Part(float shift) => Math.Clamp(MathF.Abs((part + shift) % 1 * 6 - 3) - 1, 0.25f, 1);
    }
}
