using Catalogue;

namespace Game;

/// <summary>Objects between the hood and the city: on the beach in the west, along the streets, and in the sea.</summary>
static class Shore
{
    public static IReadOnlyList<Thing> PutRim(Props props)
    {
        List<Thing> rim = [];
        for (int i = 0; i < 12; i++)
        {
            int at = BuildingArea.First + 4 * i;
            string palm = $"palm{1 + i % 3}";
            Put(i % 2 == 0 ? "lamp" : $"tree{1 + i % 2}", at + 1.5f, -25);
            Put(i % 2 == 1 ? "lamp" : palm, 24.9f, at + 1.5f);
            Put(i % 2 == 0 ? "lamp" : "bush", at + 2.5f, 24.9f);
            if (i != 3 && i is < 7 or > 9) Put(palm, -25.4f + 0.3f * (i % 3), at + 0.6f); // two places on the beach stay free for posts
            if (i % 3 == 0) Put("lamp", -24.5f, at + 2.6f);
        }
        foreach (var (name, x, z) in new[]
        {
            ("parasol", -26.9f, -21f), ("parasol", -27.8f, -17), ("cafe", -26.6f, -8),
            ("cafe", -27.4f, -4), ("cafe", -27.1f, 16), ("cafe", -27.9f, 18.5f),
            ("cafe", -26.7f, 22), ("billboard1", 17, -25.3f), ("billboard2", 25.3f, -18),
        }) Put(name, x, z);
        props.Put("chainsaw", -26.1f, 4.2f, moves: true).Attach(new ChainSawCtrl());
        return rim;

        void Put(string name, float x, float z) => rim.Add(props.Put(name, x, z));
    }

    /// <summary>Adds the pier with the big wheel, the lighthouse and the boats.</summary>
    public static void PutSea(Props props)
    {
        foreach (var (name, x, z) in new[]
        {
            ("pier", -29.5f, 1f), ("pier", -33.5f, 1), ("bigwheel", -38.5f, 1),
            ("lighthouse", -39, 22), ("sail1", -38, -14), ("sail2", -42, 11),
            ("sail1", -48, 16), ("boat", -35, -11.5f), ("boat", -35, 12),
        }) props.Put(name, x, z);
    }
}
