using Catalogue;

namespace Game;

/// <summary>A building that shows the emblem of its owner's gang on the roof.</summary>
public sealed class SI_GangHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Suffix of building looks with room for an emblem on the roof.</summary>
    const string Bare = "/bare";

    RoofEmblem? _onRoof;

    /// <summary>Look of the emblem, such as "deco-shark"; null if there is none.</summary>
    public string? Emblem { get; private set; }

    /// <summary>Suffix that is added to the building's look if its owner has a gang.</summary>
    public string Variant => Gang is null ? "" : Bare;

    ClanBase? Gang => parent.ownerId is { } owner ? UserStore.instance.GetUser(owner)?.info.clan : null;

    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode.IsFight) return; // emblems are not loaded for fights
        Figures.AfterLoading(parent, Begin);
        User.instance.OnClanDataUpdate += OnClanDataUpdate;
        User.instance.OnInfoUpdate += OnClanDataUpdate;
    }

    public override void OnParentSetSelected(bool selected)
    {
        if (selected) _onRoof.OrNull()?.Pulse();
    }

    public override void OnMoveSceneItemToBuffer()
    {
        User.instance.OnClanDataUpdate -= OnClanDataUpdate;
        User.instance.OnInfoUpdate -= OnClanDataUpdate;
        _onRoof.OrNull()?.Node.Destroy();
        (_onRoof, Emblem) = (null, null);
    }

    public void OnClanDataUpdate()
    {
        string? emblem = LookOf(Gang);
        if (emblem == Emblem || IsGone) return;
        Emblem = emblem;
        parent.renderHelper.UpdateSprite();
    }

    /// <summary>Called when the building's look has changed. Hides the emblem during construction and on ruins.</summary>
    public void ShowEmblem()
    {
        if (parent.renderHelper.Thing is not { } house) return;
        string? look = Emblem is { } emblem && house.Look?.Name is { } its && its.EndsWith(Bare, StringComparison.Ordinal)
            ? $"{its}/{emblem}" : null;
        if (look is not null) _onRoof = _onRoof.OrNull() ?? RoofEmblem.On(house);
        _onRoof.OrNull()?.Show(look);
    }

    IEnumerator<Wait> Begin()
    {
        if (Gang is { info.avatarHash: "" } unknown)
            ClanStore.instance.GetOrFetchclan(unknown.clanId, _ => OnClanDataUpdate(), forceRefresh: true);
        else OnClanDataUpdate();
        yield break;
    }

    static string? LookOf(ClanBase? gang) =>
        gang?.info.avatarHash.Split(':') is ["item", var id] && int.TryParse(id, out int number)
            && Items.instance.GetItem(number) is { } emblem ? SI_RenderHelper.GetNormalLook(emblem) : null;
}
