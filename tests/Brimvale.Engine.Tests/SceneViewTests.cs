using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Tests;

public sealed class SceneViewTests : IDisposable
{
    readonly HeadlessRun run = new(1000, 1000);

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(0, 0, 5, 500, 500, 5)]
    [InlineData(5, 0, 5, 1000, 500, 5)]
    [InlineData(0, -2, 4, 500, 250, 4)]
    [InlineData(0, 0, -3, 500, 500, -3)]
    public void The_world_is_left_handed_and_pixels_count_from_the_lower_left(
        float x, float y, float z, float pixelX, float pixelY, float depth)
    {
        var camera = new SceneNode().Attach(new Camera { FieldOfView = 90 });
        Assert.True(Vector3.Distance(new(pixelX, pixelY, depth), camera.WorldToScreenPoint(new(x, y, z))) < 0.01f);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    [InlineData(500, 1920)]
    public void A_ray_through_a_points_pixel_meets_that_point(int width, int height)
    {
        Screen.Resize(width, height);
        var camera = new SceneNode { Position = new(3, 6, -9), Rotation = Rotations.Euler(30, -20, 0) }
            .Attach(new Camera { LensShift = new(0.1f, -0.05f) });
        var point = new Vector3(1, 0, 2);

        var ray = camera.ScreenPointToRay(camera.WorldToScreenPoint(point).AsVector2());

        Assert.True(Vector3.Distance(point, ray.OnGround!.Value) < 0.001f);
    }

    [Theory]
    [InlineData(0, 60)]
    [InlineData(59, 60)]
    [InlineData(75, 76)]
    [InlineData(144, 72)]
    [InlineData(165, 60)]
    public void Frames_suit_the_monitor_and_are_never_fewer_than_wished_for(int monitorRate, double expected) =>
        Assert.Equal(expected, Window.EvenRate(60, monitorRate));

    [Theory]
    [InlineData(true, 10, RenderProfile.Full)]
    [InlineData(true, 80, RenderProfile.Light)]
    [InlineData(false, 0, RenderProfile.Light)]
    public void Only_a_machine_that_keeps_up_gets_the_full_profile(bool hasCard, int slowFrames, RenderProfile expected)
    {
        var quality = new RenderQuality(hasCard) { Forced = null };
        for (int frame = 0; frame < 300; frame++) quality.Watch(frame < slowFrames ? 0.1f : 1 / 30f);
        Assert.Equal(expected, quality.Profile);
    }

    [Fact]
    public void A_window_that_nobody_sees_proves_no_card_slow()
    {
        var quality = new RenderQuality(hasGraphicsCard: true) { Forced = null };
        for (int second = 0; second < 300; second++) quality.Watch(1);
        Assert.Equal(RenderProfile.Full, quality.Profile);
    }

    [Fact]
    public void The_scene_shrinks_while_frames_are_late_and_does_not_go_to_and_fro()
    {
        var size = new SceneSize();
        List<float> shares = [size.Share];
        Play(2, frames: 1);
        Play(0.05f, frames: 8);
        Play(1 / 60f, frames: 600);
        Assert.Equal([1f], shares);

        // A machine that keeps up with the smaller scene only.
        for (int frame = 0; frame < 60 * 60 * 5; frame++) Play(size.Share < 1 ? 1 / 60f : 0.03f, frames: 1);
        Assert.InRange(shares.Count, 4, 14);
        Assert.All(shares, share => Assert.InRange(share, 0.8f, 1));

        Play(0.1f, frames: 600);
        Assert.InRange(shares[^1], 0.6f, 0.8f);
        Play(1 / 60f, frames: 20_000);
        Assert.Equal(1, shares[^1]);

        void Play(float seconds, int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                size.Watch(seconds);
                if (size.Share != shares[^1]) shares.Add(size.Share);
            }
        }
    }

    [Fact]
    public void Cut_scenery_keeps_every_triangle_in_pieces_that_fit_a_mesh()
    {
        var field = new MeshBuilder().Grid(260, 260, (u, v) => new(u * 50, 0, v * 50), 180, closed: false);
        Assert.Throws<ArgumentException>(() => new Mesh(field));

        var pieces = MeshCutter.Cut(field, mostTriangles: 5000);

        Assert.Equal(field.Indices.Count / 3, pieces.Sum(piece => piece.TriangleCount));
        Assert.All(pieces, piece => Assert.True(piece.Bounds.Size.Z < 15));
    }
}
