// The eight attacks of the rail fortress. Each begins with a ride along the rail.
#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_10/boss_10_new.h"
#include "game/bosses/zone_10/fortress_crew.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/enemy/ai/skills/laser_flame_skill.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/weapons/fireworks/firework_skills.h"
#include "game/enemy/weapons/patterns/flame_gun.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

using engine::DeltaTime;
using engine::NextFrame;
using engine::Routine;
using engine::Seconds;

constexpr float LASER_FIRE_TIME = 10, PRESS_STEP = 15;

template <class Gun>
static void Warn(const std::vector<engine::Ref<Gun>>& guns, bool show) {
  for (const auto& gun : guns) gun->AttackWarning(show);
}

// Drops the fallen tower from its list by identity; one that isn't listed changes nothing.
static void Forget(std::vector<engine::LifeRef<Enemy>>& towers, GameUnit& fallen) {
  std::erase_if(towers, [&](const auto& tower) { return tower.Get() == &fallen; });
}

// --- Lines of fire and rockets, while soldiers step out on the roof

Routine Boss_10_new::AttackRocketLineFlame() {
  Warn(pressureWave, true);
  // Somewhere in the upper half, short of the top: between 4 and 6 on a rail from 0 to 8.
  const bool arrived = co_await Move(engine::RandomFloat(MiddleY(), maxY - 2));
  // Put out before the result is looked at, so a burst on the way leaves no warning lit.
  Warn(pressureWave, false);
  if (!arrived) co_return;
  for (const auto& wave : pressureWave) wave->Play();
  Run(EnableEnemy());
  BossAttacker& launchers = Attackers.at(ATTACK_ROCKET_LINE_FLAME);
  launchers.Active(true);
  int volleys = 0;
  // The pause starts at 0, so the first volley goes at once. With 3 loops, a rate of 2 and 5
  // seconds, volleys leave at about 0, 2 and 4. Launchers that can't attack don't end the loop:
  // the lines of fire and the soldiers still get their time.
  for (float time = 0, pause = 0; Phase == 0 && time < timeAttackFire; time += DeltaTime(), pause -= DeltaTime()) {
    if (pause <= 0 && launchers.CanAttack() && volleys < launchers.Loops) {
      launchers.Attack();
      ++volleys;
      pause = launchers.Rate;
    }
    co_await NextFrame();
  }
  for (int i = 0; i < std::ssize(soldierStandLeft); ++i) MoveStands(i, &SoldierStandBoss10::MoveIn);
  co_await Seconds(2);
  launchers.Active(false);
}

Routine Boss_10_new::EnableEnemy() {
  // From the last stand to the first, half a second apart, beside the volleys. The signed index
  // lets the loop end below 0 and makes an empty list harmless.
  for (int i = static_cast<int>(soldierStandLeft.size()) - 1; i >= 0; --i) {
    MoveStands(i, &SoldierStandBoss10::MoveOut);
    co_await Seconds(0.5f);
  }
}

void Boss_10_new::MoveStands(int index, void (SoldierStandBoss10::*move)(int)) {
  // After the burst the stands are switched off, so late calls from EnableEnemy or the end of the
  // attack must not move them.
  if (Phase != 0) return;
  // Both sides go by the same index, so the right list must be as long as the left, or at()
  // throws.
  for (SoldierStandBoss10* stand : {soldierStandLeft.at(index).Get(), soldierStandRight.at(index).Get()})
    if (stand) (stand->*move)(index);  // unless he has fallen
}

// --- The bazooka, while soldiers get off

Routine Boss_10_new::AttackBazoka() {
  // The turn back to rest from the last bazooka attack may still run and would pull against the
  // aiming.
  bazookaReturn.Stop();
  bazokaController->Active();
  Run(SpawnSoldierBazoka());
  if (!co_await Move(FindPosAttack(false))) co_return;
  Attackers.at(ATTACK_BAZOKA).Active(true);
  co_await Seconds(0.5f);
  if (!co_await Volleys(ATTACK_BAZOKA, {.pausesAfterLast = false})) co_return;
  co_await Rest(ATTACK_BAZOKA);
  bazokaController->Deactivate();
  bazookaReturn = Run(Helper::FollowParent(Transformer, bazokaController->Transformer, RotateSpeed, 180));
  Attackers[ATTACK_BAZOKA].Active(false);
}

