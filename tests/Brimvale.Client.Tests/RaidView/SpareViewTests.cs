using System.Numerics;
using Brimvale.Client.Onboarding;
using Brimvale.Engine.Rendering;

namespace Brimvale.Client.Tests.RaidView;

/// <summary>Components that no scene of the game holds.</summary>
public sealed class SpareViewTests : IDisposable
{
    readonly HeadlessRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void Followers_keep_to_another_node_and_a_tilted_device_sways_its_own()
    {
        var leader = new SceneNode { Position = new(1, 2, 3), Rotation = Rotations.Euler(0, 90, 0), LocalScale = new(2) };
        SceneNode follower = new(), glued = new(), held = new(), watcher = new(), swaying = new();
        follower.Attach(new SimpleParent { parent = leader, followFactor = new(1, 0, 1), positionOffset = Vector3.UnitY });
        glued.Attach(new ParentConstraint { anchor = leader, localPosition = Vector3.UnitZ });
        leader.Add(held).Attach(new ForceRotation { targetRotation = new(0, -90, 0) });
        watcher.Attach(new SimpleLookAt { target = leader, lockYRotation = true });
        var tilted = new Gyroscope { Attitude = new(0.5f, 0.25f, 0, 0) };
        swaying.Attach(new TestGyro(tilted) { clampY = 60, lerpFactor = 1000 });

        run.Step(2);

        AssertNear(new(1, 1, 3), follower.Position);
        AssertNear(new(3, 2, 3), glued.Position);
        AssertNear(-Vector3.UnitX, held.Forward);
        AssertNear(Vector3.Normalize(new(1, 0, 3)), watcher.Forward);
        AssertNear(new(25, 60, 0), swaying.Position);
        swaying.Destroy();
        run.Step();
        Assert.False(tilted.Enabled);
    }

    [Fact]
    public void All_eyes_change_their_material_and_get_their_own_back()
    {
        var hero = Templates.Instantiate(() => CharacterTemplates.Hero(female: true)).Node.Get<CharacterAppearance>()!;
        var cheat = new Node().Attach(new EyesCheat(Material.Scenery, Material.Liquid, Material.Foliage));
        run.Step();
        cheat.SetShader2();
        Assert.Equal([Material.Liquid, Material.Liquid, Material.Figure], Worn());
        EyesCheat.ResetShader();
        Assert.All(Worn(), material => Assert.Equal(Material.Figure, material));

        Material[] Worn() => [hero.leftEyeRenderer.Material, hero.rightEyeRenderer.Material, hero.headMeshRenderer.Material];
    }

    [Fact]
    public void A_second_speaker_wears_what_the_first_went_without()
    {
        var scene = Scene3D_RPDialog.Create(new Node());
        scene.SetupCharacter(new());
        Assert.False(scene.currentCharacter!.bodyChestMeshRenderer.Enabled);
        scene.SetupCharacter(new() { topEquipment = new(EquipmentType.Chest, LookAssets.Head(female: false)) });
        Assert.True(scene.currentCharacter.bodyChestMeshRenderer.Enabled);
    }

    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.InRange(Vector3.Distance(expected, actual), 0, 0.001f);

    sealed class Gyroscope : IGyroscope
    {
        public bool Enabled { get; set; }
        public Quaternion Attitude { get; init; }
    }
}
