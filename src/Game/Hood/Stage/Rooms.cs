using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Backdrops of the pages of buildings, by their names in the catalogue.</summary>
static class Rooms
{
    /// <summary>Backdrop of the build catalogue and of all pages that every building can have, such as the upgrade.</summary>
    public const string Market = "MARKET_BG";

    /// <summary>Returns the backdrop of the page for a building's own trade: training, research or bosses.</summary>
    public static string Of(ClassTypes building) => building switch
    {
        ClassTypes.MobTrain => "AMMO_TRAIN_BG",
        ClassTypes.MercTrain => "PUB_TRAIN_BG",
        ClassTypes.MobResearch => "WORKSHOP_MOB_BG",
        ClassTypes.MercResearch => "WORKSHOP_MERC_BG",
        ClassTypes.BossResearch => "WORKSHOP_BOSS_BG",
        ClassTypes.TownCenter => "MANSION_BG",
        _ => Market,
    };
}
