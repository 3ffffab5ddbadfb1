/*
 * Fires its sprays one after another and then its charged blasts. Perform first gives SetRest the
 * planned length of the whole attack, then awaits Spray and Channel in turn. The blast reference
 * ties the charge together: SpawnHiddenBullet fills it, Channel goes on until it is empty, and
 * Relax removes a blast that is left.
 */
#include "game/bosses/zone_12/mini_boss_12_tail_fire.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_12/mini_boss_12.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/hidden_explosion_bullet.h"

namespace ZD {

static const engine::Registered<MiniBoss12TailFire> registered;

void MiniBoss12TailFire::Fields(engine::FieldList& f) {
  PacingWeapon::Fields(f);
  f.Required("gunBase", gunBase)("tailFireTrigger", tailFireTrigger)("startDelay", startDelay);
  f("attackDelay", attackDelay)("animDelay", animDelay)("normalAttackNumb", normalAttackNumb);
  f("normalAttackMinBullet", normalAttackMinBullet)("normalAttackMaxBullet", normalAttackMaxBullet);
  spread.Fields(f);
  f("channelingAttackNumb", channelingAttackNumb);
  f("channelingDelay", channelingDelay)("channelingBulletDamageMultiple", channelingBulletDamageMultiple);
  f.Required("hiddenBulletPrefab", hiddenBulletPrefab)("radiusAttack", radiusAttack)("layerHit", layerHit);
  f("playerDamageRatio", playerDamageRatio)("fxChanneling", fxChanneling)("fxExplose", fxExplose);
  f("fxGroundDent", fxGroundDent)("scaleFxExplose", scaleFxExplose)("fxGrounDentScale", fxGrounDentScale);
  f("channelingSfx", channelingSfx)("exploseSfx", exploseSfx);
}

engine::Routine MiniBoss12TailFire::Perform() {
  // The sum has to follow the waits in Spray and Channel, so a delay changed there must be changed
  // here. With the defaults it is 1 + 1.25 * 3 + 3 * 1 = 7.75 s.
  SetRest({MiniBoss12::TAIL_FIRE, MiniBoss12::TAIL_FIRE + 1},
          startDelay + (attackDelay + animDelay) * static_cast<float>(normalAttackNumb) +
              (attackDelay + channelingDelay) * static_cast<float>(channelingAttackNumb));
  co_await engine::Seconds(startDelay);
  for (int i = 0; i < normalAttackNumb; ++i) co_await Spray();
  for (int i = 0; i < channelingAttackNumb; ++i) co_await Channel();
}

engine::Routine MiniBoss12TailFire::Spray() {
  PlayFxAt(gunBase->transform.Position());
  WhipTail();
  co_await engine::Seconds(animDelay);
  // With the defaults this gives 5 to 14 bullets. They are fired with no wait between them, so
  // their drawn speeds and angles are what sets them apart.
  for (int more = engine::RandomInt(normalAttackMinBullet, normalAttackMaxBullet); more > 0; --more) {
    const float speed = spread.DrawSpeed();
    Fire(gunBase->transform.Position(), speed, spread.DrawAngle(0, 0, transform.Angle()));
  }
  co_await engine::Seconds(attackDelay);
}

engine::Routine MiniBoss12TailFire::Channel() {
  PlayChannelingFX();
  SpawnHiddenBullet();
  // Kept outside the loop because the dent is put here after the blast has gone and can no longer
  // be asked for its position.
  engine::Vec3 place = gunBase->transform.Position();
  bool hasWhipped = false;
  // The life of the blast ends this loop, not the clock; elapsed just times the whip.
  for (float elapsed = 0; blast; elapsed += engine::DeltaTime()) {
    // With the defaults the tail whips once 1.75 s have passed, 0.25 s before the charge is over.
    // The flag is not touched until then, and afterwards it keeps the whip from coming again.
    if (elapsed > channelingDelay - animDelay && !std::exchange(hasWhipped, true)) WhipTail();
    // Without a target the blast stays at the last place found.
    if (const engine::Object* target = OwnerTarget())
      place = Owner->transform.ToWorld({0, (target->transform.Position() - transform.Position()).Length()});
    blast->MoveTo(place);
    co_await engine::NextFrame();
  }
  engine::PlayOnce(exploseSfx);
  if (fxGroundDent) Utils::Spawn(*fxGroundDent, place).transform.SetScale(fxGrounDentScale);
  co_await engine::Seconds(attackDelay);
}

void MiniBoss12TailFire::SpawnHiddenBullet() {
  blast = Utils::Spawn(*hiddenBulletPrefab, gunBase->transform.Position());
  blast->SetUp(channelingBulletDamageMultiple * damage, playerDamageRatio, radiusAttack, layerHit, Owner.Get());
  // Channel times its whip by channelingDelay as well, so the bullet has to be given the same
  // value.
  blast->timeWarning = channelingDelay;
  blast->effectAttack = fxExplose;
  blast->scaleFxAttack = {scaleFxExplose, scaleFxExplose, 1};
  blast->Shot();
}

void MiniBoss12TailFire::PlayChannelingFX() {
  engine::PlayOnce(channelingSfx);
  if (!fxChanneling) return;
  engine::Transform& effect = Utils::Spawn(*fxChanneling, gunBase->transform.Position(), 0, &object).transform;
  effect.SetLocalAngle(rotateFx - angle);
  effect.SetLocalScale(scale);
}

void MiniBoss12TailFire::WhipTail() const {
  if (baseGunAnimator) baseGunAnimator->Trigger(tailFireTrigger);
}

void MiniBoss12TailFire::Relax() {
  // The blast is an object of its own and would go on charging if the routine were stopped
  // halfway. After a full run the reference is empty and nothing happens.
  if (blast) Utils::Despawn(blast->object);
}

}  // namespace ZD
