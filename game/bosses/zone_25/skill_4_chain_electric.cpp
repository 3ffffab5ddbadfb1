/*
 * Shoots a chain from each of two axles toward the walls and sends strikes of lightning across
 * between them. The ray cast for each chain sets distanceShoot, which limits how far that chain
 * pays out and also decides which rungs can be struck. Strikes take turns between two sets of
 * rungs, with marks shown before each. All rungs of a strike share isAttackTakeDmg, and each side
 * has one routine in winding, which has to be stopped before another moves the same chain.
 */
#include "game/bosses/zone_25/skill_4_chain_electric.h"

#include <algorithm>

#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/bosses/zone_25/skill_3_roket_chase.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

static const engine::Registered<Skill4_ChainElectric> registered;

static constexpr int SIDES[] = {0, 1};
static constexpr float REACH = 30, SPREAD = 25, STOWED = 0.03f, WIDTH = 0.2f;
static constexpr float RETRACT_SLOWER = 12, LEAST_SPEED = 2;
static constexpr float WARNING_SECONDS = 1.2f, BETWEEN_STRIKES = 2.5f;

void Skill4_ChainElectric::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("TrucQuay", TrucQuay).Required("DauXich", DauXich).Required("Dat", Dat).Required("xich", xich);
  f.Required("distanceShoot", distanceShoot)("timeRotate", timeRotate)("layerRayCast", layerRayCast);
  f.Required("Block", Block)("layerRayTakeDame", layerRayTakeDame)("numbPointElectric", numbPointElectric);
  f.Required("prfFXLightning", prfFXLightning).Required("prfFXLightning2", prfFXLightning2);
  f.Required("warning", warning)("timeAttack", timeAttack)("timeSet", timeSet);
  f.Required("skillRoketChase", skillRoketChase);
}

void Skill4_ChainElectric::Stop() {
  WaxBossSkill::Stop();
  for (const int side : SIDES) Stow(side);
}

static Mark Lightning(const LightningFXRaylight& original, Vec2 from, Vec2 to) {
  Mark line(original.object, from);
  line.Get()->Need<LightningFXRaylight>().ShowLine(from, to);
  return line;
}

Routine Skill4_ChainElectric::IEAttack() {
  co_await engine::NextFrame();
  co_await TurnToTarget(Owner->transform, timeRotate);
  co_await IEShoot();
  for (const int side : SIDES) {
    // The chain may still be paying out. Left running, Extend would set its length against Retract
    // in the same frames.
    winding[side].Stop();
    winding[side] = Run(Retract(side));
  }
  co_await Seconds(1);
  ReportDone();
}

Routine Skill4_ChainElectric::IEShoot() {
  const Vec2 hitPos[] = {AimChain(0), AimChain(1)};
  co_await Seconds(1);
  Mark blockers[2];
  for (const int side : SIDES) {
    blockers[side] = Mark(Block, TrucQuay[side]->transform.Position());
    blockers[side].Get()->transform.SetUp(TrucQuay[side]->transform.Up());
  }
  bool sole = false;
  float remaining = timeAttack;
  co_await Announce(remaining > 0 ? Rungs(sole) : std::vector<Rung>(), WARNING_SECONDS);
  Mark lightXich[2];
  for (const int side : SIDES)
    lightXich[side] = Lightning(*prfFXLightning2, TrucQuay[side]->transform.Position(), hitPos[side]);
  while (remaining > 0) {
    isAttackTakeDmg = true;
    for (const Rung& rung : Rungs(sole)) {
      Run(TurnOffSet(rung));
      Run(IETakeDame(rung));
    }
    skillRoketChase->thisIsSkill3 = false;
    skillRoketChase->Play();
    // The next warning is part of the pause. With a timeSet of 5 this waits 6.3 seconds and
    // Announce 1.2, so strikes begin 7.5 apart, after the old bolts have lowered the shared flag
    // at about 6.
    co_await Seconds(timeSet + BETWEEN_STRIKES - WARNING_SECONDS);
    // A timeSet of zero would never use up the time, so it ends after one strike.
    remaining = timeSet > 0 ? remaining - timeSet : 0;
    sole = !sole;
    co_await Announce(remaining > 0 ? Rungs(sole) : std::vector<Rung>(), WARNING_SECONDS);
  }
}

