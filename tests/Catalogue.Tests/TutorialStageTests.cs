using Content;

namespace Catalogue.Tests;

public sealed class TutorialStageTests
{
    static readonly Items Catalogue = Items.Read(Json.Parse(MasterFile.Text));

    [Theory]
    [InlineData("c=5000 p=100", "tc TC_L1 _tut_assign=0; pub01 PUB_L1 _dfmrc=1", TutorialStage.Welcome)]
    [InlineData("c=5000 p=100", "tc TC_L1 _tut_assign=0; pub01 PUB_L1", TutorialStage.BossFight)]
    [InlineData("ac=1 c=9000 p=400", "tc TC_L1 _tut_assign=0", TutorialStage.ProductLab)]
    [InlineData("ac=1 c=8000 p=400", "tc TC_L1 _tut_assign=0; lab LAB_L1 building", TutorialStage.ProductLab)]
    [InlineData("ac=1 c=8000 p=400", "tc TC_L1 _tut_assign=0; lab LAB_L1", TutorialStage.Mercs)]
    [InlineData("ac=1 trsmr=6 c=8000", "tc TC_L1 _tut_assign=0; lab LAB_L1", TutorialStage.Raid)]
    [InlineData("ac=2 trsmr=6 c=9000", "tc TC_L1 _tut_assign=0; lab LAB_L1", TutorialStage.Mansion)]
    // The income from the first collection is needed before the mansion can be upgraded.
    [InlineData("ac=2 trsmr=6 c=0", "tc TC_L1 _tut_assign=0; lab LAB_L1; taco01 TACO_SHOP_L1 _first_till=1", TutorialStage.Thugs)]
    // Or the mansion has to wait for a free builder.
    [InlineData("ac=2 trsmr=6 c=9000 bcm=2 bc=2", "tc TC_L1 _tut_assign=0; lab LAB_L1; taco01 TACO_SHOP_L1 _first_till=1", TutorialStage.Thugs)]
    [InlineData("ac=2 trsmr=6 c=9000 bcm=2 bc=2", "tc TC_L1 _tut_assign=0 upgrading; lab LAB_L1", TutorialStage.Mansion)] // in progress
    // No training in a building that is being upgraded.
    [InlineData("ac=1 c=8000 p=400", "tc TC_L1 _tut_assign=0; lab LAB_L1; pub01 PUB_L1 upgrading", TutorialStage.Raid)]
    [InlineData("ac=2 trsmr=6 c=9000 s=60", "tc TC_L2 _tut_assign=0; lab LAB_L1; am01 AMMO_SHOP_L1 upgrading", TutorialStage.Jobs)]
    // After the first collection, the existing thugs can do jobs.
    [InlineData("ac=2 trsmr=6 c=0 s=60", "tc TC_L1 _tut_assign=0; lab LAB_L1; taco01 TACO_SHOP_L1", TutorialStage.Jobs)]
    // No thug is free to guard the mansion.
    [InlineData("ac=2 trsmr=6 trsmb=3 c=9000 s=60", "tc TC_L2 _tut_assign=0; lab LAB_L1", TutorialStage.Jobs)]
    [InlineData("ac=2 trsmr=6 trsmb=3 c=9000 s=5", "tc TC_L2 _tut_assign=0; lab LAB_L1", TutorialStage.None)] // not enough stamina
    [InlineData("ac=2 trsmr=6 trsmb=3 mic=2 c=9000", "tc TC_L2 _tut_assign=0; lab LAB_L1", TutorialStage.None)]
    [InlineData("ac=2 trsmr=6 trsmb=3 c=9000", "tc TC_L2; lab LAB_L1", TutorialStage.None)] // players from before this stage existed
    [InlineData("ac=1 c=0 p=0", "tc TC_L1 _tut_assign=0", TutorialStage.Raid)] // cannot afford a lab, so a raid comes first
    public void The_next_tutorial_stage_depends_on_the_players_progress(string stats, string hood, TutorialStage stage)
    {
        int thug = Catalogue.GetItemByName("MOB_1_L1")!.itemId;
        Json thugs = new() { [$"{thug}"] = 3, [$"{thug}a"] = 3 };
        var player = new Player(Catalogue) { IsTutorialActive = true, Units = new() { ["mc01"] = thugs } }.Has(stats);
        foreach (string thing in hood.Split("; "))
        {
            string[] words = thing.Split(' ');
            Json marks = Json.NewObject();
            foreach (string mark in words[2..].Where(static word => word.Contains('=')))
                marks[mark.Split('=')[0]] = int.Parse(mark.Split('=')[1], null);
            player.Hood.Add(new(words[0], Catalogue.GetItemByName(words[1])!, 0, 0,
                IsFirstBuild: words.Contains("building"), IsUpgrading: words.Contains("upgrading"), Marks: marks));
        }
        Assert.Equal(stage, Catalogue.GetTutorialStage(player, status: 28));
        Assert.Equal(TutorialStage.None, Catalogue.GetTutorialStage(player, Items.TutorialOver));
    }
}
