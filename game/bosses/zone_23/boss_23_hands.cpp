/*
 * Carries out the three attacks made with the hands: heavy things thrown at the vehicle, fans of
 * thorns, and lines of thorns from the ground. The skills are tied together by their handLeft
 * flags: a fan changes hands and passes the new one to the throws, and the ground attack changes
 * its own when it is done. A throw reports before the thing has left the hand, whereas the other
 * two report when their last thorn is out.
 */
#include "game/bosses/zone_23/boss_23_hands.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/bosses/zone_23/boss_23_crops.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<DropCarSkill> registeredThrow;
static const engine::Registered<ShootThorn> registeredFan;
static const engine::Registered<ThornUnderAttack> registeredThorns;

// --- Throws

void DropCarSkill::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f("AnimationCurve", AnimationCurve).Required("animHandLeft", animHandLeft).Required("animHandRight", animHandRight);
  f.Required("Car", Car).Required("xeMay", xeMay).Required("ThungNo", ThungNo);
  f.Required("inmageCar", inmageCar).Required("inmageMotor", inmageMotor).Required("inmageBarrel", inmageBarrel);
  f.Required("ShootPointLeft", ShootPointLeft).Required("ShootPointRight", ShootPointRight);
  f.Required("ShootSpawnLeft", ShootSpawnLeft).Required("ShootSpawnRight", ShootSpawnRight);
  f("timeNem", timeNem)("smokeCar", smokeCar)("warningObj", warningObj)("offsetWarning", offsetWarning);
  f("randomPrefabsMin", randomPrefabsMin)("randomPrefabsMax", randomPrefabsMax)("handLeft", handLeft);
  f("radiusRandom", radiusRandom);
}

void DropCarSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PlantSkill::Init(stats, multiplier);
  Damage = stats.BulletDamage;  // what it throws multiplies that itself
}

engine::Routine DropCarSkill::IEAttack() {
  // Kept for the whole throw, because a fan may change handLeft while this routine waits.
  const bool left = handLeft;
  (left ? animHandLeft : animHandRight)->Trigger("Attack");
  co_await engine::Seconds(1.17f);
  // Runs on its own, so the report a frame later doesn't wait for the throw. By default the thing
  // leaves the hand about a second after that.
  Run(TakeThrougth(left));
  co_await engine::NextFrame();
  ReportDone();
}

engine::Routine DropCarSkill::TakeThrougth(bool left) {
  const int kind = engine::RandomInt(randomPrefabsMin, randomPrefabsMax);
  // The range comes from the fields, so a number that names none of the three kinds ends the throw
  // without anything in the hand.
  if (kind < CAR || kind > BARREL) co_return;
  co_await engine::Seconds(0.5f);
  (left ? animHandLeft : animHandRight)->Trigger("Nem");
  engine::Object& hand = *(left ? ShootPointLeft : ShootPointRight);
  Mark held(kind == CAR ? inmageCar : kind == MOTORBIKE ? inmageMotor : inmageBarrel, hand.transform.Position());
  // As a child of the hand it follows the animation until it is hidden.
  held.Get()->SetParent(&hand);
  co_await engine::Seconds(timeNem);
  held.Hide();

  // The aim is taken only now, at the release, so what the vehicle did during the wind-up counts.
  const engine::Vec2 from = (left ? ShootSpawnLeft : ShootSpawnRight)->transform.Position(), to = TargetPlace();
  // Throw works out the same time from the same distance and speed, so the warning lasts exactly
  // as long as the flight.
  const float seconds = FlightTime((to - from).Length(), BulletSpeed);
  GameUnit& thrown = Throw(kind, from, to);
  // Not each thing thrown has to be an Enemy; for one that isn't, the cast gives null and its
  // damage is left alone.
  if (auto* enemy = dynamic_cast<Enemy*>(&thrown)) GiveDamage(*enemy, 1, Damage);
  Mark(warningObj, to + offsetWarning, 1, seconds).LeaveTo(thrown, seconds);
  if (phase2 && kind != CAR) co_await IEAttackPhase2(from);
}

engine::Routine DropCarSkill::IEAttackPhase2(engine::Vec2 from) {
  co_await engine::NextFrame();
  // Each of the two picks motorbike or barrel, never a car, and its own spot within radiusRandom
  // of the vehicle. Both start where the first one did.
  for (int i = 0; i < 2; ++i)
    Throw(engine::RandomInt(MOTORBIKE, BARREL + 1), from, TargetPlace() + engine::RandomInCircle(radiusRandom));
}

GameUnit& DropCarSkill::Throw(int kind, engine::Vec2 from, engine::Vec2 to) {
  GameUnit& unit = Utils::Spawn(*(kind == CAR ? Car : kind == MOTORBIKE ? xeMay : ThungNo), from);
  // It can't be hit in flight. Only a car gets its collider back, on landing.
  unit.HitCollider2D->SetEnabled(false);
  // Copies smokeCar and kind, so that landing needs nothing from this skill any more.
  const auto land = [&unit, kind, smoke = smokeCar] {
    if (kind != CAR) return unit.Die();
    if (smoke) Utils::Spawn(*smoke, unit.transform.Position());
    unit.HitCollider2D->SetEnabled(true);
    unit.transform.SetAngle(0);
  };
  engine::MoveTo(unit.transform, to, FlightTime((to - from).Length(), BulletSpeed))
      .Ease(AnimationCurve)
      .OnComplete({&unit, land});
  return unit;
}

