/*
 * Runs the attacks that the wheel can pick. Play starts the skill's IEActiveSkill, and Report, at
 * the end of a turn, raises the boss's wheelAttackDone. The audience skill keeps those it let in
 * from turn to turn in listZombie, and goes by the boss's phase; its final wave leads to
 * ReallyDie. Guns and rockets draw some of their places, show warnings there for startDelay and
 * then fire until timeAttack is used up.
 */
#include "game/bosses/zone_24/boss_24_wheel_skills.h"

#include <algorithm>
#include <utility>

#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/bosses/zone_24/boss_24.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/zones/mark.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<Boss24SpawnZombie> registeredAudience;
static const engine::Registered<Boss24WheelGlatingGunSkill> registeredGuns;
static const engine::Registered<Boss24WheelRocketSkill> registeredRockets;

// The least that a rocket takes from timeAttack. With a rocketInterval of 0 the firing loop would
// otherwise never end.
static constexpr float LEAST_PAUSE = 1.0f / 60;

// Shuffles its own copy, so the configured list keeps its order. Of 8 guns, a count of 4 gives 4,
// 0 still gives 1, and 20 gives all 8; an empty list stays empty.
template <class T>
static std::vector<T> SomeOf(std::vector<T> all, int count) {
  engine::RandomShuffle(all);
  all.resize(std::min<size_t>(all.size(), std::max(count, 1)));
  return all;
}

// The mark is cleared before the routine starts, so this can't wipe out one that Report sets in
// the same turn.
void Boss24WheelSkill::Play() {
  skillGun = false;
  Run(IEActiveSkill());
}

void Boss24WheelSkill::Report() {
  ReportDone();
  ++Ringmaster().wheelAttackDone;
  if (rainbow) skillGun = true;
}

Boss24& Boss24WheelSkill::Ringmaster() const { return Owner->object.Need<Boss24>(); }

// --- The audience

static bool Stands(const engine::LifeRef<GroundEnemy>& zombie) { return zombie && zombie->IsAlive(); }

void Boss24SpawnZombie::Fields(engine::FieldList& f) {
  Boss24WheelSkill::Fields(f);
  gates.Fields(f);
  f.Required("startPoint", startPoint)("numbPointSpawn", numbPointSpawn);
}

engine::Routine Boss24SpawnZombie::IEActiveSkill() {
  std::erase_if(listZombie, std::not_fn(Stands));
  if (Ringmaster().phaseFinaly) {
    co_await FinalWave();
  } else if (Ringmaster().CurrentPhase() == 3) {
    co_await engine::Seconds(2);
    Report();
  } else {
    // A float as the limit: 2 opens two gates, 2.5 would open three. startPoint goes by the order
    // of opening here, not by the gate drawn, and at() throws if it is too short.
    for (int i = 0; static_cast<float>(i) < numbPointSpawn; ++i)
      Run(SpawnZombie(gates.Draw(), startPoint.at(i), gates.numbZombie));
  }
}

engine::Routine Boss24SpawnZombie::SpawnZombie(int gate, Vec2 walk, int count) {
  co_await engine::Seconds(1.5f);
  for (int i = 0; i < count; ++i) {
    listZombie.emplace_back(gates.LetIn(gate, walk));
    co_await engine::Seconds(gates.Pause());
  }
  Report();
}

// One that is gone without a death counts too, or the fight would never end.
engine::Routine Boss24SpawnZombie::FinalWave() {
  // With 4 gates 40 come in and all must be gone; with 8 there are 80, and 60 are enough.
  constexpr int EACH_GATE = 10, ENOUGH = 60;
  // Survivors of earlier turns stand at the front of the list and don't count. Nothing may be
  // erased while the wait runs, or this index no longer fits; new arrivals only append.
  const int earlier = static_cast<int>(listZombie.size()), gateCount = static_cast<int>(gates.SpawnPoint.size());
  for (int gate = 0; gate < gateCount; ++gate) Run(SpawnZombie(gate, startPoint.at(gate), EACH_GATE));
  co_await engine::Until([&] {
    const auto currentDie = std::count_if(listZombie.begin() + earlier, listZombie.end(), std::not_fn(Stands));
    return currentDie >= std::min(ENOUGH, gateCount * EACH_GATE);
  });
  Ringmaster().ReallyDie();
}

// Routines stop first: a gate at work would go on filling the list, and the wait in FinalWave
// would start counting beyond the end of an emptied one.
void Boss24SpawnZombie::KillZombies() {
  StopRoutines();
  for (const auto& zombie : std::exchange(listZombie, {}))
    if (Stands(zombie)) zombie->Die();
}

// --- The guns

void Boss24WheelGlatingGunSkill::Fields(engine::FieldList& f) {
  Boss24WheelSkill::Fields(f);
  f.Required("listGun", listGun)("numberGunShot", numberGunShot).Required("bulletPrefabs", bulletPrefabs);
  f("startDelay", startDelay)("timeAttack", timeAttack)("endDelay", endDelay);
  f("minBulletInterval", minBulletInterval)("maxBulletInterval", maxBulletInterval)("gunPosRandom", gunPosRandom);
  f("minDistance", minDistance)("maxDistance", maxDistance)("fxWarning", fxWarning)("fxWarningGround", fxWarningGround);
  f("effectGun", effectGun)("offsetFx", offsetFx)("rotateFx", rotateFx)("scale", scale);
}

