/*
 * Runs the rail boss's life outside its attacks: setup, riding, the choice of the next attack, the
 * change of bodies and death. Phase and isChanging steer it all. The first fallen group sets both,
 * which makes a ride under way report failure, ends the first body's attack loops and leaves
 * nothing to choose. Once the effects are over, ChangeBodies rolls the wreck off, brings in the
 * second body, clears isChanging and restarts the mind.
 */
#include "game/bosses/zone_10/boss_10_new.h"

#include <algorithm>

#include "engine/ai/behaviour_tree.h"
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/bosses/zone_10/fortress_crew.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/effects/combo_fx.h"
#include "game/enemy/ai/skills/laser_flame_skill.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/weapons/fireworks/firework_skills.h"
#include "game/enemy/weapons/patterns/flame_gun.h"
#include "game/enemy/zones/damage_over_time_effect.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<Boss_10_new> registered;

constexpr float SECOND_BODY_LENGTH = 7, CHANGE_SPEED = 8;

void Boss_10_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("BodyPhase1", BodyPhase1).Required("BodyPhase2", BodyPhase2);
  f.Required("XacPhase1", XacPhase1).Required("BlockAreaOfXac", BlockAreaOfXac);
  f.Required("comboFxPhase", comboFxPhase)("comboFxDie", comboFxDie);
  f("minY", minY)("maxY", maxY).Required("fireEffectPrefabs", fireEffectPrefabs);
  f("pressureWave", pressureWave)("timeAttackFire", timeAttackFire);
  f("soldierStandLeft", soldierStandLeft)("soldierStandRight", soldierStandRight);
  f("spawnSoldier", spawnSoldier)("maxEnemySpawn", maxEnemySpawn);
  f("intervalSpawnSoldierBazoko", intervalSpawnSoldierBazoko).Required("bazokaController", bazokaController);
  f.Required("AnimRocketLeft", AnimRocketLeft).Required("AnimRocketRight", AnimRocketRight);
  f.Required("towerMovePrefab", towerMovePrefab)("positionSpawnTowerMove", positionSpawnTowerMove);
  f("delaySkillRocket", delaySkillRocket)("timeAttackTowerMove", timeAttackTowerMove);
  f.Required("towerSpiralPrefab", towerSpiralPrefab)("positionSpawnTowerSpiral", positionSpawnTowerSpiral);
  f("flameGun", flameGun)("intervalSpawn", intervalSpawn)("timeAttack", timeAttack)("circleGuns", circleGuns);
  f.Required("laserContrainer", laserContrainer).Required("laserWarning", laserWarning);
  f("laserFlameSkill", laserFlameSkill)("timeActiveLaser", timeActiveLaser)("timeSpawnFire", timeSpawnFire);
  f("rotateSpeed", rotateSpeed).Required("Rocket2Anim", Rocket2Anim).Required("energyAnim", energyAnim);
  f.Required("GlowPress", GlowPress).Required("PressContainer", PressContainer)("timeAccumulation", timeAccumulation);
}

// Turns the rail's ends from offsets into world heights, so it must run just once and before any
// ride. A boss that appears at y 20 with the default 0 and 8 rides between 20 and 28.
void Boss_10_new::OnStarted() {
  minY += transform.Position().y;
  maxY += transform.Position().y;
  comboFx = comboFxDie;
  for (const auto& laser : laserFlameSkill) laser->Damage = BulletDamage(ATTACK_LASER);
  for (const auto& wave : pressureWave) {
    wave->Owner = *this;
    wave->damage = BulletDamage(ATTACK_ROCKET_LINE_FLAME);
    // Each step of a spreading wave leaves a fire on the ground through SpawnLineFire.
    wave->OnEachSpreadAttack.Add(this, &Boss_10_new::SpawnLineFire);
  }
  // These belong to the second body: hidden and untouchable until StartPhase2 shows them.
  for (const int group : {ATTACK_YZ, ATTACK_X, ATTACK_LASER, ATTACK_ENERGY}) {
    Attackers.at(group).SetCanHit(false);
    Attackers[group].Show(false);
  }
  BodyPhase1->SetActive(true);
  BodyPhase2->SetActive(false);
  TimedBoss::OnStarted();
}

