/*
 * Runs the requested attacks of a boss that fires from behind lids and doors, and beside them a
 * stream of soldiers down its chutes. Perform picks the routine for an attack, and all but the
 * main gun's go through Open, which lets the lids finish before the group becomes active. The
 * chutes are no choice for a request: StartBehaviour starts SlideSoldiers, which goes on by itself
 * until that group can't attack.
 */
#include "game/bosses/zone_04/boss_4_new.h"

#include "engine/anim/animator.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<Boss_4_new> registered;

constexpr float AIM_TIME = 2;

void Boss_4_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("AnimGunLeft", AnimGunLeft).Required("AnimGunRight", AnimGunRight);
  f.Required("AnimRocketLeft", AnimRocketLeft).Required("AnimRocketRight", AnimRocketRight);
  f.Required("AnimDoor", AnimDoor).Required("AnimTop", AnimTop).Required("AttackDoor", AttackDoor);
  f.Required("SkillTop", SkillTop);
  f.Required("spawnDoorLeft", spawnDoorLeft).Required("spawnDoorRight", spawnDoorRight);
  f.Required("Aiming", Aiming).Required("glowWarning", glowWarning);
  f.Required("diverLeft", diverLeft).Required("diverRight", diverRight);
  f("AttackDoorMaxEnemiesAtOnce", AttackDoorMaxEnemiesAtOnce)("MaxEnemies2SlideAtOnce", MaxEnemies2SlideAtOnce);
  f("timeDie", timeDie)("StartBehaviour", &Boss_4_new::StartBehaviour);
}

void Boss_4_new::OnStarted() {
  TimedBoss::OnStarted();
  Attackers.at(CHUTES).SetCanHit(false);
  // The full list is kept here because FireFromTop leaves only one weapon at a time in the skill.
  topWeapons = SkillTop->Weapons;
}

std::vector<TimedBoss::Choice> Boss_4_new::Choices() const {
  std::vector<Choice> choices = TimedBoss::Choices();
  // Cuts off the chutes and whatever follows them. This relies on the base class listing its
  // choices in the order of the groups.
  choices.resize(CHUTES);
  return choices;
}

engine::Routine Boss_4_new::Perform(int attack) {
  switch (attack) {
    case ROCKETS:
      return FireRockets();
    case GUNS:
      return FireFromUnder(GUNS, {AnimGunLeft, AnimGunRight}, 0.9f);
    case MAIN_GUN:
      return FireMainGun();
    case DOOR:
      return SendGuards();
    default:
      return FireFromTop();
  }
}

// A stop that comes while the lids open is forgotten.
engine::Routine Boss_4_new::Open(int group, Lids lids, float seconds) {
  for (const auto& lid : lids) lid->Trigger("Open");
  co_await engine::Seconds(seconds);
  IsAttacking = true;
  Attackers.at(group).Active(true);
}

// Left and right in turn.
engine::Routine Boss_4_new::FireRockets() {
  const Lids lids{AnimRocketLeft, AnimRocketRight};
  BossAttacker& launchers = Attackers.at(ROCKETS);
  co_await Open(ROCKETS, lids, 0.8f);
  for (int round = 0; round < launchers.Loops; ++round) {
    // Asked once a round, so a stop lets the launchers of the current round finish.
    if (!MayFire(ROCKETS, {.stoppable = true})) co_return launchers.Active(true);
    for (const auto& launcher : launchers.Parts) {
      // A fallen launcher takes no time either: with one of two left, a round lasts one Rate
      // instead of two.
      if (!launcher->CanAttack()) continue;
      launcher->Attack();
      co_await engine::Seconds(launchers.Rate);
    }
  }
  co_await Rest(ROCKETS);
  for (const auto& lid : lids) lid->Trigger("Close");
  co_await engine::Seconds(1);
  launchers.Active(true);
}

