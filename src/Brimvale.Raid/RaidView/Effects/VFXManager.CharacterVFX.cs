using Brimvale.Art.Effects;
using Brimvale.Engine.Particles;

namespace BV;

public sealed partial class VFXManager
{
    /// <summary>The effects that stay on one character. Each slot holds at most one.</summary>
    public sealed class CharacterVFX(Character character)
    {
        public VFXHandle buffVFX, debuffVFX, stunVFX, rootVFX, slowVFX, fearVFX, provokeVFX, damageImmuneVFX;

        readonly Dictionary<ActiveSpell, List<VFXHandle>> lingering = [];
        VFXHandle shieldVFX, devilDealVFX;

        public Character character { get; } = character;
        public bool HasFallen { get; set; }

        CharacterBehaviour? View => SpellVFXScriptable.ViewOf(character);
        Vector3 OverTheHead => Vector3.UnitY * (character.Height.ToEngineWorld() / 4);

        public static void ClearVFX(ref VFXHandle slot)
        {
            (slot.Effect as VFX)?.StopAndDestroy();
            slot = default;
        }

        public void ApplyBuffVFX(TemporaryEffect effect, Effect vfx) => ApplyVFX(ref buffVFX, effect.durationInMS, vfx);
        public void ApplyDebuffVFX(TemporaryEffect effect, Effect vfx) => ApplyVFX(ref debuffVFX, effect.durationInMS, vfx);
        public void ApplyStunVFX(TemporaryEffect effect, Effect vfx) =>
            ApplyVFX(ref stunVFX, effect.durationInMS, vfx, View?.GetScalpTransform());
        public void ApplyRootVFX(TemporaryEffect effect, Effect vfx) => ApplyVFX(ref rootVFX, effect.durationInMS, vfx);
        public void ApplySlowVFX(TemporaryEffect effect, Effect vfx) => ApplyVFX(ref slowVFX, effect.durationInMS, vfx);
        public void ApplyFearVFX(TemporaryEffect effect, Effect vfx) =>
            ApplyVFX(ref fearVFX, effect.durationInMS, vfx, View?.GetScalpTransform(), OverTheHead);

        public void ApplyProvokeVFX(CharacterTauntData characterTauntData, Effect vfx) =>
            ApplyVFX(ref provokeVFX, characterTauntData.GetTauntDuration(), vfx, View?.GetScalpTransform(), OverTheHead);

        public void ApplyDamageImmuneVFX(TemporaryEffect effect, Effect vfx) =>
            ApplyVFX(ref damageImmuneVFX, effect.durationInMS, vfx, View?.GetMiddleTransform());

        /// <summary>
        /// A status that shows already only gets the new duration. Milliseconds; with 0 a new effect stays until it is cleared.
        /// </summary>
        public void ApplyVFX(ref VFXHandle slot, int duration, Effect vfx, SceneNode? anchor = null, Vector3 offset = default)
        {
            // One that is already fading could not be brought back by a new timer.
            if (slot.Effect is VFX { particleSystem.IsEmitting: true } showing)
            {
                showing.WaitForDestroy(duration / 1000f);
                return;
            }
            if (View is not { } view) return;
            var fresh = VFXPool.Take(vfx).Around(character);
            fresh.SetScaleFactor(2 * character.Radius.ToEngineWorld());
            fresh.Play(anchor ?? view.Place, offset, duration / 1000f);
            slot = fresh.Handle;
        }

        public void ClearBuffVFX() => ClearVFX(ref buffVFX);
        public void ClearDebuffVFX() => ClearVFX(ref debuffVFX);
        public void ClearStunVFX() => ClearVFX(ref stunVFX);
        public void ClearRootVFX() => ClearVFX(ref rootVFX);
        public void ClearSlowVFX() => ClearVFX(ref slowVFX);
        public void ClearFearVFX() => ClearVFX(ref fearVFX);
        public void ClearProvokeVFX() => ClearVFX(ref provokeVFX);
        public void ClearDamageImmuneVFX() => ClearVFX(ref damageImmuneVFX);

        /// <summary>The end of a fight lifts what hurts, one by one, and has no event for that.</summary>
        public void ClearMalusVFX()
        {
            ClearDebuffVFX();
            ClearStunVFX();
            ClearRootVFX();
            ClearSlowVFX();
            ClearFearVFX();
            ClearProvokeVFX();
        }

        public void ClearAllVFX()
        {
            ClearBuffVFX();
            ClearMalusVFX();
            ClearDamageImmuneVFX();
            ClearVFX(ref shieldVFX);
            ClearVFX(ref devilDealVFX);
            foreach (var effects in lingering.Values) Cancel(effects);
            lingering.Clear();
        }

        /// <summary>Every hit of a spell announces it again; it shows once.</summary>
        internal void Linger(ActiveSpell spell, SpellVFXScriptable look)
        {
            if (!lingering.ContainsKey(spell)) look.PlayLingeringVFX(character, lingering[spell] = []);
        }

        internal void StopLingering(ActiveSpell spell)
        {
            if (lingering.Remove(spell, out var effects)) Cancel(effects);
        }

        internal void ShowWhatHasNoEvent()
        {
            bool present = character && !character.isDead;
            ShowWhile(present && character.shield > 0, ref shieldVFX, CommonEffects.Shield);
            ShowWhile(present && character.HasDevilDealPointsLeft(), ref devilDealVFX, WizardEffects.Pact);
        }

        void ShowWhile(bool holds, ref VFXHandle slot, Effect vfx)
        {
            if (!holds) ClearVFX(ref slot);
            else if (slot.Effect is null) ApplyVFX(ref slot, 0, vfx, View?.GetMiddleTransform());
        }
    }
}