engine::Routine Boss24WheelGlatingGunSkill::IEActiveSkill() {
  const auto listGunRandom = SomeOf(listGun, numberGunShot);
  for (const auto& gun : listGunRandom) Run(SpawnWarning(gun->transform.Position()));
  co_await engine::Seconds(startDelay);
  for (const float pause : Utils::PausesFor(timeAttack, minBulletInterval, maxBulletInterval)) {
    co_await engine::Seconds(pause);
    for (const auto& gun : listGunRandom) ShotBullet(engine::RandomInCircle(gunPosRandom) + gun->transform.Position());
  }
  co_await engine::Seconds(endDelay);
  Report();
}

// Runs beside the skill and waits for the same startDelay. The marks are locals of this routine,
// so they last exactly as long as it does.
engine::Routine Boss24WheelGlatingGunSkill::SpawnWarning(Vec2 gun) {
  const Mark sign(fxWarning, gun), lane(fxWarningGround, gun - Vec2{0, 3});
  co_await engine::Seconds(startDelay);
}

void Boss24WheelGlatingGunSkill::ShotBullet(Vec2 start) {
  PlayFx(start);
  Glide(SpawnSkillBullet(*this, *bulletPrefabs, start, 90), {0, -engine::RandomFloat(minDistance, maxDistance)},
        BulletSpeed);
}

void Boss24WheelGlatingGunSkill::PlayFx(Vec2 start) {
  if (effectGun) Utils::Spawn(*effectGun, start + offsetFx, rotateFx).transform.SetLocalScale(scale);
}

// --- The rockets

void PosShoot::Fields(engine::FieldList& f) {
  f.Required("gunPos", gunPos).Required("iconRocket", iconRocket).Required("Warning", Warning);
  f("topRight", topRight)("bottomLeft", bottomLeft);
}

void PointPosShoot::Fields(engine::FieldList& f) { f("listPos", listPos); }

void Boss24WheelRocketSkill::Fields(engine::FieldList& f) {
  Boss24WheelSkill::Fields(f);
  f.Required("configPointShoot", configPointShoot)("numberPointShot", numberPointShot);
  shot.Fields(f);
  f("startDelay", startDelay)("endDelay", endDelay);
  f("timeAttack", timeAttack)("rocketInterval", rocketInterval)("firePosOffset", firePosOffset);
}

// Which racks were drawn is known only inside the routine, so the warnings of all are switched
// off.
void Boss24WheelRocketSkill::Stop() {
  for (const PointPosShoot& point : configPointShoot) point.listPos.Warning->SetActive(false);
}

engine::Routine Boss24WheelRocketSkill::IEActiveSkill() {
  const auto PointShootRandom = SomeOf(configPointShoot, numberPointShot);
  for (const PointPosShoot& point : PointShootRandom) point.listPos.Warning->SetActive(true);
  co_await engine::Seconds(startDelay);
  for (const PointPosShoot& point : PointShootRandom) point.listPos.Warning->SetActive(false);
  // Each rocket is charged, but the wait comes once per round of all racks: 5 seconds at 0.1 make
  // about 50 rockets, which take one rack 5 seconds and two racks 2.5. An empty draw must skip the
  // loop, as nothing would lower left.
  for (float left = timeAttack; left > 0 && !PointShootRandom.empty();) {
    co_await engine::Seconds(rocketInterval);
    for (const auto& [rack] : PointShootRandom) {
      // The upper bound is exclusive. The same number picks the icon, so iconRocket needs an entry
      // for every gun.
      const int gun = engine::RandomInt(0, static_cast<int>(rack.gunPos.size()));
      ShotBullet(engine::RandomInCircle(firePosOffset) + rack.gunPos.at(gun)->transform.Position(), rack);
      Run(TurnOffIcon(rack.iconRocket.at(gun)));
      left -= std::max(LEAST_PAUSE, rocketInterval);
    }
  }
  co_await engine::Seconds(endDelay);
  Report();
}

// The zone moves with the skill: at (10, 0), corners (-3, -2) and (3, 2) give targets with x from
// 7 to 13.
void Boss24WheelRocketSkill::ShotBullet(Vec2 start, const PosShoot& rack) {
  const Vec2 target = Utils::RandomPlace({rack.bottomLeft, rack.topRight}) + transform.Position();
  shot.Send(*this, start, start + Vec2{0, 2}, target, BulletSpeed);
}

engine::Routine Boss24WheelRocketSkill::TurnOffIcon(engine::Ref<engine::SpriteRenderer> icon) {
  icon->SetEnabled(false);
  co_await engine::Seconds(3);
  icon->SetEnabled(true);
}

}  // namespace ZD