engine::Routine Boss_4_new::FireFromUnder(int group, Lids lids, float lidSeconds) {
  co_await Open(group, lids, lidSeconds);
  if (co_await Volleys(group, {.stoppable = true})) {
    for (const auto& lid : lids) lid->Trigger("Close");
    co_await engine::Seconds(lidSeconds);
    co_await Rest(group);
  }
  Attackers.at(group).Active(true);
}

engine::Routine Boss_4_new::FireFromTop() {
  // Takes the weapons in turn: with three of them 0, 1, 2 and then 0 again. It needs at least one.
  // As this is no coroutine itself, the turn is used up when the attack is chosen, even if it is
  // cut short later.
  SkillTop->Weapons = {topWeapons.at(topTurn++ % topWeapons.size())};
  return FireFromUnder(TOP, {AnimTop}, 1.2f);
}

// It aims, and then fires all its shots the same way.
engine::Routine Boss_4_new::FireMainGun() {
  BossAttacker& gun = Attackers.at(MAIN_GUN);
  gun.Active(true);
  if (!gun.CanAttack()) co_return;
  glowWarning->SetActive(true);
  Aiming->Active();
  co_await engine::Seconds(AIM_TIME);
  // Aiming ends before the first shot, which is what keeps the direction the same for the whole
  // series.
  Aiming->Deactivate();
  glowWarning->SetActive(false);
  gun.Active(true);
  for (int i = 0; i < gun.Loops && gun.CanAttack(); ++i) {
    gun.Attack();
    // One second longer than the group's Rate, so a Rate of 0.5 gives a shot every 1.5 seconds.
    co_await engine::Seconds(gun.Rate + 1);
  }
  gun.Active(false);
  if (gun.CanAttack()) co_await Rest(MAIN_GUN);
}

bool Boss_4_new::CanAttack4Spawn() const { return AttackDoor->CurrentNumUnits < AttackDoorMaxEnemiesAtOnce; }

// Once enough of them are outside it breaks off, and the door stays open.
engine::Routine Boss_4_new::SendGuards() {
  // Checked before the door moves, so with enough guards outside the request ends at once and
  // nothing opens.
  if (!CanAttack4Spawn()) co_return;
  BossAttacker& door = Attackers.at(DOOR);
  co_await Open(DOOR, {AnimDoor}, 3);
  for (int i = 0; i < door.Loops; ++i) {
    if (!door.CanAttack() || !CanAttack4Spawn()) co_return door.Active(false);
    door.Attack();
    spawnDoorLeft->Play();
    spawnDoorRight->Play();
    co_await engine::Seconds(door.Rate);
  }
  door.Active(false);
  co_await Rest(DOOR);
  AnimDoor->Trigger("Close");
  co_await engine::Seconds(2.5f);
}

// --- The chutes

void Boss_4_new::StartBehaviour() {
  // A second call while the soldiers slide does nothing, so there is never more than one such
  // routine, and none starts after the fall.
  if (sliding.IsDone() && !HasFallen()) sliding = Run(SlideSoldiers());
}

// Both chutes share one limit.
bool Boss_4_new::CanAttackSoldier() const {
  return diverLeft->CurrentNumUnits + diverRight->CurrentNumUnits < MaxEnemies2SlideAtOnce;
}

engine::Routine Boss_4_new::SlideSoldiers() {
  BossAttacker& chutes = Attackers.at(CHUTES);
  chutes.Active(true);
  while (chutes.CanAttack()) {
    // Not marked stoppable like the requested attacks, since it isn't part of any request. When
    // enough soldiers are out the series ends, and the rest below spaces out the next look at
    // their number.
    co_await Volleys(CHUTES, {.isEnough = [this] { return !CanAttackSoldier(); }});
    co_await Rest(CHUTES);
  }
}

// Its ruin stays.
engine::Routine Boss_4_new::Dying() {
  PlayBursts();
  // The bursts play for this long before the death counts.
  co_await engine::Seconds(timeDie);
  Die();
}

}  // namespace ZD
