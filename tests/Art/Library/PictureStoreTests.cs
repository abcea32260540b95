/*
 * Checks how pictures are found, drawn and stored on disk. PictureBuild writes a fixed list of
 * them into one folder; PictureStore reads that folder first, draws what is missing and keeps it
 * in a second one. PictureFile.Plain brings the many names of a picture down to one, on which both
 * rely. Tests often overwrite a file with a single byte, to see whether it is read or drawn anew.
 */
namespace Orvo.Art.Tests;

public sealed class PictureStoreTests : IDisposable
{
    const string Known = "2DImage/Battle/Other/IconAlly";

    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees the files of another.
    /// </summary>
    readonly TempFolder _folder = new();

    string Drawn => _folder["drawn"];
    /// <summary>
    /// Only the path is made here. Several tests take the existence of this folder as the sign that
    /// the store has kept something.
    /// </summary>
    string Kept => _folder["kept"];

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("../secret.png")]
    [InlineData("img/../../secret")]
    [InlineData("card/chara/..")]
    [InlineData("/etc/passwd")]
    [InlineData("C:/secret.png")]
    [InlineData("card\\..\\secret")]
    [InlineData("img//etc/passwd")]
    [InlineData("")]
    [InlineData("no/such/picture")]
    public void PathsThatLeadElsewhereGiveNothing(string path)
    {
        // This real file lies beside both folders, so that a path that climbs out of them would
        // have something to find.
        File.WriteAllBytes(_folder["secret.webp"], [1]);
        Assert.Null(PictureStore.SizeOf(path));
        Assert.Null(new PictureStore(Drawn, Kept).Find(path));
        Assert.False(Directory.Exists(Kept));
    }

    [Fact]
    public async Task AnUnknownIdIsDrawnOnceAndKept()
    {
        var store = new PictureStore(Drawn, Kept);
        // Four requests at once must get equal bytes and leave a single file.
        byte[]?[] first = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => store.Load("img/guild/role/77.png")));
        Assert.All(first, bytes => Assert.Equal(first[0], bytes));
        Assert.Equal(SKBitmap.DecodeBounds(first[0]).Size, PictureStore.SizeOf("img/guild/role/77.png"));
        string file = Assert.Single(Directory.GetFiles(Kept, "*", SearchOption.AllDirectories));
        // Getting the 7 back shows that the kept file is read, and that the name without "img/"
        // and ending means the same picture.
        File.WriteAllBytes(file, [7]);
        Assert.Equal([7], store.Find("guild/role/77"));
    }

    [Theory]
    [InlineData("img/card/chara/100/1001_thumb.png", true)]
    [InlineData("img/card/chara/203/2031_b23_m.png", true)]
    [InlineData("img/ship/fighter2001_m.png", true)]
    [InlineData("img/card/chara/999/9999_m.png", false)]
    [InlineData("img/anything_b66_ll.png", false)]
    [InlineData("img/card/chara/100/1001_b65_ll.png", false)]
    [InlineData("img/elsewhere/1001_ll.png", false)]
    public void AServerDrawsNoCardsThatItDoesNotHave(string path, bool isDrawn)
    {
        // With inventsCards off, known ids are still drawn and kept, while refused paths leave no
        // folder behind.
        Assert.Equal(isDrawn, new PictureStore(Drawn, Kept, inventsCards: false).Find(path) != null);
        Assert.Equal(isDrawn, Directory.Exists(Kept));
    }

    [Fact]
    public void PicturesOfFirstUseDoNotFillTheDisk()
    {
        var store = new PictureStore(Drawn, Kept);
        Directory.CreateDirectory(Path.Combine(Kept, PictureStore.Version));
        // Leaves room for one more file. Both pictures asked for next must be found, yet the count
        // may not pass MostKept.
        for (int i = 0; i < PictureStore.MostKept - 1; i++)
            File.WriteAllText(Path.Combine(Kept, PictureStore.Version, $"{i}"), "");
        Assert.All(["guild/role/77", "guild/role/78"], path => Assert.NotNull(store.Find(path)));
        Assert.Equal(PictureStore.MostKept, Directory.GetFiles(Kept, "*", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void PicturesOfTheBuildComeFirstAndOnlyChangesAreDrawn()
    {
        // Run returns how many pictures it drew, so a second run with the same list gives 0.
        int Build(params string[] paths) => new PictureBuild(Drawn, _folder.Path, paths).Run();
        Assert.Equal(2, Build(Known, "icon/home"));
        Assert.Equal(0, Build(Known, "icon/home"));
        string file = Path.Combine(Drawn, Known + ".webp");
        Assert.Equal(File.ReadAllBytes(file), PictureFile.Draw(Known));
        File.Delete(file);
        Assert.Equal(1, Build(Known));
        // A picture that is no longer in the list loses its file.
        Assert.False(File.Exists(Path.Combine(Drawn, "icon/home.webp")));
        File.WriteAllBytes(file, [9]);
        Assert.Equal([9], new PictureStore(Drawn).Find(Known));
    }

    [Fact]
    public void ANewNameOrStrengthInTheTableDrawsNoCardAnew()
    {
        int Build() => new PictureBuild(Drawn, _folder.Path, ["card/chara/100/1001_ms"]).Run();
        Assert.Equal(1, Build());
        Directory.CreateDirectory(Path.Combine(_folder.Path, "assets/cards"));
        // The table appears only between the two runs. Its text alone must not make the build draw
        // the card again.
        File.WriteAllText(Path.Combine(_folder.Path, CardLook.Table), "The looks are the same");
        Assert.Equal(0, Build());
    }

    [Fact]
    public void ClearingAwayAnOldNameSparesThePictureItNowMeans()
    {
        Directory.CreateDirectory(Path.Combine(Drawn, "card/chara/100"));
        // Records a picture under the old name 1001_m, which Plain now turns into 1001_l. Clearing
        // away by the plain name would delete the picture that this run has just drawn.
        File.WriteAllText(Path.Combine(Drawn, "drawn.txt"), "card/chara/100/1001_m\told");
        File.WriteAllBytes(Path.Combine(Drawn, "card/chara/100/1001_m.webp"), [1]);
        new PictureBuild(Drawn, _folder.Path, ["card/chara/100/1001_l"]).Run();
        Assert.Equal("1001_l.webp", Path.GetFileName(Assert.Single(Directory.GetFiles(Drawn, "*.webp", SearchOption.AllDirectories))));
    }

    /// <summary>
    /// Language folders, "img/" and endings fall away, and numbers of backgrounds get three digits.
    /// Sizes of cards are merged, so _m becomes _l and _s becomes _ms, but the _s of a shop picture
    /// is part of its name and stays.
    /// </summary>
    [Theory]
    [InlineData("img/unity/banner/de/siege_of_karrow.png", "unity/banner/siege_of_karrow")]
    [InlineData("img/background/004.png", "2DImage/Battle/Background/BattleBg004")]
    [InlineData("img/card/chara/100/1001_m.png", "card/chara/100/1001_l")]
    [InlineData("img/card/chara/202/2025_b22_m.png", "card/chara/202/2025_l")]
    [InlineData("img/card/chara//7_s.png", "card/chara/7_ms")]
    [InlineData("img/shop/crystal_pack_a_s.png", "shop/crystal_pack_a_s")]
    [InlineData("2DImage/Battle/Background/BattleBg0011", "2DImage/Battle/Background/BattleBg011")]
    public void ServersNameTheSamePictures(string asked, string own) => Assert.Equal(own, PictureFile.Plain(asked));

    /// <summary>
    /// Cards keep the ratio 7 to 10 in both sizes, while the vehicle is wider at the same height:
    /// 672 in place of 448.
    /// </summary>
    [Theory]
    [InlineData("card/chara/100/1001_m", 448, 640)]
    [InlineData("card/chara/100/1001_ms", 140, 200)]
    [InlineData("card/vehicle/203/2031_b23_m", 672, 640)]
    [InlineData("2DImage/Battle/Background/BattleBg001", 1080, 1920)]
    public void EveryPathHasItsSize(string path, int width, int height) => Assert.Equal(new SKSizeI(width, height), PictureStore.SizeOf(path));
}
