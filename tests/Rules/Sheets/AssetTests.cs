using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

public class AssetTests
{
    [Fact]
    public void Assets_know_their_group_or_a_blank_one()
    {
        var assets = new AssetsGameData(
            Documents.Read(
                """
                "addressablesGroups": {"ring": {"id": "ring", "bundleMode": "PackTogether"}},
                "assets": {
                    "bell": {"id": "bell", "path": "sounds/bell", "group": "ring", "label": ["sound"]},
                    "rope": {"id": "rope", "path": "props/rope", "group": "gone"}}
                """
            )
        );

        Assert.Equal("PackTogether", assets.GetByIdAssetsDefinition("bell")?.AddressableGroup.BundleMode);
        var rope = assets.GetByIdAssetsDefinition("rope");
        Assert.Equal(("props/rope", null, 0), (rope?.Path, rope?.AddressableGroup.Id, rope?.Labels.Count));
        Assert.Equal(["bell", "rope"], assets.SourceData.Keys);
        Assert.True(assets.CampaignExist("rope"));
        Assert.Null(assets.GetByIdAssetsDefinition("post"));
    }
}
