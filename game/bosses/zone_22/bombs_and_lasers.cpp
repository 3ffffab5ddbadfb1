/*
 * Links two attacks of one boss: cannons roll out bombs one after another, then start a ring of
 * laser beams. In the first phase the ring lights every other beam for a fixed time, sets off the
 * bombs and reports the end for both skills. In the second phase it lights changing groups of
 * beams without end until its routines are stopped. The skills hold references to each other, and
 * each arms its own weapons in Init, which must precede Play. Beams time themselves frame by
 * frame, so the ring only has to start them.
 */
#include "game/bosses/zone_22/bombs_and_lasers.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/bullets/fire_bursts.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/hurt_vehicle.h"

namespace ZD {

static const engine::Registered<Boss22GroundCanon> registeredCannon;
static const engine::Registered<Boss22GroundCanonController> registeredCannons;
static const engine::Registered<Boss22LazerWeapon> registeredLaser;
static const engine::Registered<Boss22LazerSkill> registeredLasers;

constexpr float RING_RADIUS = 1.55f, BLINK_MARGIN = 0.2f;
constexpr float NEAR_ZERO = 0.95f;  // the cosine of the angle at which the ring turns back

// --- Cannons

void Boss22GroundCanon::Attack() {
  // The bomb rolls along the cannon's right axis; its sprite gets 90 degrees when that axis is
  // horizontal and 0 otherwise.
  const bool liesAcross = transform.Angle() == 0 || transform.Angle() == 180;
  auto& bomb = Spawn<Boss22CanonBomb>(transform.Position(), liesAcross ? 90 : 0);
  const float distance = engine::RandomFloat(minDistace, maxDistance);
  // The time follows from the distance, so bombs roll at a like pace whether they go near or far.
  engine::MoveTo(bomb.transform, transform.Position() + transform.Right() * distance, FlightTime(distance, bulletSpeed))
      .Ease(bombRollCurve)
      .OnComplete({&bomb, [&bomb] { bomb.StopAnim(); }});
  bomb.PlayAnim();
  // Only bombs entered here are reached by DetonateAllBomb.
  GroundCanonController->AddBomb(bomb);
}

void Boss22GroundCanonController::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("bombPrefabs", bombPrefabs).Required("lazerSkill", lazerSkill)("weaponList", weaponList);
  f("minDistance", minDistance)("maxDistance", maxDistance)("attackInterval", attackInterval);
  f("bombRollCurve", bombRollCurve)("IEStop", &Boss22GroundCanonController::IEStop);
}

void Boss22GroundCanonController::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // Attack reads all of these from the cannon itself, so a cannon that missed this loop would have
  // no controller to give its bomb to.
  for (const auto& cannon : weaponList) {
    Arm(*cannon, stats, multiplier);
    cannon->GroundCanonController = this;
    cannon->bulletTemplate = bombPrefabs->object;
    cannon->minDistace = minDistance;
    cannon->maxDistance = maxDistance;
    cannon->bombRollCurve = bombRollCurve;
  }
}

// Bombs of an attack that was cut short would lie there for good.
void Boss22GroundCanonController::Play() {
  IEStop();
  Run(IEAttack());
}

engine::Routine Boss22GroundCanonController::IEAttack() {
  for (const auto& cannon : weaponList) {
    // The pause comes before each shot, so the first bomb is delayed too. Four cannons at 0.5 s
    // start the lasers after 2 s, right behind the last shot.
    co_await engine::Seconds(attackInterval);
    cannon->Shot();
  }
  lazerSkill->Play();
}

void Boss22GroundCanonController::AddBomb(Boss22CanonBomb& bomb) { bombList.emplace_back(bomb); }

void Boss22GroundCanonController::DetonateAllBomb() {
  // The list is emptied before the first explosion, so nothing an explosion sets off can disturb
  // this loop or detonate a bomb twice. Bombs that are already gone are skipped.
  for (const auto& bomb : std::exchange(bombList, {}))
    if (bomb) bomb->Explosion();
}

void Boss22GroundCanonController::IEStop() {
  StopRoutines();
  DetonateAllBomb();
}

// --- A beam

void Boss22LazerWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("line", line).Required("EndPos", EndPos)("interval", interval)("timeAttack", timeAttack);
  f("layerCast", layerCast)("blinkInterval", blinkInterval);
}

void Boss22LazerWeapon::Attack() {
  // Starting from a float keeps the fractions in the sum. Intervals of 0.3, 0.2 and 0.1 with the
  // margin give 0.8 s; the margin allows for the time lost to whole frames, as each toggle starts
  // again from 0.
  blinkTime = std::accumulate(blinkInterval.begin(), blinkInterval.end(), BLINK_MARGIN);
  tBlink = 0;
  blinkId = 0;
  // The flicker is added to the requested time: 2 s with 0.8 of flicker makes 2.8, steady until
  // 0.8 is left.
  tAttack = timeAttack + blinkTime;
}

void Boss22LazerWeapon::OnFrame() {
  if (tAttack <= 0) return line->object.SetActive(false);
  if (tAttack > blinkTime)
    line->object.SetActive(true);
  else
    Flicker();
  tAttack -= engine::DeltaTime();
  tinterval -= engine::DeltaTime();
  // Runs during the flicker as well, so the beam still hurts in the moments when its line is
  // hidden.
  Shine();
}

void Boss22LazerWeapon::Flicker() {
  tBlink += engine::DeltaTime();
  if (blinkId < blinkInterval.size() && tBlink >= blinkInterval[blinkId]) {
    line->object.SetActive(!line->object.IsActive());
    tBlink = 0;
    ++blinkId;
  }
  // Ends the beam as soon as the intervals are used up, without waiting for the margin. With an
  // empty list that is the first frame of the flicker.
  if (blinkId >= blinkInterval.size()) tAttack = 0;
}