// The group's own damage from the boss's stats, scaled by the game-wide multiplier. The group must
// have an entry in Parts, or at() throws.
float Boss_10_new::BulletDamage(int group) const {
  return bossStats->Parts.at(group).BulletDamage * GameMultiplier::GetInstance().Damage;
}

void Boss_10_new::SpawnLineFire(engine::Vec3 pos) {
  SpawnFire(pos, BulletDamage(ATTACK_ROCKET_LINE_FLAME), timeAttackFire);
}

void Boss_10_new::SpawnFire(engine::Vec3 position, float damage, float time) {
  DamageOverTimeEffect& fire = Utils::Spawn(*Utils::Random(fireEffectPrefabs), position);
  fire.Damage = damage;
  fire.Time = time;
}

// --- The rail

engine::Attempt Boss_10_new::Move(float target) {
  return engine::Attempt([&](bool& arrived) { return Ride(target, arrived); });
}

engine::Routine Boss_10_new::Ride(float target, bool& arrived) {
  // Remembered so that the end of the ride can tell whether the first body burst on the way. Rides
  // begun after the burst start with the new Phase and so count as arrived.
  const int phase = Phase;
  moveTweener.Kill();
  moveTweener = engine::MoveYTo(transform, target, engine::AtSpeed(isChanging ? CHANGE_SPEED : MoveSpeed))
                    .Ease(engine::EEase::Linear);
  // Waits on its own copy of the tween, since a later ride replaces moveTweener.
  const engine::Tween ride = moveTweener;
  co_await engine::Until([&ride] { return ride.IsDone(); });
  arrived = Phase == phase;
}

float Boss_10_new::TargetY() const { return Target ? Target->transform.Position().y : MiddleY(); }

// Picks a place 3 to 6 away from the target, on the side where the boss already is if the rail
// reaches that far. With a rail from 0 to 8, the target at 2 and a distance of 4, the places are 6
// and -2: a boss at 1 would stay below, but -2 is off the rail, so it goes to 6. If neither side
// fits, the clamp takes the end of the rail. With isInMid the target doesn't matter: it is the
// middle, give or take 5.
float Boss_10_new::FindPosAttack(bool isInMid) const {
  const float distance = engine::RandomFloat(3, 6), above = TargetY() + distance, below = TargetY() - distance;
  float y = below < minY ? above : below;
  if (transform.Position().y > TargetY()) y = above > maxY ? below : above;
  if (isInMid) y = MiddleY() + engine::RandomFloat(-5, 5);
  return std::clamp(y, minY, maxY);
}

// --- Its choice

std::vector<TimedBoss::Choice> Boss_10_new::Choices() const {
  // Nothing may be chosen between the bodies.
  if (isChanging) return {};
  if (Phase == 0)
    return {{FlameLines, {ATTACK_ROCKET_LINE_FLAME}},
            {Bazooka, {}},
            {MovingTowers, {ATTACK_ROCKET_TOWER_MOVE}},
            {SpiralTowers, {}}};
  return {{CrossGuns, {ATTACK_YZ, ATTACK_X}},
          {Lasers, {ATTACK_LASER}},
          {SplitRockets, {ATTACK_ROCKET_SPLIT}},
          {EnergyPress, {ATTACK_ENERGY}}};
}

// The first body's attacks come in pairs. Of the second's, the cross guns are half as likely as any other.
void Boss_10_new::FindAttackIndex() {
  // Relies on the order of EAttack: Bazooka follows FlameLines and SpiralTowers follows
  // MovingTowers. That is why the draw below leaves out both second halves.
  if (Phase == 0 && (AttackIndex == FlameLines || AttackIndex == MovingTowers)) {
    ++AttackIndex;
    return;
  }
  std::vector<int> lots;
  for (const int attack : PossibleAttacks()) {
    // The last attack gets no lot, so it doesn't come twice running unless nothing else is
    // possible. After Lasers, with all groups standing, there is one lot for CrossGuns and two
    // each for SplitRockets and EnergyPress: chances of 1, 2 and 2 in 5.
    if (attack == AttackIndex || attack == Bazooka || attack == SpiralTowers) continue;
    lots.insert(lots.end(), attack > CrossGuns ? 2 : 1, attack);
  }
  if (!lots.empty()) AttackIndex = lots.size() == 1 ? lots[0] : Utils::Random(lots);
}

