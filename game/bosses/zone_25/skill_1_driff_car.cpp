/*
 * Runs the cab's dash from first aim to closed box, as one routine. It turns to the target, backs
 * off, shows its lane, dashes and spins, then fires its shells and lets out waves of zombies.
 * Aiming must come first, because backing off, lane and dash are all measured along the car's own
 * up axis. The block colliders are off from the start of the dash until the box has closed.
 */
#include "game/bosses/zone_25/skill_1_driff_car.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "game/bosses/boss_frame.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/enemy/zones/mark.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<Skill1_DriffCar> registered;

static constexpr float BACK_OFF = 1.5f, ROOM_BEHIND = 0.5f, ROOM_AHEAD = 4;
static constexpr float BONNET = 1.5f;  // from its middle
static constexpr float SHELL_RANGE = 15, JUMP_LENGTH = 3;

void Skill1_DriffCar::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f("Khoi", Khoi)("lane", lane)("laneWidth", laneWidth);
  f("timeRotate", timeRotate)("distanceDriff", distanceDriff)("AnimationCurve", AnimationCurve);
  f("layerMask", layerMask)("block", block)("killZone", killZone)("colliderZone", colliderZone);
  f("PointShoot", PointShoot)("sprites", sprites).Required("enemyBullet", enemyBullet);
  f.Required("AnimQuanTai", AnimQuanTai)("PointSpawn", PointSpawn).Required("unitSpawn", unitSpawn);
  f("timeSpawn", timeSpawn)("intervalSpawn", intervalSpawn)("powerJump", powerJump)("duration", duration);
  f("CurveJump", CurveJump)("layerMaskZomebie", layerMaskZomebie)("PatrolBox", PatrolBox);
  f("HoldRegionRadius", HoldRegionRadius);
}

void Skill1_DriffCar::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  WaxBossSkill::Init(stats, multiplier);
  for (const auto& collider : colliderZone) collider->SetEnabled(true);
  // The zones hurt from here on, not just during the dash, so they need their owner and damage
  // before they are enabled.
  for (const auto& zone : killZone) {
    zone->Owner = object.GetInParents<Enemy>();
    zone->damage = Damage;
    zone->SetEnabled(true);
  }
}

void Skill1_DriffCar::Stop() {
  WaxBossSkill::Stop();
  // The smoke is otherwise hidden only when the spin completes, which an interrupted attack may
  // not reach.
  ShowSmoke(false);
}

Routine Skill1_DriffCar::IEAttack() {
  co_await TurnToTarget(Owner->transform, timeRotate);
  move = engine::MoveTo(Owner->transform, Backed(BACK_OFF), AtOwnSpeed());
  co_await move;
  ShowSmoke(true);
  {
    const engine::Transform& car = Owner->transform;
    // The lane lasts as long as this block, two seconds, and is gone before the dash. The car
    // stands still meanwhile, so Dash finds the same end again.
    const Mark way(lane, car.Position(), DashEnd() + car.Up() * BONNET, laneWidth);
    co_await Seconds(2);
  }
  co_await Dash();
  AnimQuanTai->Trigger("Open");
  co_await Seconds(0.7f);
  Volley();
  // One zombie per door and wave: 3 waves from 2 doors make 6. The last wave is also followed by a
  // wait, before the box closes.
  for (int wave = 0; wave < timeSpawn; ++wave) {
    for (const auto& door : PointSpawn) Unload(door->transform.Position());
    co_await Seconds(intervalSpawn);
  }
  AnimQuanTai->Trigger("Close");
  Block(true);
  co_await Seconds(1);
  ReportDone();
}

// It begins to spin after a third of the way.
Routine Skill1_DriffCar::Dash() {
  engine::Transform& car = Owner->transform;
  const Vec3 end = DashEnd();
  const float seconds = FlightTime((end - car.Position()).Length(), BulletSpeed);
  Block(false);
  move = engine::MoveTo(car, end, seconds).Ease(AnimationCurve);
  // Neither the move nor the spin is awaited to its end. This returns 0.2 seconds into a spin of
  // 0.7, and the 0.7 seconds that IEAttack then waits for the box carry it past the half-turn, so
  // the volley leaves after the spin.
  co_await Seconds(seconds / 3);
  turn = engine::TurnBy(car, 180, 0.7f).OnComplete({this, [this] { ShowSmoke(false); }});
  co_await Seconds(0.2f);
}

Vec3 Skill1_DriffCar::Backed(float distance) const {
  const engine::Transform& car = Owner->transform;
  const engine::Hit wall = engine::CastRay(car.Position(), -car.Up(), distance, layerMask);
  // With a wall 1 unit behind, it backs 0.5. With one at 0.3 the result is negative, and it edges
  // 0.2 forward.
  return car.Position() - car.Up() * (wall ? wall.distance - ROOM_BEHIND : distance);
}

// In view and short of walls. With a wall close ahead the dash ends behind where it began.
Vec3 Skill1_DriffCar::DashEnd() const {
  const engine::Transform& car = Owner->transform;
  const engine::Hit wall = engine::CastRay(car.Position(), transform.Up(), distanceDriff, layerMask);
  // With distanceDriff 7, a wall 6 ahead leaves a dash of 2; one 3 ahead gives -1, and the car
  // backs 1 instead.
  const float length = wall ? wall.distance - ROOM_AHEAD : distanceDriff;
  if (length < 0) return Backed(-length);
  const Vec2 way = car.Up() * length, end = car.Position() + way, unseen = end - BossFrame::InPicture(end);
  // The share of the way that is out of view on one axis. The sign test skips an axis without
  // travel, which would divide by zero, and one where the car comes back into view.
  const auto part = [](float over, float whole) { return over * whole > 0 ? std::min(over / whole, 1.0f) : 0; };
  // The larger share shortens both axes, so the end stays on the line of the dash: a way of (4, 2)
  // that leaves the view by 1 in x loses a quarter and becomes (3, 1.5).
  return end - way * std::max(part(unseen.x, way.x), part(unseen.y, way.y));
}

void Skill1_DriffCar::ShowSmoke(bool show) {
  for (const auto& smoke : Khoi) smoke->SetActive(show);
}

void Skill1_DriffCar::Block(bool on) {
  for (const auto& collider : block) collider->SetEnabled(on);
}

void Skill1_DriffCar::Volley() {
  for (const auto& muzzle : PointShoot) {
    EnemyBullet& shell = SpawnSkillBullet(*this, *enemyBullet, muzzle->transform.Position(), muzzle->transform.Angle());
    Glide(shell, muzzle->transform.Up() * SHELL_RANGE, BulletSpeed, engine::EEase::OutQuad);
  }
  // The icons go out side by side, and the attack does not wait for them.
  for (const auto& icon : sprites) Run(TurnOffIcon(icon.Get(), 2));
}

void Skill1_DriffCar::Unload(const Vec3& door) {
  const engine::Hit wall = engine::CastRay(door, transform.Right(), JUMP_LENGTH, layerMaskZomebie);
  // It lands where the ray meets a wall, or else JUMP_LENGTH to the right of the door.
  const Vec2 landing = wall ? wall.point : Vec2(door) + transform.Right() * JUMP_LENGTH;
  GroundEnemy& zombie = Utils::Spawn(*Utils::Random(unitSpawn), door);
  engine::JumpTo(zombie.transform, landing, powerJump, duration).Ease(CurveJump);
  SendOff(zombie, landing, PatrolBox, HoldRegionRadius);
}

}  // namespace ZD
