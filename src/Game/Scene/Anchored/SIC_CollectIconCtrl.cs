namespace Game;

/// <summary>Icon above a building whose income can be collected, by a tap on the icon or on the building.</summary>
public sealed class SIC_CollectIconCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Image Picture;

    public override bool IsPickable => true;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Node.Get<Animator>()!.Trigger("show");
    }

    public void Show()
    {
        if (Parent?.itemConf is not { } conf) return;
        if (SC_ItemsHelper.OfferOf(Parent) is not null) Picture.Sprite = Sprite.Named("gift");
        else if (conf.buildInfo.incomeTotal > 0 || conf.sceneItemInfo.bankDespositLimit > 0) Picture.Sprite = Sprite.Named("icon_cash");
        else if (conf.buildInfo.productIncomeTotal > 0) Picture.Sprite = Sprite.Named("icon_product");
    }

    protected override void OnDestroy()
    {
        SceneController.instance?.uiHelper.OnCollectIconGone(Node.Seen);
        base.OnDestroy();
    }
}
