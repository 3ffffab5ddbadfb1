#include "game/bosses/zone_24/miniboss_24_skills.h"

#include "engine/anim/animator.h"
#include "game/bosses/skill_boss.h"
#include "game/bosses/zone_24/fire_balls.h"
#include "game/bosses/zone_24/train_attack_weapon.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<Skill1_SpawnZombie> registeredGates;
static const engine::Registered<Skill2_FireBall> registeredCannon;
static const engine::Registered<Skill3_ShotRotate> registeredGuns;
static const engine::Registered<Skill4_TrainToBusan> registeredTrains;

static engine::Tween TurnGun(engine::Object& gun, float angle, float speed) {
  return engine::TurnTo(gun.transform, angle, engine::AtSpeed(speed), engine::ETurn::Shortest);
}

// --- The gates

void Skill1_SpawnZombie::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  gates.Fields(f);
  f.Required("animCong", animCong)("timeUseSkill", timeUseSkill)("distanceSpawn", distanceSpawn);
}

engine::Routine Skill1_SpawnZombie::IEAttack() {
  while (true) {
    for (const int gate : {gates.Draw(), gates.Draw()}) {
      animCong.at(gate)->Trigger("Open");
      Run(SpawnZombie(gate));
      Run(CloseDoor(gate));
    }
    co_await engine::Seconds(timeUseSkill);
  }
}

engine::Routine Skill1_SpawnZombie::SpawnZombie(int gate) {
  co_await engine::Seconds(1.5f);
  for (int i = 0; i < gates.numbZombie; ++i) {
    gates.LetIn(gate, {0, -distanceSpawn});
    co_await engine::Seconds(gates.Pause());
  }
}

engine::Routine Skill1_SpawnZombie::CloseDoor(int gate) {
  co_await engine::Seconds(16);
  animCong[gate]->Trigger("Close");
}

// --- The cannon

void Skill2_FireBall::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("BigGun", BigGun).Required("PointShoot", PointShoot).Required("Anim", Anim).Required("FireBall", FireBall);
  f("animationCurve", animationCurve)("timeAttack", timeAttack)("interval", interval)("distance", distance);
  f("speedRotate", speedRotate)("offsetAngle", offsetAngle);
}

void Skill2_FireBall::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PerformanceSkill::Init(stats, multiplier);
  Damage = stats.BulletDamage;
}

engine::Routine Skill2_FireBall::IEAttack() {
  for (int i = 0; i < timeAttack && OwnerTarget(); ++i) {
    const engine::Vec3 way = OwnerTarget()->transform.Position() - BigGun->transform.Position();
    Run(AimAndShoot(Utils::Get2DAngle(way.Normalized())));
    co_await engine::Seconds(interval);
  }
  ReportDone();
}

engine::Routine Skill2_FireBall::AimAndShoot(float angle) {
  co_await TurnGun(*BigGun, angle + offsetAngle, speedRotate);
  Shoot();
  TurnGun(*BigGun, 0, speedRotate);
}

void Skill2_FireBall::Shoot() {
  Anim->Trigger("Attack");
  FireBall_MB24& ball = Utils::Spawn(*FireBall, PointShoot->transform.Position());
  ball.Skills.at(0)->SetStats({"", Damage, 0}, GameMultiplier());
  ball.MoveSpeed = BulletSpeed;
  ball.way.Launch(ball.object, PointShoot->transform.Right() * distance, BulletSpeed, animationCurve);
}

// --- The guns

void Skill3_ShotRotate::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("BigGun", BigGun).Required("PointShoot", PointShoot).Required("Anim", Anim).Required("FireBall", FireBall);
  f("animationCurve", animationCurve)("angleShoot", angleShoot)("speedRotate", speedRotate)("distance", distance);
  f("bulletTimeAlive", bulletTimeAlive)("timeAttack", timeAttack)("intervalBullet", intervalBullet);
}

void Skill3_ShotRotate::Play() {
  Run(IEAttack(0, -1));
  Run(IEAttack(1, 1));
}

engine::Routine Skill3_ShotRotate::IEAttack(int gun, float side) {
  co_await Swing(gun, side);
  engine::RoutineHandle swing;
  for (float poll = 0; poll < timeAttack; ++poll) {
    if (swing.IsDone()) swing = Run(Swing(gun, side = -side));
    co_await engine::Seconds(intervalBullet);
  }
  co_await TurnGun(*BigGun[gun], 0, speedRotate);
  ReportDone();
}

engine::Routine Skill3_ShotRotate::Swing(int gun, float side) {
  co_await TurnGun(*BigGun.at(gun), side * angleShoot, speedRotate);
  Shoot(gun);
}

void Skill3_ShotRotate::Shoot(int gun) {
  Anim.at(gun)->Trigger("Attack");
  const engine::Transform& muzzle = PointShoot.at(gun)->transform;
  BulletFireBallMB24& ball = SpawnSkillBullet(*this, *FireBall, muzzle.Position());
  ball.bulletSpeed = BulletSpeed;
  ball.timeAlive = bulletTimeAlive;
  ball.way.Launch(ball.object, muzzle.Right() * distance, BulletSpeed, animationCurve);
}

// --- The trains

void Skill4_TrainToBusan::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("Weapons", Weapons)("timeDelaySkill", timeDelaySkill);
}

void Skill4_TrainToBusan::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PerformanceSkill::Init(stats, multiplier);
  for (const auto& train : Weapons) {
    train->bulletSpeed = BulletSpeed;
    train->damage = Damage;
  }
}

void Skill4_TrainToBusan::Stop() {
  StopRoutines();
  for (const auto& train : Weapons) train->Stop();
}

engine::Routine Skill4_TrainToBusan::IESkill() {
  for (const auto& train : Weapons) train->Owner = Owner.Get();
  while (Owner->object.Need<SkillBoss>().currentPhase == 1) co_await IEPhase1();
  for (int runner = 0;; runner = 1 - runner) co_await IEPhase2(runner);
}

engine::Routine Skill4_TrainToBusan::IEPhase1() {
  for (const auto& train : Weapons) {
    train->phase1 = true;
    train->Shot();
  }
  ReportDone();
  co_await engine::Seconds(timeDelaySkill);
}

engine::Routine Skill4_TrainToBusan::IEPhase2(int runner) {
  TrainAttackWeapon &loaded = *Weapons.at(runner), &other = *Weapons.at(1 - runner);
  loaded.phase1 = false;
  other.phase1 = true;
  loaded.Shot();
  while (!loaded.attackDone) {
    other.Shot();
    co_await engine::Seconds(timeDelaySkill);
  }
}

}  // namespace ZD
