using Catalogue;
using System.Reflection;

namespace Game;

/// <summary>Sample content for one type of controller.</summary>
public abstract class Sample<T> : Sample where T : Component
{
    /// <param name="isLong">True for the longest possible texts and the largest possible numbers.</param>
    protected abstract void Fill(T made, bool isLong);

    /// <summary>Inheritance depth of the controller type. Samples for more derived types take precedence.</summary>
    internal override int Depth
    {
        get
        {
            int depth = 0;
            for (var type = typeof(T); type is not null; type = type.BaseType) depth++;
            return depth;
        }
    }

    internal override bool TryFill(Component made, bool isLong)
    {
        if (made is not T own) return false;
        Fill(own, isLong);
        return true;
    }
}

/// <summary>
/// Shows a template with sample content to developers. A sample lies beside its template, such
/// as GiftWindowSample beside GiftWindow.ui.xml. Derived classes are found by reflection.
/// </summary>
public abstract class Sample
{
    static readonly string[] Names = ["Night Owl", "Big Lou", "Vera", "Stella", "Knuckles"],
        Faces = ["lady", "bruiser", "boss", "enforcer", "driver", "shooter"];

    static readonly List<Sample> All =
        [.. Assembly.GetExecutingAssembly().GetTypes().Where(static type => type.IsSubclassOf(typeof(Sample)) && !type.IsAbstract)
            .Select(static type => (Sample)Activator.CreateInstance(type)!)
            .OrderByDescending(static sample => sample.Depth)];

    /// <summary>Samples that open a window the way the game does.</summary>
    public static IEnumerable<Sample> Windows =>
        All.Where(static sample => sample.GetType().GetMethod(nameof(Open))!.DeclaringType != typeof(Sample));

    /// <summary>Name of the template.</summary>
    public string Name => GetType().Name[..^nameof(Sample).Length];

    /// <summary>True if only development builds can open the sample, because it can change the player's data.</summary>
    protected virtual bool IsForDevelopers => false;

    /// <param name="name">Name of the template without its folder.</param>
    public static void Open(string name)
    {
        var sample = All.Find(sample => sample.Name == name);
        if (!__Config.IS_DEV_BUILD && (sample?.IsForDevelopers ?? FindTemplate(name).StartsWith("developer.", StringComparison.Ordinal)))
            throw new ArgumentException("Only a developer's build has that. Start it with --developer.");
        if (UIController.instance is { } hub && sample is not null) sample.Open(hub);
        else Put(name);
    }

    /// <summary>
    /// Fills a control and everything within it with sample content. Controls without a sample
    /// of their own get placeholder names and pictures where text or pictures are missing.
    /// </summary>
    public static void Fill(Box root, bool isLong)
    {
        var components = root.All<Component>();
        components.Reverse(); // inner controls first, so that outer ones can replace their content
        HashSet<Node> filled = [];
        foreach (var component in components)
        {
            // controls that already have text are left as they are
            bool isBare = component.Node == root || component.Node.All<Label>().TrueForAll(static label => label.Text == "");
            if (isBare && All.Exists(sample => sample.TryFill(component, isLong))) filled.Add(component.Node);
        }
        int i = 0;
        foreach (var label in root.All<Label>()) if (label.Text == "" && IsOpen(label))
            label.Text = isLong ? "Maximilian the Unforgettable" : Names[i++ % Names.Length];
        foreach (var image in root.All<Image>())
            if (image.Name != "" && IsOpen(image)) image.Sprite ??= Sprite.Named(Faces[i++ % Faces.Length]);

        bool IsOpen(Node? node)
        {
            while (node is not null && !filled.Contains(node)) node = node.Parent;
            return node is null;
        }
    }

    /// <summary>
    /// Opens the window the way the game does, with sample content. The default implementation adds the template directly to the screen.
    /// </summary>
    public virtual void Open(UIController hub) => Put(Name);

    /// <summary>Sets the width of a control that normally takes its width from the surrounding list. Does nothing within a list.</summary>
    protected static void SetStandaloneWidth(Component made, float width)
    {
        if (made.Node.Parent is not Flow) ((Box)made.Node).Width = width;
    }

    /// <summary>Returns a building of the given type in the player's hood. If there is none, one is added on this device only.</summary>
    protected static SceneItemBaseCtrl Building(string item)
    {
        var (register, conf) = (SceneController.instance!.itemsHelper, Items.instance.GetItemByName(item)!);
        if (register.GetGroupedInstances(conf.itemId)?.Values.FirstOrDefault() is { } there) return there;
        var place = register.GetPrefSpawnPoint(conf, (0, 0));
        return register.AddSceneItem(new() { [ThingField.Item] = conf.itemId, ["x"] = (int)place.X, ["z"] = (int)place.Z },
            null, User.instance.userId)!;
    }

    internal virtual int Depth => 0;

    internal virtual bool TryFill(Component made, bool isLong) => false;

    static void Put(string name) => Gallery.AddSample(App.Current.Screen, FindTemplate(name), isLong: false);

    static string FindTemplate(string name) => Templates.All.Keys.FirstOrDefault(slot => slot[(slot.LastIndexOf('.') + 1)..] == name)
        ?? throw new ArgumentException($"There is no template '{name}'.");
}
