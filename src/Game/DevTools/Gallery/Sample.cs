using Catalogue;
using System.Reflection;

namespace Game;

/// <summary>Believable content for one kind of controller.</summary>
public abstract class Sample<T> : Sample where T : Component
{
    /// <param name="isLong">The longest texts and largest numbers that can come.</param>
    protected abstract void Fill(T made, bool isLong);

    /// <summary>How far its kind has come from the root: the closer one knows better.</summary>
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
/// Shows a template to those who work on it. GiftWindowSample lies beside GiftWindow.ui.xml; every class derived from this is
/// found by itself.
/// </summary>
public abstract class Sample
{
    static readonly string[] Names = ["Night Owl", "Big Lou", "Vera", "Stella", "Knuckles"],
        Faces = ["lady", "bruiser", "boss", "enforcer", "driver", "shooter"];

    static readonly List<Sample> All =
        [.. Assembly.GetExecutingAssembly().GetTypes().Where(static type => type.IsSubclassOf(typeof(Sample)) && !type.IsAbstract)
            .Select(static type => (Sample)Activator.CreateInstance(type)!)
            .OrderByDescending(static sample => sample.Depth)];

    /// <summary>Those that know how the game opens them.</summary>
    public static IEnumerable<Sample> Windows =>
        All.Where(static sample => sample.GetType().GetMethod(nameof(Open))!.DeclaringType != typeof(Sample));

    /// <summary>Of its template.</summary>
    public string Name => GetType().Name[..^nameof(Sample).Length];

    /// <summary>It opens in a developer's build alone: it changes what players own.</summary>
    protected virtual bool IsForDevelopers => false;

    /// <param name="name">Of a template, as its file is called.</param>
    public static void Open(string name)
    {
        var sample = All.Find(sample => sample.Name == name);
        if (!__Config.IS_DEV_BUILD && (sample?.IsForDevelopers ?? SlotOf(name).StartsWith("developer.", StringComparison.Ordinal)))
            throw new ArgumentException("Only a developer's build has that. Start it with --developer.");
        if (UIController.instance is { } hub && sample is not null) sample.Open(hub);
        else Put(name);
    }

    /// <summary>
    /// Fills what a template has made, and all that is in it. What has no sample gets names and faces wherever something is missing.
    /// </summary>
    public static void Fill(Box root, bool isLong)
    {
        var components = root.All<Component>();
        components.Reverse(); // what is outside knows better
        HashSet<Node> filled = [];
        foreach (var component in components)
        {
            // else its template has filled it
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

    /// <summary>Opens the window as the game would, with believable content. What is no window lies on the screen by itself.</summary>
    public virtual void Open(UIController hub) => Put(Name);

    /// <summary>A piece that takes the width of its list needs one when it stands alone.</summary>
    protected static void Widen(Component made, float width)
    {
        if (made.Node.Parent is not Flow) ((Box)made.Node).Width = width;
    }

    /// <summary>A building of the hood, which a newcomer does not have yet.</summary>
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

    static void Put(string name) => Gallery.Put(App.Current.Screen, SlotOf(name), isLong: false);

    static string SlotOf(string name) => Templates.All.Keys.FirstOrDefault(slot => slot[(slot.LastIndexOf('.') + 1)..] == name)
        ?? throw new ArgumentException($"There is no template '{name}'.");
}
