/*
 * Bakes small sculptures and checks the meshes by geometry instead of comparing them with stored
 * ones. A ball shows that the surface is closed, round and turned outwards, a pair of arms shows
 * that mirrored shapes hang on mirrored bones, and a sculpture with far too many vertices shows
 * that baking refuses it.
 */
using System.Numerics;
using Engine.Sculpting;

namespace Engine.Tests.Sculpting;

public class SculptorTests
{
    private static readonly Sculpture s_ball = new("ball", (s, _) => s.Lump(0xFF0000).Ball(0, 1, 0, .5f));

    [Fact]
    public void A_ball_is_closed_true_to_its_radius_and_faces_outwards()
    {
        ModelMesh mesh = Sculptor.Bake(s_ball);
        var middle = new Vector3(0, 1, 0);
        Assert.All(mesh.Vertices, v => Assert.Equal(.5f, Vector3.Distance(v.Position, middle), .006f));
        // Dividing by the radius gives the outward direction at length 1, so the product is the
        // cosine of the angle; .99 allows about 8 degrees.
        Assert.All(mesh.Vertices, v => Assert.True(Vector3.Dot(v.Normal, (v.Position - middle) / .5f) > .99f));

        // Holds edges with their direction. Triangle 0, 1, 2 adds 0-1, 1-2 and 2-0; Add fails if
        // one comes twice, and the last check wants 1-0 from a neighbour. Together they leave no
        // hole and no triangle wound the wrong way.
        var edges = new HashSet<(int, int)>();
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position;
            Vector3 b = mesh.Vertices[mesh.Indices[i + 1]].Position;
            Vector3 c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), a - middle) > 0);
            for (int j = 0; j < 3; j++)
                Assert.True(edges.Add((mesh.Indices[i + j], mesh.Indices[i + (j + 1) % 3])));
        }
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
    }

    [Fact]
    public void Mirrored_shapes_follow_mirrored_bones()
    {
        var bones = new Skeleton();
        bones.PlacePair("armL", "root", new Vector3(1, 1, 0));
        var sculpture = new Sculpture(
            "arms",
            (s, _) =>
                s.Sym(() =>
                    s.Bone("armL")
                        .Lump(0xFFFFFF)
                        .Bend(new Vector3(1, 1, 0), new Vector3(1.5f, 1, 0), new Vector3(2, 1, 0), .2f, .1f, 3, "tipL")
                ),
            bones
        );
        ModelMesh mesh = Sculptor.Bake(sculpture);

        foreach (Bone left in mesh.Bones.Where(b => b.Name.EndsWith('L')))
        {
            Bone right = mesh.Bones.Single(b => b.Name == Skeleton.Mirror(left.Name));
            Assert.Equal(left.Rest with { X = -left.Rest.X }, right.Rest);
            // Parents are compared by mirrored name because their indices differ; a middle bone
            // such as "root" has to mirror to itself.
            Assert.Equal(Skeleton.Mirror(mesh.Bones[left.Parent].Name), mesh.Bones[right.Parent].Name);
        }
        Assert.Contains(mesh.Bones, b => b.Name == "tip2R");
        // The low byte of Bones is an index into the mesh's bones. The arms stay well clear of x =
        // 0, so the sign of X tells the side.
        Assert.All(
            mesh.Vertices,
            v => Assert.EndsWith(v.Position.X > 0 ? "L" : "R", mesh.Bones[(int)(v.Bones & 255)].Name, StringComparison.Ordinal)
        );
    }

    [Fact]
    public void Too_many_vertices_are_refused_by_name()
    {
        var huge = new Sculpture(
            "mountain",
            (s, _) =>
            {
                // The balls stand 1 apart and never merge, and each is 15 cells across, so the
                // vertices add up quickly.
                for (int i = 0; i < 150; i++)
                    s.Lump(0, cell: .02f, flat: true).Ball(i, 0, 0, .15f);
            }
        );
        Assert.Contains(
            "mountain",
            Assert.Throws<InvalidOperationException>(() => Sculptor.Bake(huge)).Message,
            StringComparison.Ordinal
        );
    }
}
