/*
 * Measures, in processor milliseconds, how named kinds are turned into photos. The arguments
 * choose one of four ways: Profile.Bake splits up the work on a single model and writes nothing,
 * All takes a list of looks in parallel, Arithmetic repeats each look through a Photographer and
 * sets it against an earlier photo, and Take walks through the stages with a Studio. Only the last
 * way opens a window. The local functions share the folder and Density, and Save turns sheet
 * pixels into image files.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Raylib;
using Models;
using RL = Raylib_cs.Raylib;
using Raylib_cs;

// PhotoProof OUTDIR name [name ...]: processor time of each stage, and pictures of the sheets.
if (args[0] == "--bake") { foreach (string one in args[1..]) Profile.Bake(one); return; }
string folder = args[0];
Directory.CreateDirectory(folder);
const float Density = 64;
RL.SetTraceLogLevel(TraceLogLevel.Error);
// Here args[2] is a file with one name on each line and args[3] the number of workers. The three
// turns share one process, so later ones profit from code already compiled.
if (args[1] == "all") { for (int turn = 0; turn < 3; turn++) All(File.ReadAllLines(args[2]), int.Parse(args[3])); return; }
if (args[1] == "new") { Arithmetic(args[2..]); return; }
RL.SetTraceLogLevel(TraceLogLevel.Error);
// The window brings up the graphics context, so it has to exist before the studio is made.
RL.InitWindow(320, 200, "proof");
using Studio studio = new(Density);
Console.WriteLine($"{"name",-22} {"tris",8} {"make",7} {"subject",8} {"canvas",7} {"sun",7} {"scene",7} {"rest",7} {"develop",8} {"write",7} {"total",8}  sheet");
var names = args[1..];
foreach (string name in names) Take(name);
RL.CloseWindow();

// A whole hood at once, as at the first start.
void All(string[] looks, int workers)
{
    Photographer photographer = new(Density);
    double start = Cpu();
    var watch = Stopwatch.StartNew();
    // Without buffering a worker fetches one name at a time, so a slow look does not hold back
    // others already handed to the same worker. The single photographer serves them all.
    Parallel.ForEach(Partitioner.Create(looks, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = workers }, name =>
    {
        var kind = Kinds.Find(name) ?? throw new ArgumentException(name);
        PhotoId id = new(kind, new byte[32]);
        var photo = photographer.Take(kind, id.Model);
        PhotoFile.Write(Path.Combine(folder, name.Replace('/', '-') + ".photo"), id, photo);
    });
    // Only the processor and elapsed times belong to this turn; compiler, pauses, collections,
    // allocation and peak count from the start of the process.
    Console.WriteLine($"{looks.Length} looks, {workers} workers: processor {Cpu() - start:0} ms, time {watch.ElapsedMilliseconds} ms, compiler {System.Runtime.JitInfo.GetCompilationTime().TotalMilliseconds:0} ms, pauses {GC.GetTotalPauseDuration().TotalMilliseconds:0} ms, collections {GC.CollectionCount(0)}/{GC.CollectionCount(2)}, allocated {GC.GetTotalAllocatedBytes() >> 20} MB, peak {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} MB");
}

// Against the photo that the studio took before: every picture, laid foot on foot.
void Compare(string name, Photo after)
{
    // This folder is sought in the working directory, not in the output folder; a look without an
    // earlier photo is passed over silently.
    string path = Path.Combine("before", name.Replace('/', '-') + ".photo");
    if (!File.Exists(path)) return;
    using var file = File.OpenRead(path);
    // The compressed part begins at byte 96, so the stream must stand there before it is unpacked.
    file.Position = 96;
    var before = PhotoFile.Read(new BinaryReader(new System.IO.Compression.ZLibStream(file, System.IO.Compression.CompressionMode.Decompress)));
    double difference = 0, covered = 0, edges = 0, glow = 0, glows = 0;
    List<double> brighter = [];
    for (int i = 0; i < before.Pictures.Length; i++)
    {
        Picture a = before.Pictures[i], b = after.Pictures[i];
        // Top grows upwards while rows count downwards, hence the swapped subtraction. With Left
        // going from -1 to -0.5, movedX is 32: column 0 of the new picture lies on column 32 of
        // the old.
        float movedX = (b.Left - a.Left) * Density, movedY = (a.Top - b.Top) * Density;
        int dx = (int)MathF.Round(movedX), dy = (int)MathF.Round(movedY);
        if (i == 0) Console.Write($"    left {movedX:0.00} top {movedY:0.00} ");
        double lightA = 0, lightB = 0;
        // x and y run in the old picture over the overlap alone, which keeps y - dy and x - dx
        // inside the new one. Pixels outside the overlap count nowhere.
        for (int y = Math.Max(0, dy); y < Math.Min(a.Height, b.Height + dy); y++)
            for (int x = Math.Max(0, dx); x < Math.Min(a.Width, b.Width + dx); x++)
            {
                int p = ((a.Y + y) * before.Sheet!.Width + a.X + x) * 4, q = ((b.Y + y - dy) * after.Sheet!.Width + b.X + x - dx) * 4;
                byte[] one = before.Sheet.Day[0], other = after.Sheet.Day[0];
                // The glow has half the sheet's size each way, so one pixel in four is enough.
                // Sheet column 10, row 6 at width 64 gives (3 * 32 + 5) * 4 = 404. This stands
                // before the transparency test, so empty pixels enter the glow's average too.
                if ((x & 1) == 0 && (y & 1) == 0)
                {
                    int gp = ((a.Y + y) / 2 * (before.Sheet.Width / 2) + (a.X + x) / 2) * 4, gq = ((b.Y + y - dy) / 2 * (after.Sheet.Width / 2) + (b.X + x - dx) / 2) * 4;
                    for (int part = 0; part < 3; part++) glow += Math.Abs(before.Sheet.Glow[0][gp + part] - after.Sheet.Glow[0][gq + part]) / 3.0;
                    glows++;
                }
                // A pixel covered in just one of the two still counts, so a changed outline shows
                // in the difference.
                if (one[p + 3] == 0 && other[q + 3] == 0) continue;
                covered++;
                if (Math.Abs(one[p + 3] - other[q + 3]) > 64) edges++;
                for (int part = 0; part < 3; part++)
                {
                    difference += Math.Abs(one[p + part] - other[q + part]) / 3.0;
                    lightA += one[p + part];
                    lightB += other[q + part];
                }
            }
        brighter.Add(lightB / lightA);
    }
    Console.WriteLine($"differs by {difference / covered:0.0} of 255 by day, {glow / glows:0.0} in the glow; outline {100 * edges / covered:0.0} %; brightness after/before {brighter.Min():0.00} to {brighter.Max():0.00}");
}

void Arithmetic(string[] looks)
{
    Photographer photographer = new(Density);
    double first = 0, all = 0;
    foreach (string name in looks)
    {
        var kind = Kinds.Find(name) ?? throw new ArgumentException(name);
        (double Make, double Cost, string Laps) best = (0, double.MaxValue, ""), cold = default;
        // The first turn is kept as the cold cost. Its comparison and images come after the clock
        // is read, so they add nothing to the times.
        for (int turn = 0; turn < 4; turn++)
        {
            double start = Cpu();
            var model = kind.Moves || kind.Patch is not null ? null : kind.Make(0);
            double make = Cpu() - start;
            var photo = photographer.Take(kind, model);
            double cost = Cpu() - start;
            string laps = "";
            if (turn == 0) cold = (make, cost, laps);
            // The model time kept is that of the cheapest whole turn, not the smallest model time
            // seen.
            if (cost < best.Cost) best = (make, cost, laps);
            if (turn > 0) continue;
            Compare(name, photo);
            Save(photo.Sheet!.Day[0], photo.Sheet.Width, photo.Sheet.Height, Path.Combine(folder, name.Replace('/', '-') + ".day.png"));
            Save(photo.Sheet.Glow[0], photo.Sheet.Width / 2, photo.Sheet.Height / 2, Path.Combine(folder, name.Replace('/', '-') + ".glow.png"));
        }
        first += cold.Cost;
        all += best.Cost;
        Console.WriteLine($"{name,-16} first {cold.Cost,5:0} best {best.Cost,5:0} ms, of which the model {best.Make,4:0} | {best.Laps}");
    }
    Console.WriteLine($"together first {first:0}, best {all:0} ms");
}

void Take(string name)
{
    var kind = Kinds.Find(name) ?? throw new ArgumentException(name);
    double start = Cpu(), t0 = start;
    // Each call returns the time since the one before and restarts the count: readings of 100, 130
    // and 190 give 30, then 60. A call left out would charge its stage to the next.
    double Lap() { double now = Cpu(), lap = now - t0; t0 = now; return lap; }
    var kit = kind.Make(0);
    double make = Lap();
    var subject = Subject.Of(kind);
    double bake = Lap();
    Negative? negative = null;
    List<double> steps = [];
    // Every step gets its own lap, but only the last value is kept, and that must be the finished
    // negative.
    foreach (var step in studio.Take(subject)) { steps.Add(Lap()); negative = step; }
    // steps: shaders..., canvas?, upload, sun, scene..., 
    double shoot = steps.Sum();
    var photo = Darkroom.Develop(subject, negative!, Density);
    double develop = Lap();
    string path = Path.Combine(folder, name.Replace('/', '-') + ".photo");
    PhotoFile.Write(path, new(kind, new byte[32]), photo);
    double write = Lap();
    Console.WriteLine($"{name,-22} {subject.Meshes.Sum(m => m.Count) / 3,8} make {make,7:0} bake {bake,8:0} shoot {shoot,8:0} develop {develop,8:0} write {write,7:0} total {Cpu() - start,8:0} ms  negative {negative!.Width}x{negative.Height} sheet {photo.Sheet!.Width}x{photo.Sheet.Height} file {new FileInfo(path).Length / 1024} KB steps [{string.Join(" ", steps.Select(s => s.ToString("0")))}]");
    Save(photo.Sheet.Day[0], photo.Sheet.Width, photo.Sheet.Height, Path.Combine(folder, name.Replace('/', '-') + ".day.png"));
    Save(photo.Sheet.Glow[0], photo.Sheet.Width / 2, photo.Sheet.Height / 2, Path.Combine(folder, name.Replace('/', '-') + ".glow.png"));
}

// Expects four bytes a pixel, so 10 by 4 needs 160. The array is pinned because native code reads
// it through a bare pointer, and the path's extension decides the image format.
unsafe void Save(byte[] pixels, int width, int height, string path)
{
    fixed (byte* data = pixels)
    {
        Raylib_cs.Image image = new() { Data = data, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        RL.ExportImage(image, path);
    }
}

// Adds up all threads of the process: four threads busy for 100 ms give 400. A new Process object
// each time avoids stale cached figures.
static double Cpu() => Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds;

static class Profile
{
    public static void Bake(string name)
    {
        var kind = Kinds.Find(name)!;
        // The first turn warms up the code, and only the second is printed.
        for (int turn = 0; turn < 2; turn++)
        {
            double t0 = Cpu();
            double Lap() { double now = Cpu(), lap = now - t0; t0 = now; return lap; }
            var kit = kind.Make(0); double make = Lap();
            // Built from the whole model, so triangles culled below still count when the rest are
            // shaded.
            Hits hits = new(kit.Vertices); double build = Lap();
            var cull = kind.Moves ? kit.Vertices : Finish.Cull(kit.Vertices, hits, Iso.ToEye, Footprint.ToSun); double culled = Lap();
            var split = Finish.Split(cull, 0.8f); double splitted = Lap();
            Finish.Shade(split, hits); double shade = Lap();
            Footprint.Of(kit.Vertices, hits); double foot = Lap();
            if (turn == 1) Console.WriteLine($"{name,-14} all {kit.Vertices.Count / 3} seen {cull.Count / 3} split {split.Count / 3} | make {make:0} tree {build:0} cull {culled:0} split {splitted:0} shade {shade:0} footprint {foot:0}");
        }
    }
    /// <summary>
    /// A type cannot reach the local functions of the top-level code, so it needs its own copy.
    /// </summary>
    static double Cpu() => Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds;
}