engine::Routine Boss_10_new::Perform(int attack) {
  // Indexed by EAttack, so the entries must keep the order of that enum.
  static constexpr engine::Routine (Boss_10_new::*ATTACKS[])() = {
      &Boss_10_new::AttackRocketLineFlame, &Boss_10_new::AttackBazoka, &Boss_10_new::AttackTowerMove,
      &Boss_10_new::AttackTowerSpiral,     &Boss_10_new::AttackXYZ,    &Boss_10_new::AttackLaser,
      &Boss_10_new::AttackRocketSplit,     &Boss_10_new::AttackEnergy};
  if (attack <= EnergyPress) co_await (this->*ATTACKS[attack])();
}

// --- From one body to the other

void Boss_10_new::OnGroupFell(int count) {
  // The cross gun of ATTACK_X opens only when two of the second body's groups have followed the
  // first body's. The fourth fall reaches DeathCount.
  if (count == 3) Attackers.at(ATTACK_X).SetCanHit(true);
  if (count != 1) return;
  // The ride is stopped and Phase raised together, so the attack that waits in Move sees a failed
  // ride and gives up.
  moveTweener.Kill();
  Phase = 1;
  isChanging = true;
  BurstSpiralTowers();
  for (const auto* side : {&soldierStandLeft, &soldierStandRight})
    for (const auto& stand : *side)
      if (stand) stand->object.SetActive(false);
  Mind()->Stop();
  // Hooked up before the effects start, so that their end can't be missed.
  comboFxPhase->OnAnimationFxCompleted.Add(this, &Boss_10_new::ChangePhase);
  comboFxPhase->PlayAnimationEffects();
}

void Boss_10_new::ChangePhase() {
  // The effects take time, and a boss that has fallen meanwhile must not change any more.
  if (!HasFallen()) Run(ChangeBodies());
}

engine::Routine Boss_10_new::ChangeBodies() {
  XacPhase1->SetActive(true);
  BodyPhase1->SetActive(false);
  Run(CheckColisionXac());
  // The wreck leaves by the nearer end. On a rail from 0 to 8 it rolls from 5 up to 14, or from 3
  // down to -6; the second body then starts at 15 and comes down to 6.
  co_await Move(transform.Position().y > MiddleY() ? maxY + 6 : minY - 6);
  StartPhase2();
  co_await Move(maxY - 2);
  // Cleared before the mind restarts, as Choices stays empty while it is set.
  isChanging = false;
  Mind()->Restart();
}

// The wreck pushes nobody through the arena's wall.
engine::Routine Boss_10_new::CheckColisionXac() {
  // Runs beside the ride and acts one unit before the rail's end, not when the wreck has stopped.
  co_await engine::Until([this] { return transform.Position().y > maxY - 1 || transform.Position().y < minY + 1; });
  BlockAreaOfXac->SetActive(false);
}

void Boss_10_new::StartPhase2() {
  // The kill zone keeps its width and takes the length of the second body.
  if (auto* box = KillZone ? KillZone->Get<engine::BoxCollider>() : nullptr)
    box->SetSize({box->Size().x, SECOND_BODY_LENGTH});
  transform.SetPosition({transform.Position().x, maxY + 7});
  XacPhase1->SetActive(false);
  BodyPhase2->SetActive(true);
  for (const int group : {ATTACK_YZ, ATTACK_X, ATTACK_LASER, ATTACK_ENERGY}) {
    // ATTACK_X is shown with the others but can't be hit yet; OnGroupFell opens it.
    if (group != ATTACK_X) Attackers.at(group).SetCanHit(true);
    Attackers.at(group).Show(true);
  }
}

// Not a coroutine itself: the clearing up happens as soon as it is called, and the caller then
// runs the base class's routine. Without it, lasers, warning, ride and moving towers of a broken
// attack could linger.
engine::Routine Boss_10_new::Dying() {
  for (const auto& laser : laserFlameSkill) laser->EndSkill();
  laserWarning->SetActive(false);
  moveTweener.Kill();
  KillMovingTowers();
  return TimedBoss::Dying();
}

}  // namespace ZD