// --- Fans

void ShootThorn::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f.Required("bulletPrefab", bulletPrefab)("AnimationCurve", AnimationCurve)("bulletNumb", bulletNumb);
  f("numbSpace", numbSpace)("distance", distance)("angleTong", angleTong)("angleOffset", angleOffset);
  f("intervalBullet", intervalBullet)("intervalWave", intervalWave)("handLeft", handLeft);
  f.Required("Skill1", Skill1).Required("Left", Left).Required("Right", Right);
}

engine::Routine ShootThorn::IEAttack() {
  // Laid before the hands change: the places lie around the old hand, while the thorns below start
  // from the new one.
  const std::vector<engine::Vec2> fan = LayFan();
  Skill1->handLeft = handLeft = !handLeft;
  for (const engine::Vec2 point : fan) {
    // Once this is set, the places that remain are passed over without a wait and the attack goes
    // straight to its end.
    if (stopSkill) continue;
    // The hand is read again for each thorn, as it may have moved. A thorn starts one unit out and
    // glides the rest of the way, so it ends on its place.
    const engine::Vec2 hand = Hand().Position(), way = (point - hand).Normalized(), start = hand + way;
    Glide(SpawnSkillBullet(*this, *bulletPrefab, start, engine::AngleOf(way) - 90 + angleOffset), point - start,
          BulletSpeed, AnimationCurve);
    co_await engine::Seconds(intervalBullet);
  }
  co_await engine::Seconds(intervalWave);
  ReportDone();
}

// Angles fall from the hand's right axis, so the right hand's fan runs clockwise and the left
// hand's comes back. With 7 places over 120 degrees the right goes from 0 to about -103, the left
// from -120 to about -17.
std::vector<engine::Vec2> ShootThorn::LayFan() const {
  std::vector<engine::Vec2> fan;
  for (int i = 0; i < bulletNumb; ++i) {
    const float share = static_cast<float>(handLeft ? bulletNumb - i : i) / static_cast<float>(bulletNumb);
    fan.push_back(engine::Vec2(Hand().Position()) + engine::Direction(Hand().Angle() - angleTong * share) * distance);
  }
  // Takes out random places but never the first or the last, and stops when two are left. By
  // default 7 places lose 3 and 4 thorns fly; with numbSpace at 15 those 7 would shrink to the two
  // outer ones.
  for (int gap = 0; gap < numbSpace && fan.size() > 2; ++gap)
    fan.erase(fan.begin() + engine::RandomInt(1, static_cast<int>(fan.size()) - 1));
  return fan;
}

// --- Thorns from below

void ThornUnderAttack::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f("pointSpawn", pointSpawn)("pointOffset", pointOffset)("radius", radius).Required("GroundAttack", GroundAttack);
  f.Required("AnimLeft", AnimLeft).Required("AnimRight", AnimRight)("distaceSpawn", distaceSpawn);
  f("intervalSpawn", intervalSpawn)("timeSpawn", timeSpawn)("timeUseSkill", timeUseSkill)("handLeft", handLeft);
  f("warningObj", warningObj).Required("Mask", Mask);
  f.Required("spawnPointLeft", spawnPointLeft).Required("spawnPointRight", spawnPointRight);
}

engine::Routine ThornUnderAttack::IEAttack() {
  const engine::Ref<engine::Animator> hand = handLeft ? AnimLeft : AnimRight;
  Mask->SetActive(false);
  hand->Trigger("Attack2");
  co_await engine::Seconds(1);
  const Mark warningfx(warningObj, (handLeft ? spawnPointLeft : spawnPointRight)->transform.Position());
  // Drawn once for the attack: the first line starts near one of points 0 to 2, and all later
  // lines near the same one of points 3 to 5.
  const int first = engine::RandomInt(0, 3), later = engine::RandomInt(3, 6);
  for (int line = 0; line < timeUseSkill; ++line) co_await Line(line == 0 ? first : later);
  hand->Trigger("Idle");
  co_await engine::Seconds(1);
  Mask->SetActive(true);
  ReportDone();
  // Changed last, so that Boss23 can tell during the attack which hand is busy. The flag
  // attackDone isn't touched here; Boss23 sets and clears it.
  handLeft = !handLeft;
}

engine::Routine ThornUnderAttack::Line(size_t start) {
  // With fewer points than the number drawn, the line is left out.
  if (start >= pointSpawn.size()) co_return;
  engine::Vec2 posToGo = Here() + pointOffset + pointSpawn[start] + engine::Vec2(engine::RandomInSphere(radius));
  co_await engine::Seconds(0.2f);
  engine::Vec2 dir = (TargetPlace() - posToGo).Normalized();
  for (int thorn = 0; thorn < PiecesIn(timeSpawn); ++thorn) {
    posToGo += dir * distaceSpawn;
    SpawnSkillBullet(*this, *GroundAttack, posToGo);
    // Aiming again from each new thorn is what bends the line as the vehicle moves.
    dir = (TargetPlace() - posToGo).Normalized();
    co_await engine::Seconds(intervalSpawn);
  }
}

}  // namespace ZD
