#include "game/bosses/zone_25/boss_25_barrage.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/bosses/zone_25/boss_25.h"
#include "game/bosses/zone_25/box_zombie.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/weapons/launchers/rocket_launcher.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec3;

static const engine::Registered<Skill0_DropZombie> registeredCrates;
static const engine::Registered<Skill1_MachineGunB25> registeredGun;
static const engine::Registered<Skill2_RocketDuoi> registeredRockets;

// --- Crates

void Skill0_DropZombie::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f("bottomLeft", bottomLeft)("topRight", topRight)("offsetShadow", offsetShadow)("offsetWarning", offsetWarning);
  f.Required("B52Shadow", B52Shadow).Required("BoxZombie", box).Required("warning", warning);
  f("animationCurve", animationCurve)("distanceDrop", distanceDrop)("numbDrop", numbDrop)("timeAttack", timeAttack);
  f.Required("fxExplose", fxExplose)("fxScale", fxScale)("exploseRadius", exploseRadius)("Layers", Layers);
  f("numbZombie", numbZombie).Required("zombieBase", zombieBase)("unitSpawn", unitSpawn);
}

void Skill0_DropZombie::OnStarted() { startPos = Owner->transform.Position(); }

Routine Skill0_DropZombie::IEAttack() {
  while (true) {
    Run(FlyOver());
    co_await Seconds(1.5f);
    for (int i = 0; i < numbDrop; ++i) Run(Drop(startPos + Utils::RandomPlace({bottomLeft, topRight})));
    co_await Seconds(timeAttack);
  }
}

Routine Skill0_DropZombie::FlyOver() {
  const Vec3 middle = startPos + offsetShadow, half{15, 0};
  const Mark shadow(B52Shadow, middle - half);
  shadow.Get()->transform.SetAngle(-90);
  co_await engine::MoveTo(shadow.Get()->transform, middle + half, 3);
}

Routine Skill0_DropZombie::Drop(Vec3 place) {
  Mark mark(warning, place + offsetWarning, exploseRadius, FlightTime(distanceDrop, BulletSpeed));
  const Mark falling(box->object, place + Vec3(0, distanceDrop));
  BoxZombie& crate = falling.Get()->Need<BoxZombie>();
  InFirstPhase() ? crate.Phase1() : crate.Phase2();
  co_await engine::MoveTo(crate.transform, place, AtOwnSpeed()).Ease(animationCurve);
  if (!falling) co_return;
  mark.Hide();
  crate.Explose();
  Explose(crate, place);
}

void Skill0_DropZombie::Explose(BoxZombie& crate, const Vec3& place) {
  Utils::Spawn(*fxExplose, place).transform.SetScale(fxScale);
  crate.Anim->Trigger("Die");
  for (int i = 0; i < numbZombie; ++i) {
    const GroundEnemy& kind = InFirstPhase() || unitSpawn.empty() ? *zombieBase : *Utils::Random(unitSpawn);
    SendOff(Utils::Spawn(kind, place + engine::RandomInCircle(0.5f)), place + engine::RandomInCircle(1),
            Owner->PatrolBox, Owner->HoldRegionRadius);
  }
  for (engine::Collider* hit : engine::InCircle(place, exploseRadius, Layers)) HurtVehicle(hit, Damage, Owner.Get());
}

// --- The gun

void Skill1_MachineGunB25::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("Sung", Sung).Required("AnimSung", AnimSung).Required("BulletPrefab", BulletPrefab);
  f("bulletCurve", bulletCurve)("timeAttack", timeAttack)("minInterval", minInterval)("maxInterval", maxInterval);
  f("randomAngle", randomAngle)("distanceMin", distanceMin)("distanceMax", distanceMax);
  f("RotateSpeedAddPhase2", RotateSpeedAddPhase2);
}

Routine Skill1_MachineGunB25::IEAttack() {
  Boss25& boss = dynamic_cast<Boss25&>(*Owner);
  boss.MoveAround(true);
  boss.aimSkill = true;
  if (!InFirstPhase()) boss.aimSpeed = boss.RotateSpeed + RotateSpeedAddPhase2;
  AnimSung->Trigger("Attack");
  for (const float pause : Utils::PausesFor(timeAttack, minInterval, maxInterval)) {
    if (Utils::IsPointInScreen(Sung->transform.Position())) Fire();
    co_await Seconds(pause);
  }
  Stop();
  ReportDone();
}

void Skill1_MachineGunB25::Fire() {
  const float angle = Sung->transform.Angle() + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  EnemyBullet& bullet = SpawnSkillBullet(*this, *BulletPrefab, Sung->transform.Position(), angle);
  Glide(bullet, engine::Direction(angle) * engine::RandomFloat(distanceMin, distanceMax), BulletSpeed, bulletCurve);
}

void Skill1_MachineGunB25::Stop() {
  AnimSung->Trigger("Idle");
  dynamic_cast<Boss25&>(*Owner).MoveAround(false);
}

// --- Rockets

void Skill2_RocketDuoi::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("rocketLaunchers", rocketLaunchers)("sprites", sprites)("timeAttack", timeAttack);
}

void Skill2_RocketDuoi::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  WaxBossSkill::Init(stats, multiplier);
  for (const auto& launcher : rocketLaunchers) Arm(*launcher, stats, multiplier);
}

Routine Skill2_RocketDuoi::IEAttack() {
  while (true) {
    co_await engine::Until([this] { return Utils::IsPointInScreen(transform.Position()); });
    const int numbShoot = InFirstPhase() ? 4 : 8;
    for (int i = 0; i < numbShoot; ++i) Launch(InFirstPhase() ? DrawLauncher() : i);
    co_await Seconds(timeAttack);
  }
}

int Skill2_RocketDuoi::DrawLauncher() {
  return lastIndex = Utils::AnotherIndex(lastIndex, static_cast<int>(rocketLaunchers.size()));
}

void Skill2_RocketDuoi::Launch(int index) {
  if (index < std::ssize(rocketLaunchers)) rocketLaunchers[index]->Shot();
  if (index < std::ssize(sprites)) Run(TurnOffIcon(sprites[index].Get(), 3));
}

}  // namespace ZD