Vec2 Skill4_ChainElectric::AimChain(int side) {
  engine::Transform& axle = TrucQuay.at(side)->transform;
  // A chain from the last attack may still be coming in. Stow also sets the axle's angle back to
  // 0, so the new angle has to follow it.
  winding[side].Stop();
  Stow(side);
  axle.SetLocalAngle(side == 0 ? -SPREAD : SPREAD);
  const engine::Hit wall = engine::CastRay(axle.Position(), -axle.Up(), REACH, layerRayCast);
  // The chain stops half a unit short: a wall at 8 gives 7.5. Without a wall the former length
  // stays.
  if (wall) distanceShoot.at(side) = wall.distance - 0.5f;
  winding[side] = Run(Extend(side));
  return wall ? wall.point : Vec2(axle.Position()) - axle.Up() * distanceShoot.at(side);
}

// --- Lightning

std::vector<Skill4_ChainElectric::Rung> Skill4_ChainElectric::Rungs(bool odd) const {
  const auto point = [this](int side, float along) {
    const engine::Transform& axle = TrucQuay[side]->transform;
    return Vec2(axle.Position()) - axle.Up() * along;
  };
  std::vector<Rung> rungs;
  // With 10 points the rungs lie 3 units apart. False takes those at 3, 9, 15, 21 and 27, true
  // those at 6, 12, 18 and 24. If the shorter chain is 7.5 long, that leaves only 3, or only 6.
  for (int number = odd ? 2 : 1; number < numbPointElectric; number += 2) {
    const float along = REACH / static_cast<float>(numbPointElectric) * static_cast<float>(number);
    if (along <= std::min(distanceShoot[0], distanceShoot[1])) rungs.push_back({point(1, along), point(0, along)});
  }
  return rungs;
}

Routine Skill4_ChainElectric::Announce(std::vector<Rung> rungs, float seconds) {
  std::vector<Mark> marks;
  for (const Rung& rung : rungs) {
    engine::Transform& mark = marks.emplace_back(warning, rung.start).Get()->transform;
    mark.SetUp(rung.end - rung.start);
    mark.SetLocalScale({1, (rung.end - rung.start).Length(), 1});
  }
  co_await Seconds(seconds);
}

Routine Skill4_ChainElectric::TurnOffSet(Rung rung) {
  const Mark line = Lightning(*prfFXLightning, rung.start, rung.end);
  co_await Seconds(timeSet);
  // Ten turns of a tenth flicker the bolt for a second and leave it hidden. It still hurts until
  // then.
  for (int change = 0; change < 10 && line; ++change) {
    auto& bolt = line.Get()->Need<LightningFXRaylight>();
    change % 2 == 0 ? bolt.ShowEffect() : bolt.HideEffect();
    co_await Seconds(0.1f);
  }
  isAttackTakeDmg = false;
}

Routine Skill4_ChainElectric::IETakeDame(Rung rung) {
  while (isAttackTakeDmg) {
    HurtVehicle(engine::CastLine(rung.start, rung.end, layerRayTakeDame).collider, Damage, Owner.Get());
    co_await Seconds(0.2f);
  }
}

// --- The chains

Routine Skill4_ChainElectric::Extend(int side) {
  for (float length = STOWED; length < distanceShoot[side];) {
    co_await engine::NextFrame();
    length += std::max(BulletSpeed, LEAST_SPEED) * engine::DeltaTime();
    SetLength(side, length);
  }
  Dat[side]->SetActive(true);
}

Routine Skill4_ChainElectric::Retract(int side) {
  Dat[side]->SetActive(false);
  // The height is stored negative. Starting from it, a chain caught halfway comes in from where it
  // is. At a BulletSpeed of 10 the difference is -2, so it moves at the floor of 2.
  for (float length = -xich[side]->Size().y; length > STOWED;) {
    SetLength(side, length);
    co_await engine::NextFrame();
    length -= std::max(BulletSpeed - RETRACT_SLOWER, LEAST_SPEED) * engine::DeltaTime();
  }
  Stow(side);
}

void Skill4_ChainElectric::SetLength(int side, float length) {
  xich.at(side)->SetSize({WIDTH, -length});
  DauXich.at(side)->transform.SetLocalPosition({0, -length});
}

void Skill4_ChainElectric::Stow(int side) {
  SetLength(side, STOWED);
  Dat.at(side)->SetActive(false);
  TrucQuay.at(side)->transform.SetLocalAngle(0);
}

}  // namespace ZD