void Boss22LazerWeapon::Shine() {
  const engine::Vec2 from = transform.Position();
  const engine::Hit hit = engine::CastRay(from, transform.Right(), MaxDistance, layerCast);
  const engine::Vec2 end = hit ? hit.point : from + transform.Right() * MaxDistance;
  EndPos->transform.SetPosition(end);
  line->points.assign({from, end});
  // The countdown restarts only after a hit, so a vehicle entering a beam that has not hurt anyone
  // lately is hurt at once, and one that stays is hurt every interval.
  if (tinterval >= 0 || !hit || !IsLivingVehicle(*hit.collider)) return;
  tinterval = interval;
  HurtVehicle(hit.collider, damage, Owner.Get());
}

// --- The ring

void Boss22LazerSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("weapon", weapon).Required("canonSkill", canonSkill)("numbWeapon", numbWeapon);
  f.Required("bigGear", bigGear).Required("smallGear", smallGear);
  f("interval", interval)("maxDistance", maxDistance)("layerCast", layerCast);
  f("phase1RotateSpeed", phase1RotateSpeed)("phase2RotateSpeed", phase2RotateSpeed);
  f("phase1AttackTime", phase1AttackTime)("phase2AttackTime", phase2AttackTime);
  f("phase2MaxActiveWeapon", phase2MaxActiveWeapon)("phase1", phase1)("gunSfx", gunSfx);
  f("GoPhase2", &Boss22LazerSkill::GoPhase2);
}

void Boss22LazerSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // The ring is built once; a later Init only arms the same beams again instead of adding a second
  // set.
  if (ring.empty()) GetWeapon();
  for (const auto& emitter : ring) Arm(*emitter, stats, multiplier);
}

void Boss22LazerSkill::GetWeapon() {
  for (float place = 0; place < numbWeapon; ++place) {
    const float angle = place * 360 / numbWeapon;
    const engine::Vec3 position = transform.Position() + engine::Direction(angle) * RING_RADIUS;
    // The copies become children of this object, so turning it in OnFrame sweeps all beams
    // together. Eight of them stand 45 degrees apart.
    auto& emitter = object.world.Copy(weapon->object, position, angle, &object).Need<Boss22LazerWeapon>();
    emitter.interval = interval;
    emitter.layerCast = layerCast;
    emitter.MaxDistance = maxDistance;
    ring.emplace_back(emitter);
  }
}

void Boss22LazerSkill::Play() {
  StopRoutines();
  MoveGears("Attack");
  Run(phase1 ? IEAttack1() : IEAttack2());
}

void Boss22LazerSkill::MoveGears(const char* trigger) {
  bigGear->Trigger(trigger);
  smallGear->Trigger(trigger);
}

void Boss22LazerSkill::Light(size_t place, float seconds) {
  // Must be set before the shot, because the weapon's Attack works out its total time from it.
  ring[place]->timeAttack = seconds;
  ring[place]->Shot();
}

engine::Routine Boss22LazerSkill::IEAttack1() {
  randomRotate = engine::RandomInt(0, 2);
  engine::PlayOnce(gunSfx);
  for (size_t place = 0; place < ring.size(); place += 2) Light(place, phase1AttackTime);
  // The beams last longer than this by their flicker, so the bombs go off just as the beams begin
  // to blink.
  co_await engine::Seconds(phase1AttackTime);
  MoveGears("Idle");
  canonSkill->DetonateAllBomb();
  ReportDone();
}

// Between `least` and all of them by chance, but no more than `most`.
static void MoveSome(std::vector<size_t>& from, std::vector<size_t>& to, int least, int most) {
  const int there = static_cast<int>(from.size());
  engine::RandomShuffle(from);
  // With 6 there, a least of 2 and a most of 3, a draw from 2 to 6 is cut to 3 at the top. The
  // last bound keeps the loop from popping an empty list.
  for (int count = std::min({engine::RandomInt(least, there + 1), most, there}); count > 0; --count) {
    to.push_back(from.back());
    from.pop_back();
  }
}

engine::Routine Boss22LazerSkill::IEAttack2() {
  std::vector<size_t> lit, unlit(ring.size());
  std::iota(unlit.begin(), unlit.end(), 0);
  while (true) {
    // Each place is in exactly one of the two lists. Putting out comes first, so a beam just
    // dropped may be picked again in the same round.
    MoveSome(lit, unlit, 0, phase2MaxActiveWeapon);
    MoveSome(unlit, lit, lit.size() > 2 ? 2 : 0, phase2MaxActiveWeapon);
    engine::PlayOnce(gunSfx);
    // A beam that stays lit has its time reset before its flicker gets going and shines on
    // steadily, while a dropped one blinks and goes dark.
    for (const size_t place : lit) Light(place, phase2AttackTime);
    co_await engine::Seconds(phase2AttackTime);
  }
}

void Boss22LazerSkill::OnFrame() {
  if (phase1) return transform.Turn((randomRotate == 1 ? -1 : 1) * phase1RotateSpeed * engine::DeltaTime());
  const bool isNearZero = transform.Right().x >= NEAR_ZERO;
  // Turns back only on entering the zone, not on each frame spent in it. A cosine of 0.95 is about
  // 18 degrees to either side of zero, so the ring sweeps some 324 degrees, comes in from the
  // other side and reverses again.
  if (!std::exchange(wasNearZero, isNearZero) && isNearZero) clockWise = !clockWise;
  transform.Turn((clockWise ? 1 : -1) * phase2RotateSpeed * engine::DeltaTime());
}

}  // namespace ZD
