/*
 * Flies a big torpedo to a place and splits it there into small ones. MoveTo notes what the burst
 * will need and runs Travel, which moves and scales the torpedo each frame and ends in
 * AttackTorpadoMini; AttackNew then gives a small one its direction, stages, damage and owner.
 * From there Drive leads the small one, first by moving its transform, later through its rocket's
 * speed and steering.
 */
#include "game/bosses/zone_13/boss_13_torpedoes.h"

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket_kinds.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<Boss13TorpadoBullet> registeredMini;
static const engine::Registered<Boss13TorpadoSpawn> registeredBig;

using engine::Vec2;

constexpr float BURSTS_AT = 0.05f, SHRINKS_AT = 0.4f;  // shares of its way that are left

void MiniTorpedoRun::Fields(engine::FieldList& f) {
  f("SpeedMiniTorpado", SpeedMiniTorpado)("SpeedMiniTorpadoWhenChase", SpeedMiniTorpadoWhenChase);
  f("SpeedMiniTorpadoWhenRush", SpeedMiniTorpadoWhenRush)("TimeToChase", TimeToChase)("TimeOfChase", TimeOfChase);
}

// --- The small ones

void Boss13TorpadoBullet::SetDirection(Vec2 direction, const MiniTorpedoRun& run, engine::Object* chased) {
  Run(Drive(direction, run, chased));
}

// The stages are taken by value, so the routine keeps its own copy even when the big torpedo that
// held them has gone.
engine::Routine Boss13TorpadoBullet::Drive(Vec2 direction, MiniTorpedoRun run, engine::LifeRef<engine::Object> chased) {
  auto& rocket = object.Need<Boss13RocketMini>();
  const auto launch = [&](float speed, bool chases) {
    rocket.bulletSpeed = speed;
    rocket.target = chased;
    rocket.FollowTarget = rocket.CanRotate = rocket.UseAttackWarning = chases;
    rocket.FollowTime = run.TimeOfChase;
    rocket.HideAttackWarningTime = -1;
    rocket.Init();
  };
  // The rocket is held at speed 0 and without steering while the loop below moves the transform
  // itself.
  launch(0, false);
  float t = 0;
  do {
    co_await engine::NextFrame();
    t += engine::DeltaTime();
    transform.Move(direction * (run.SpeedMiniTorpado * engine::DeltaTime()));
  } while (t < run.TimeToChase || t > run.TimeToChase + run.TimeOfChase);
  launch(run.SpeedMiniTorpadoWhenChase, true);
  co_await engine::Seconds(run.TimeOfChase);
  rocket.bulletSpeed = run.SpeedMiniTorpadoWhenRush;
}

// --- The big one

void Boss13TorpadoSpawn::Fields(engine::FieldList& f) {
  f.Required("TorpadoMini", TorpadoMini).Required("TargetToDebug", TargetToDebug).Required("icon", icon);
  f("QuantityBullet", QuantityBullet)("SpeedTorpado", SpeedTorpado)("offSetScale", offSetScale);
  f("MaxScale", MaxScale)("MinScale", MinScale)("DelayToHide", DelayToHide);
  f("fxChamNuoc", fxChamNuoc)("TimeExist", TimeExist);
  mini.Fields(f);
}

static void DespawnAfter(engine::Object& pooled, float seconds) {
  engine::After(seconds, {&pooled, [life = engine::LifeRef<engine::Object>(pooled)] { Utils::Despawn(life.Get()); }});
}

void Boss13TorpadoSpawn::MoveTo(engine::Object& targetMove, int quantity, engine::Object* chased, Weapon* owner,
                                float damage) {
  QuantityBullet = quantity;
  DameBullet = damage;
  if (owner) ThisOwner = owner;
  TargetOwner = chased;
  icon->SetActive(true);
  Run(Travel(targetMove));
  DespawnAfter(object, DelayToHide);
}

engine::Routine Boss13TorpadoSpawn::Travel(engine::LifeRef<engine::Object> targetMoveTo) {
  const auto wayTo = [this](Vec2 place) { return place - transform.Position(); };
  // Fixed at the launch: the torpedo flies to where the target stood, though the swelling goes by
  // where it is now.
  const Vec2 destination = targetMoveTo->transform.Position();
  const Vec2 direction = wayTo(destination).Normalized();
  const float length = wayTo(destination).Length();
  transform.SetLocalScale({0.8f, 0.8f, 1});
  // The icon looks down, at -90 degrees, so a way to the lower left, at 225, turns it by 225 + 90
  // = 315.
  icon->transform.SetLocalAngle(length > 0 ? engine::AngleBetween(-90, engine::AngleOf(direction)) : 0);
  // With no way to go it ends before length divides anything, and doesn't burst.
  if (length == 0) co_return;
  while (wayTo(destination).Length() >= BURSTS_AT * length) {
    co_await engine::NextFrame();
    transform.Move(direction * (2 * SpeedTorpado * engine::DeltaTime()));
    Swell(wayTo(targetMoveTo ? Vec2(targetMoveTo->transform.Position()) : destination).Length() / length);
  }
  AttackTorpadoMini();
}

// Over a way of 10 it grows while more than 4 are left, and shrinks half as fast again when fewer
// are. The limit is tested before the step, so the scale can pass it by up to one step.
void Boss13TorpadoSpawn::Swell(float shareLeft) {
  const float step = offSetScale * engine::DeltaTime();
  float scale = transform.LocalScale().x;
  if (shareLeft > SHRINKS_AT && scale < MaxScale) scale += step;
  if (shareLeft < SHRINKS_AT && scale > MinScale) scale -= 1.5f * step;
  transform.SetLocalScale({scale, scale, 1});
}

void Boss13TorpadoSpawn::AttackTorpadoMini() {
  icon->SetActive(false);
  PlayFx();
  for (int i = 0; i < QuantityBullet && i < std::ssize(TargetToDebug); ++i) AttackNew(i);
}

void Boss13TorpadoSpawn::AttackNew(int index) {
  // The division is in whole numbers: 6 torpedoes start 60 degrees apart, 7 start 51 apart.
  auto& small = Utils::Spawn(*TorpadoMini, transform.Position(), static_cast<float>(360 / QuantityBullet * index));
  const Vec2 way = TargetToDebug[index]->transform.Position() - transform.Position();
  // The 2 doubles the first speed, so a SpeedMiniTorpado of 5 makes 10 units a second.
  small.SetDirection(way.Normalized() * 2, mini, TargetOwner.Get());
  auto& rocket = small.object.Need<Bullet>();
  rocket.damage = DameBullet;
  rocket.weapon = ThisOwner;
}

void Boss13TorpadoSpawn::PlayFx() {
  if (fxChamNuoc) DespawnAfter(Utils::Spawn(*fxChamNuoc, transform.Position()), TimeExist);
}

}  // namespace ZD
