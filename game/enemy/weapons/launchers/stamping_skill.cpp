/*
 * Drops rocks with growing shadows around a centre, after an animation and a delay. Stamp runs as
 * a routine: it waits, plays the effects, settles the centre, and then either drops one batch or
 * waits through Rain, which drops batch after batch. Both end in Drop, which draws kind, time and
 * place for one rock and has DropRock start its fall.
 */
#include "game/enemy/weapons/launchers/stamping_skill.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/explosives/area_bullets.h"

namespace ZD {

static const engine::Registered<StampingSkill> registered;

using engine::Vec2;

constexpr int MOST_DRAWS = 30;  // of a place: the whole zone may lie too near

RockDrop& DropRock(Weapon& weapon, const RockDrop& original, const engine::Object& shadow, Vec2 place, float height,
                   float seconds, const engine::Curve& ease) {
  RockDrop& rock = Utils::Spawn(original, place + Vec2(0, height));
  rock.weapon = weapon;
  rock.OwnerBase = weapon.Owner;
  rock.shadow = Utils::Spawn(shadow, place);
  // The rock reports its landing only when the move ends. It is returned with that move already
  // set up, so the caller fills in damage and radius while it is still above.
  const auto land = [&rock] { rock.DropOnGround(rock.Shooter()); };
  engine::MoveTo(rock.transform, place, seconds).Ease(ease).OnComplete({&rock, land});
  return rock;
}

void StampingSkill::Rocks::Fields(engine::FieldList& f) {
  f("minRock", minRock)("maxRock", maxRock)("dropZoneRadius", dropZoneRadius)("dmgRadius", dmgRadius);
  f("dropTime", dropTime)("dropTimeRandomRange", dropTimeRandomRange)("dropCurve", dropCurve);
  f("shadowStartScale", shadowStartScale)("shadowStartOpacity", shadowStartOpacity);
}

void StampingSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  rocks.Fields(f);
  f.Required("rockPrfs", rockPrfs).Required("rockShadow", rockShadow)("yOffSet", yOffSet);
  f("dropAtPlayerPos", dropAtPlayerPos)("dropCenter", dropCenter)("dropZoneIgnore", dropZoneIgnore);
  f("rockRainDrop", rockRainDrop)("timeDrop", timeDrop)("dropIntervalMin", dropIntervalMin);
  f("dropIntervalMax", dropIntervalMax)("minRockPerTime", minRockPerTime)("maxRockPerTime", maxRockPerTime);
  f("anim", anim)("animTriggerString", animTriggerString)("animDelay", animDelay)("timeCamShake", timeCamShake);
  f("camShakeStrong", camShakeStrong)("gunSfx", gunSfx)("fxGun", fxGun)("scaleFXGun", scaleFXGun);
}

void StampingSkill::OnDisabled() {
  // Ends a stamp that is still in its delay, or a rain halfway, so that a disabled weapon drops no
  // further batch.
  StopRoutines();
  Weapon::OnDisabled();
}

engine::Routine StampingSkill::Stamp() {
  if (anim) anim->Trigger(animTriggerString);
  co_await engine::Seconds(animDelay);
  PlayFX(transform.Position());
  // Looked up after the delay, so the rocks follow a player who moved during the animation. A rain
  // then keeps this centre for all its batches.
  const engine::Object* target = dropAtPlayerPos ? OwnerTarget() : nullptr;
  const Vec2 center = target ? target->transform.Position() : transform.Position() + dropCenter;
  if (rockRainDrop)
    co_await Rain(center);
  else
    DropAll(center, rocks.minRock, rocks.maxRock);
}

void StampingSkill::PlayFX(const engine::Vec3& position) {
  engine::PlayOnce(gunSfx);
  if (fxGun) Utils::Spawn(*fxGun, position, 0, &object).transform.SetLocalScale(scaleFXGun);
  if (GameplayManager::Instance) GameplayManager::Instance->CamShake(timeCamShake, camShakeStrong);
}

engine::Routine StampingSkill::Rain(Vec2 center) {
  // A pause comes before each batch, the first one too.
  for (const float pause : Utils::PausesFor(rocks.dropTime, dropIntervalMin, dropIntervalMax)) {
    co_await engine::Seconds(pause);
    DropAll(center, minRockPerTime, maxRockPerTime);
  }
}

void StampingSkill::DropAll(Vec2 center, int least, int most) {
  // The upper end is left out of the draw, hence the + 1: 10 and 20 give 10 to 20 rocks. A draw of
  // 0 or less drops none.
  for (int left = engine::RandomInt(least, most + 1); left > 0; --left) Drop(center);
}

void StampingSkill::Drop(Vec2 center) {
  const int kind = engine::RandomInt(0, static_cast<int>(rockPrfs.size()));
  // Half to each side: a range of 0.4 around a fall of 1 second gives 0.8 to 1.2.
  const float stray = rocks.dropTimeRandomRange / 2;
  const float seconds = (rockRainDrop ? timeDrop : rocks.dropTime) + engine::RandomFloat(-stray, stray);
  Vec2 place;
  int draws = 0;
  // Draws until the place is at least dropZoneIgnore from the weapon itself, which need not be the
  // centre. After 30 places in vain this rock is left out, so a batch may be smaller than the
  // number drawn for it.
  do {
    if (++draws > MOST_DRAWS) return;
    place = center + engine::RandomInCircle(rocks.dropZoneRadius);
  } while ((place - transform.Position()).Length() < dropZoneIgnore);

  // The same index picks rock and shadow, so rockShadow must be as long as rockPrfs: at() throws
  // on a missing entry.
  RockDrop& rock = DropRock(*this, *rockPrfs.at(kind), *rockShadow.at(kind), place, yOffSet, seconds, rocks.dropCurve);
  rock.damage = damage;
  rock.dmgRadius = rocks.dmgRadius;
  auto& shadow = rock.shadow->Need<engine::SpriteRenderer>();
  shadow.transform.SetScale(rocks.shadowStartScale);
  shadow.color = engine::Color().WithAlpha(rocks.shadowStartOpacity);
  // Same seconds and same curve as the fall, so the shadow reaches full opacity and size just as
  // the rock comes down. Change one and the shadow no longer tells when it lands.
  engine::FadeTo(shadow, 1, seconds).Ease(rocks.dropCurve);
  engine::ScaleTo(shadow.transform, 1, seconds).Ease(rocks.dropCurve);
}

}  // namespace ZD