Routine Boss_10_new::SpawnSoldierBazoka() {
  // Counts soldiers sent, not those alive: two doors and a limit of 8 give four rounds. Without
  // doors the count would never rise, hence the second condition.
  for (int currentEnemy = 0; currentEnemy < maxEnemySpawn && !spawnSoldier.empty();) {
    for (const auto& door : spawnSoldier) door->Play();
    currentEnemy += static_cast<int>(spawnSoldier.size());
    co_await Seconds(intervalSpawnSoldierBazoko);
  }
}

// --- Towers that drive up and down, and the pods

Routine Boss_10_new::AttackTowerMove() {
  if (Phase != 0) co_return;
  // From the top, so that the towers have the whole rail below them.
  if (!co_await Move(maxY)) co_return;
  TriggerPods("Open");
  for (const engine::Vec3& offset : positionSpawnTowerMove) {
    const engine::Vec3 place = transform.Position() + offset;
    Enemy& tower = Utils::Spawn(*towerMovePrefab, place);
    // Up to 2 faster, each by its own amount, so that the towers don't drive in step.
    tower.MoveSpeed += engine::RandomFloat(0, 2);
    if (auto* mover = tower.Get<TowerMoveBoss10>()) mover->Move({{place.x, place.y - 1.6f, 0}, {place.x, minY, 0}});
    towerMoveEnemies.emplace_back(tower);
    // Each death shortens the list, and an empty list ends the wait below early.
    tower.OnUnitDie.Add(this, &Boss_10_new::RemoveTowerMove);
  }
  bool isAttackRocket = false;
  for (float time = 0; !towerMoveEnemies.empty() && Phase == 0 && time < timeAttackTowerMove;) {
    time += DeltaTime();
    // The exchange is reached only after the delay and gives false just once, so the rockets go
    // off a single time.
    if (time > delaySkillRocket && !std::exchange(isAttackRocket, true)) {
      Attackers.at(ATTACK_ROCKET_TOWER_MOVE).Attack();
      TriggerPods("Attack");
    }
    co_await NextFrame();
  }
  // Also reached when the body bursts, so no tower stays and the pods close.
  KillMovingTowers();
  TriggerPods("Close");
}

void Boss_10_new::TriggerPods(std::string_view trigger) {
  AnimRocketLeft->Trigger(trigger);
  AnimRocketRight->Trigger(trigger);
}

void Boss_10_new::RemoveTowerMove(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &Boss_10_new::RemoveTowerMove);
  Forget(towerMoveEnemies, unit);
}

void Boss_10_new::KillMovingTowers() {
  // The list is emptied before the first tower dies, because a death calls RemoveTowerMove, which
  // erases from that list and would upset a loop over it.
  for (const auto& tower : std::exchange(towerMoveEnemies, {}))
    if (tower) tower->Die();
}

// --- Towers that it lays on its way down, and the flames

Routine Boss_10_new::AttackTowerSpiral() {
  if (Phase != 0) co_return;
  // Set before the laying starts, as that routine ends as soon as it finds the flag down. Arrival
  // or a failed ride lowers it again.
  isAttackTowerSpiralSpawn = true;
  Run(PlayAttackTowerSpiral_Spawn());
  Warn(flameGun, true);
  const bool arrived = co_await Move(minY);
  Warn(flameGun, false);
  isAttackTowerSpiralSpawn = false;
  if (!arrived) co_return;
  for (const auto& flame : flameGun) flame->Shot();
  // Cut short when the body bursts. OnGroupFell has then burst the towers already, so the next
  // call finds an empty list, but the flames still need to be stopped.
  co_await WaitWhile(timeAttack, [this] { return Phase == 0; });
  BurstSpiralTowers();
  for (const auto& flame : flameGun) flame->Stop();
}

Routine Boss_10_new::PlayAttackTowerSpiral_Spawn() {
  // Starts with a full interval, so the first tower is laid at once. With an interval of 1, a ride
  // of 3.5 seconds lays about four.
  for (float time = intervalSpawn; isAttackTowerSpiralSpawn && Phase == 0; time += DeltaTime()) {
    if (time >= intervalSpawn) {
      time = 0;
      Enemy& tower = Utils::Spawn(*towerSpiralPrefab, transform.Position() + positionSpawnTowerSpiral);
      towerSpiralEnemies.emplace_back(tower);
      tower.OnUnitDie.Add(this, &Boss_10_new::RemoveTowerSpiral);
    }
    co_await NextFrame();
  }
}

void Boss_10_new::RemoveTowerSpiral(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &Boss_10_new::RemoveTowerSpiral);
  Forget(towerSpiralEnemies, unit);
}

