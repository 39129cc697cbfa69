namespace Zanth.Block;

/// <summary>Loads the puzzle's templates and sprites.</summary>
public static class BlockAssets
{
    public const string CellTemplate = "block/prefab/prefab_block.prefab",
        CollectItemTemplate = "block/prefab/prefab_collect_item.prefab";

    /// <summary>The sprites are cached, because a preview changes them while a piece is dragged and must not allocate.</summary>
    static readonly PerRun<Dictionary<(string Family, int Number), Sprite>> sprites = new(static () => []);

    public static SceneObject Template(string path) => Load<SceneObject>(path);

    public static SceneObject GemLight(BlockCollectType gem) => Template($"block/Effect/collect/Fx_{gem}_light.prefab");

    public static Sprite Cell(int colour) => Numbered("block_", colour);

    public static Sprite GemCell(int gem) => Numbered("collect_item_", gem);

    public static Sprite Gem(BlockCollectType gem) => Numbered("collect_item_b", (int)gem);

    /// <summary>Decodes the sounds and packs the sprites into the atlas behind the curtain, so that no move has to wait for them.</summary>
    public static void Preload()
    {
        sprites.Value.Clear();
        var gems = Enumerable.Range(1, BlockGameDef.GemTypeCount);
        Engine.Atlas.Preload([.. Enum.GetValues<BlockColor>().Select(static colour => Cell((int)colour)), .. gems.Select(GemCell)]);
        for (int step = 0; step < BlockGameDef.ComboSoundCount; step++)
            Load<SoundClip>(string.Format(AudioRes.BLOCK_COMBO, step));
        foreach (string sound in (string[])[AudioRes.BLOCK_PICK, AudioRes.BLOCK_PUT_IN, AudioRes.BLOCK_PUT_DOWN, AudioRes.BLOCK_BEGIN])
            Load<SoundClip>(sound);
    }

    /// <summary>Packs all that an effect draws into the atlas.</summary>
    public static void Preload(SceneObject effect)
    {
        var pictures = effect.GetAllInChildren<Image>(inactive: true).Select(static image => image.Sprite);
        var particles = effect.GetAllInChildren<Particles>(inactive: true).SelectMany(static system => system.Sprites);
        var digits = effect
            .GetAllInChildren<Text>(inactive: true)
            .Where(static text => text.SpriteSheet != null)
            .Select(static text => InlineIcons.Source?.Invoke(text.SpriteSheet, "0")?.Sprite);
        Engine.Atlas.Preload(pictures.Concat(particles).Concat(digits).OfType<Sprite>());
    }

    static Sprite Numbered(string family, int number) =>
        sprites.Value.GetValueOrDefault((family, number))
        ?? (sprites.Value[(family, number)] = Load<Sprite>($"block/Texture/{family}{number}.png"));

    static T Load<T>(string path)
        where T : EngineObject =>
        ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<T>(path, AssetBundleRes.BlockAb)
        ?? throw new FileNotFoundException($"{AssetBundleRes.BlockAb} holds no {path}");
}
