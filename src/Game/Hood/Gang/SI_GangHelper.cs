using Catalogue;

namespace Game;

/// <summary>House of a gang. Its emblem stands on the roof, where there would be a radio.</summary>
public sealed class SI_GangHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>The look of the emblem, such as "deco-shark"; null without one.</summary>
    public string? Emblem { get; private set; }

    /// <summary>In a fight there is other work than to ask for emblems.</summary>
    static ClanBase? Gang => SceneController.instance!.sceneMode switch
    {
        SceneModes.Play or SceneModes.BaseEdit => User.instance.info.clan,
        SceneModes.Visit => SceneController.instance.visitHelper.visitInfo.otherUser?.info.clan,
        _ => null,
    };

    public override void OnParentInit()
    {
        Figures.AfterLoading(parent, Begin);
        User.instance.OnClanDataUpdate += OnClanDataUpdate;
        User.instance.OnInfoUpdate += OnClanDataUpdate;
    }

    public override void OnMoveSceneItemToBuffer()
    {
        User.instance.OnClanDataUpdate -= OnClanDataUpdate;
        User.instance.OnInfoUpdate -= OnClanDataUpdate;
        Emblem = null;
    }

    public void OnClanDataUpdate()
    {
        string? emblem = LookOf(Gang);
        if (emblem == Emblem || IsGone) return;
        Emblem = emblem;
        parent.renderHelper.UpdateSprite();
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
            && Items.instance.GetItem(number) is { } emblem ? SI_RenderHelper.WholeOf(emblem) : null;
}
