/*
 * Fights in two phases. Choices offers the attacks of the current phase with the groups that carry
 * them, and Perform turns the chosen one into a routine that fires those groups. When the sixth
 * group has fallen, OnGroupFell sets Phase and starts NextPhase, which shows the groups hidden by
 * Init. Phase changes before that opening is over, so Towers has to wait for towersAreOpen.
 */
#include "game/bosses/zone_08/boss_3.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<Boss3> registered;

using engine::Seconds;

constexpr int FIRST_PHASE_GROUPS = 6;

void Boss3::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("Attack5MaxEnemiesAtOnce", Attack5MaxEnemiesAtOnce).Required("Anim", Anim);
  f.Required("attack_2B_L", attack_2B_L).Required("attack_2B_R", attack_2B_R);
  f.Required("attack_3_Icon", attack_3_Icon).Required("attack_4_Icon", attack_4_Icon);
  f.Required("attack_5_A_Icon", attack_5_A_Icon).Required("attack_5_B_Icon", attack_5_B_Icon);
  f.Required("attack4Transform", attack4Transform);
  f.Required("attack_4_Layer_1", attack_4_Layer_1).Required("attack_4_Layer_2", attack_4_Layer_2);
}

void Boss3::Init() {
  // A second call would add the OnDie handler again and hide groups that may be in use.
  if (IsInitialize) return;
  TimedBoss::Init();
  Attackers.at(ATTACK_2_B).SetCanHit(false);
  for (const int group : {ATTACK_4, ATTACK_5_A, ATTACK_5_B}) Attackers.at(group).Show(false);
  for (const auto& icon : {attack_4_Icon, attack_5_A_Icon, attack_5_B_Icon}) icon->object.SetActive(false);
  Attackers[ATTACK_4].OnDie.Add(this, [this](BossAttacker&) {
    for (const auto& layer : {attack_4_Layer_1, attack_4_Layer_2}) layer->sorting.layer = "Objects";
  });
}

// --- Phases

std::vector<TimedBoss::Choice> Boss3::Choices() const {
  if (Phase > 0) return {{SWEEP, {ATTACK_4}}, {TOWERS, {ATTACK_5_A, ATTACK_5_B}}};
  return {{ROW, {ATTACK_1_A, ATTACK_1_B, ATTACK_1_C}},
          {GUN_AND_DOORS, {ATTACK_2_A, ATTACK_2_B}},
          {WARNED_SHOTS, {ATTACK_3}}};
}

void Boss3::OnGroupFell(int count) {
  // Equal, not at least: the falls of the seventh to ninth groups mustn't start the phase again.
  if (count != FIRST_PHASE_GROUPS) return;
  Phase = 1;
  Run(NextPhase());
}

engine::Routine Boss3::NextPhase() {
  for (const auto& icon : {attack_4_Icon, attack_5_A_Icon, attack_5_B_Icon}) icon->object.SetActive(true);
  attack_3_Icon->SetActive(false);
  Attackers[ATTACK_4].Show(true);
  attack_4_Icon->Trigger("Transform");
  co_await Seconds(1);
  Anim->Trigger("Attack_5_L_Open");
  Anim->Trigger("Attack_5_R_Open");
  co_await Seconds(0.5f);
  for (const int group : {ATTACK_5_A, ATTACK_5_B}) Attackers[group].Show(true);
  for (const auto& icon : {attack_5_A_Icon, attack_5_B_Icon}) icon->Trigger("Open");
  towersAreOpen = true;
}

// --- Attacks

engine::Routine Boss3::Perform(int attack) {
  switch (attack) {
    case ROW:
      co_await engine::NextFrame();
      co_await FireInTurn({ATTACK_1_A, ATTACK_1_B, ATTACK_1_C});
      break;
    case GUN_AND_DOORS:
      co_await GunAndDoors();
      break;
    case WARNED_SHOTS:
      co_await WarnedShots();
      break;
    case SWEEP:
      co_await Sweep();
      break;
    case TOWERS:
      co_await Towers();
      break;
  }
}

engine::Routine Boss3::GunAndDoors() {
  // The doors work beside the gun; the attack ends when the slower of the two is done.
  const engine::RoutineHandle doors = Run(Doors());
  co_await HeavyGun();
  co_await engine::Until([doors] { return doors.IsDone(); });
}

engine::Routine Boss3::HeavyGun() {
  if (!CanAttack(ATTACK_2_A)) co_return;
  co_await Seconds(1);
  if (co_await Volleys(ATTACK_2_A)) co_await Rest(ATTACK_2_A);
}

bool Boss3::CanAttack2BSpawn() const {
  // Both doors share one limit: with 12, 7 and 4 units leave room for one more, 7 and 5 for none.
  return attack_2B_L->CurrentNumUnits + attack_2B_R->CurrentNumUnits < Attack5MaxEnemiesAtOnce;
}

engine::Routine Boss3::Doors() {
  // Asked here to skip the round when there is no room, and handed to LetOut as its condition too.
  if (CanAttack2BSpawn()) co_await LetOut(ATTACK_2_B, 1, [this] { return CanAttack2BSpawn(); });
}

engine::Routine Boss3::WarnedShots() {
  BossAttacker& gun = Attackers[ATTACK_3];
  gun.Active(true);
  gun.Warning(true);
  co_await Volleys(ATTACK_3);
  gun.Warning(false);
  gun.Active(false);
}

// Its bullets curve one way, and then the other.
engine::Routine Boss3::Sweep() {
  for (int way = 0; way < 2; ++way) {
    if (!co_await Volleys(ATTACK_4)) co_return;
    // Each volley is followed by a flip of the sign, so two bring it back and the next sweep
    // starts the same way as this one. A failed volley returns before its flip.
    for (const auto& weapon : attack4Transform->Need<WeaponSkill>().Weapons) weapon->accelerationTurn *= -1;
    co_await Rest(ATTACK_4);
  }
}

engine::Routine Boss3::Towers() {
  co_await engine::Until([this] { return towersAreOpen || Phase == 0; });  // nothing fires through their roofs
  for (const int group : {ATTACK_5_A, ATTACK_5_B, ATTACK_5_A, ATTACK_5_B}) co_await TowerGun(group);
}

engine::Routine Boss3::TowerGun(int group) {
  BossAttacker& gun = Attackers[group];
  // Checked before each shot, and again after the loop, since the gun can fall during the wait;
  // one that can't attack gets no rest.
  for (int i = 0; i < gun.Loops && gun.CanAttack(); ++i) {
    gun.Active(true);
    gun.Warning(true);
    gun.Attack();
    co_await Seconds(gun.Rate);
    gun.Active(false);
    gun.Warning(false);
  }
  if (gun.CanAttack()) co_await Rest(group);
}

}  // namespace ZD