// Those for which no gun is left fall without a ring.
void Boss_10_new::BurstSpiralTowers() {
  auto gun = circleGuns.begin();
  // Taken out of the member first, since each death calls RemoveTowerSpiral. Towers that are gone
  // are skipped before they use up a gun.
  for (const auto& tower : std::exchange(towerSpiralEnemies, {})) {
    if (!tower) continue;
    const engine::Vec3 place = tower->transform.Position();
    tower->Die();
    if (gun == circleGuns.end()) continue;
    (*gun)->transform.SetPosition(place);
    (*gun++)->Shot();
  }
}

// --- The second body

Routine Boss_10_new::AttackXYZ() {
  // The result can be ignored here and in the attacks below: Phase no longer changes once the
  // second body fights.
  co_await Move(FindPosAttack(false));
  // Both cross guns fire together, but the attack waits only for that of ATTACK_X.
  Run(PlayCrossGuns(ATTACK_YZ));
  co_await PlayCrossGuns(ATTACK_X);
}

Routine Boss_10_new::PlayCrossGuns(int group) {
  Attackers.at(group).Active(true);
  if (!co_await Volleys(group, {.pausesAfterLast = false})) co_return;
  co_await Rest(group);
  Attackers[group].Active(false);
}

Routine Boss_10_new::AttackLaser() {
  laserWarning->SetActive(true);
  co_await Move(FindPosAttack(true));
  laserWarning->SetActive(false);
  for (const auto& laser : laserFlameSkill) laser->Play();
  // The first fires appear in the first frame, then every timeSpawnFire. With the defaults that is
  // about six rounds in 3 seconds, while the container turns by 90 in all.
  for (float time = 0, untilFire = 0; time < timeActiveLaser;) {
    time += DeltaTime();
    untilFire -= DeltaTime();
    laserContrainer->transform.Turn(rotateSpeed * DeltaTime());
    for (const auto& laser : laserFlameSkill) laser->UpdateSkill();
    if (untilFire <= 0) {
      untilFire = timeSpawnFire;
      // One fire at the far end of each beam. It burns for LASER_FIRE_TIME, well beyond the
      // default length of the attack.
      for (const auto& laser : laserFlameSkill)
        SpawnFire(laser->transform.ToWorld({0, laser->LineLength}), BulletDamage(ATTACK_LASER), LASER_FIRE_TIME);
    }
    co_await NextFrame();
  }
  for (const auto& laser : laserFlameSkill) laser->EndSkill();
}

Routine Boss_10_new::AttackRocketSplit() {
  co_await Move(engine::RandomFloat(MiddleY(), maxY - 2));
  Attackers.at(ATTACK_ROCKET_SPLIT).Active(true);
  Rocket2Anim->Trigger("Open");
  // Gives the launcher time to open before the first volley.
  co_await Seconds(0.35f);
  if (!co_await Volleys(ATTACK_ROCKET_SPLIT, {.pausesAfterLast = false})) co_return;
  Rocket2Anim->Trigger("Close");
  co_await Seconds(0.3f);
  co_await Rest(ATTACK_ROCKET_SPLIT);
  Attackers[ATTACK_ROCKET_SPLIT].Active(false);
}

Routine Boss_10_new::AttackEnergy() {
  // Goes twice the random offset away from the target if the rail allows it, else once, held to
  // the rail. On a rail from 0 to 8 with an offset of 1.5, a target at 4 gives near 5.5 and far 7,
  // so it rides to 7; a target at 6 gives 7.5 and 9, so it stops at 7.5.
  const float aside = engine::RandomFloat(-5, 5), near = std::clamp(TargetY() + aside, minY, maxY), far = near + aside;
  co_await Move(far >= minY && far <= maxY ? far : near);
  BossAttacker& press = Attackers.at(ATTACK_ENERGY);
  press.Active(true);
  for (int i = 0; i < press.Loops; ++i) {
    if (!press.CanAttack()) co_return;
    energyAnim->Trigger("Open");
    GlowPress->SetActive(true);
    // Ends early when the press can't attack any more. The glow goes out before that is checked
    // again, so it doesn't stay lit on a broken press.
    co_await WaitWhile(timeAccumulation, [&press] { return press.CanAttack(); });
    energyAnim->Trigger("Close");
    GlowPress->SetActive(false);
    if (!press.CanAttack()) co_return;
    press.Attack();
    // Each shot leaves the press turned one step on, so the next pattern doesn't repeat the last:
    // 0, 15, 30 and so on from where it stood.
    PressContainer->transform.Turn(PRESS_STEP);
    co_await Seconds(press.Rate);
  }
  co_await Rest(ATTACK_ENERGY);
  press.Active(false);
}

}  // namespace ZD
