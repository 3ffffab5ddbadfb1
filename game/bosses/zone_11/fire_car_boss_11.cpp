/*
 * Drives a car along a route while it drops fire zones, hides it at the end, and later brings it
 * back to its bay on the boss. MoveFire begins an outing and Stop ends it; MoveRoot begins the
 * return and Park completes it by setting stayedInRoot, which the boss waits for. Both drives
 * begin with Halt, so that an earlier tween or fire routine doesn't run on beside the new one.
 */
#include "game/bosses/zone_11/fire_car_boss_11.h"

#include "engine/anim/animator.h"
#include "engine/render/particles.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/runs/path_to_move.h"
#include "game/enemy/zones/hazard_zone.h"

namespace ZD {

using engine::Vec3;

static const engine::Registered<FireCarBoss11> registered;

constexpr float FLAMES_PER_SPEED = 5, PARKING_TURN = 360;

void FireCarBoss11::Fields(engine::FieldList& f) {
  f.Required("Anim", Anim).Required("Path", Path)("detours", detours)("MoveSpeed", MoveSpeed)("PosLocal", PosLocal);
  f("AngleLocal", AngleLocal)("StartAngle", StartAngle)("OutCameraDistance", OutCameraDistance);
  f("SubAttackEffect", SubAttackEffect)("StartDelay", StartDelay)("TimeBetweenSpwan", TimeBetweenSpwan);
  f("TimeDespawn", TimeDespawn)("FireOffset", FireOffset)("FireRotation", FireRotation)("OnDie", OnDie);
  f.Required("FX", FX)("FlameDistance", FlameDistance)("FlameStartSize", FlameStartSize)("FlameEndSize", FlameEndSize);
}

void FireCarBoss11::OnEnabled() {
  Setup();
  stayedInRoot = false;
}

void FireCarBoss11::OnDisabled() {
  stayedInRoot = false;
  Halt();
}

void FireCarBoss11::Setup() {
  FX->speed = FlameDistance;
  FX->sizeOverLife = {{0, FlameStartSize}, {1, FlameEndSize}};
  // A FlameDistance of 0.3 gives a rate of 1.5, so longer flames also get more particles.
  FX->rate = FlameDistance * FLAMES_PER_SPEED;
  FX->Stop();
}

void FireCarBoss11::Alo() {
  transform.SetLocalPosition(PosLocal);
  transform.SetLocalAngle(AngleLocal);
}

engine::Tween FireCarBoss11::Drive(engine::Waypoints points, engine::EPath kind) {
  Anim->Trigger("Move");
  // Kept for Halt to kill, and returned so that the caller can add what happens on arrival.
  return moveTween = engine::MoveAlong(transform, std::move(points), kind, engine::AtSpeed(MoveSpeed))
                         .Ease(engine::EEase::Linear)
                         .Facing();
}

// --- Out

void FireCarBoss11::MoveFire() {
  Halt();
  FX->Play();
  raiLua = Run(SpawnZone());
  // With two detours the outings take Path, detours[0], detours[1], then Path again.
  const size_t way = outings++ % (detours.size() + 1);
  std::vector<Vec3> route = (way ? detours[way - 1] : Path)->GetPathAll();
  // Converted once, before the car moves; points left local would shift along with it.
  for (Vec3& point : route) point = transform.ToWorld(point);
  Drive(route, engine::EPath::CatmullRom).OnComplete({this, [this] { Stop(); }});
}

engine::Routine FireCarBoss11::SpawnZone() {
  co_await engine::Seconds(StartDelay);
  while (SubAttackEffect) {
    // This wait comes on top of StartDelay, so by default the first fire appears after one second.
    // The loop runs until Halt stops it, or ends at once without an effect to spawn.
    co_await engine::Seconds(TimeBetweenSpwan);
    HazardZone& fire = Utils::Spawn(*SubAttackEffect, transform.ToWorld(FireOffset), FireRotation);
    fire.Time = TimeDespawn;
    fire.Damage = damage;
  }
}

void FireCarBoss11::Halt() {
  if (FX) FX->Stop();
  raiLua.Stop();
  moveTween.Kill();
}

void FireCarBoss11::Stop() {
  Halt();
  Anim->Trigger("Idle");
  object.SetActive(false);
}

// --- And home

void FireCarBoss11::MoveRoot(const engine::Transform& boss) {
  Halt();
  const Vec3 root = boss.ToWorld(PosLocal);
  // For a bay at (1, 2) and a distance of 8 the car starts at (9, 2) and drives straight left.
  transform.SetPosition({root.x + OutCameraDistance, root.y});
  Drive({root}, engine::EPath::Straight).OnComplete({this, [this] { Park(); }});
}

void FireCarBoss11::Park() {
  // Drive has left the car facing along its way, so it turns on the spot; half a turn takes half a
  // second. It counts as parked when this is done, not on arrival.
  moveTween = engine::TurnTo(transform, StartAngle, engine::AtSpeed(PARKING_TURN), engine::ETurn::Shortest)
                  .Ease(engine::EEase::Linear)
                  .OnComplete({this, [this] { stayedInRoot = true; }});
}

void FireCarBoss11::Die() {
  // Raised before the object is destroyed, so that listeners still find the car.
  OnDie.Raise();
  object.Destroy();
}

}  // namespace ZD
