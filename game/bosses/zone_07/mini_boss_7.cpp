/*
 * Alternates rocket volleys with a rain of rockets, and calls for help once the body is badly
 * hurt. One flag, activeSkill3, joins these: the body's health sets it, NextAttack reads it, and a
 * full repair or an engineer's death with enough health clears it. Help brings soldiers and one
 * engineer at a time, who mends the body in a routine of his own while the attacks go on. That
 * routine and OnEngineerDie share the repair effect.
 */
#include "game/bosses/zone_07/mini_boss_7.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/launchers/rocket_launcher.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<MiniBoss7> registered;

using engine::Seconds;
using engine::Vec2;

constexpr int OPEN_POD_ORDER = 32767;
constexpr float ABOVE_SCREEN = 3;  // where a rocket for the middle of the screen sets out
constexpr float CALL_PAUSE = 0.5f;

// Rounds up, so 5 seconds at a rate of 2 make 3 turns. A rate of zero or less gives none, which
// avoids the division.
static int Turns(float seconds, float rate) { return rate > 0 ? static_cast<int>(std::ceil(seconds / rate)) : 0; }

void MiniBoss7::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("Body", Body).Required("FxDiePrefab", FxDiePrefab).Required("FxRecoverHp", FxRecoverHp);

  f.Required("Attack1_Skill", Attack1_Skill)("Attack1_Time", Attack1_Time)("Attack1_Rate", Attack1_Rate);
  f("Attack1_RocketDamage", Attack1_RocketDamage)("Attack1_RocketStartSpeed", Attack1_RocketStartSpeed);
  f("Attack1_RocketIncreaseSpeed", Attack1_RocketIncreaseSpeed);

  f.Required("Attack2_Anim", Attack2_Anim).Required("Attack2_Glow", Attack2_Glow);
  f.Required("Attack2_RocketPrefab", Attack2_RocketPrefab).Required("Attack2_Weapon", Attack2_Weapon);
  f("Attack2_Time", Attack2_Time)("Attack2_Rate", Attack2_Rate)("Attack2_Area", Attack2_Area);
  f("Attack2_RocketSpeed", Attack2_RocketSpeed)("Attack2_RocketDamage", Attack2_RocketDamage);

  f("Attack3_ActiveHealthPercents", Attack3_ActiveHealthPercents)("Attack3_HealthRate", Attack3_HealthRate);
  f("Attack3_EnemyPrefabs", Attack3_EnemyPrefabs)("Attack3_NumEnemies", Attack3_NumEnemies);
  f.Required("Attack3_EngineerPrefab", Attack3_EngineerPrefab)("Attack3_FixPosition", Attack3_FixPosition);
  f("Attack3_EngineerHP", Attack3_EngineerHP)("Attack3_EngineerMoveSpeed", Attack3_EngineerMoveSpeed);
  f.Required("Attack3_Left", Attack3_Left).Required("Attack3_Right", Attack3_Right);
  f.Required("Attack3_Top", Attack3_Top).Required("Attack3_Bottom", Attack3_Bottom);
}

void MiniBoss7::Init() {
  if (IsInitialize) return;
  BossFrame::Init();
  // Only ever sets the flag: healing past the mark does not clear it here, so the calls go on
  // until Repair or OnEngineerDie does.
  Body->OnHpChanged.Add(this, [this](float current, float full) {
    if (current / full <= Attack3_ActiveHealthPercents) activeSkill3 = true;
  });
  // The pod starts shut, so its collider is off until OpenPod.
  Attack2_Anim->object.Need<engine::Collider>().SetEnabled(false);
  Attack2_Glow->SetActive(false);
  FxRecoverHp->Stop();
}

int MiniBoss7::NextAttack() const {
  // With the flag set, help and volley take turns, and the rain is left out. After a rain the next
  // is help; after help, once the flag is cleared, it is the volley.
  if (activeSkill3) return AttackIndex == ATTACK_3 ? ATTACK_1 : ATTACK_3;
  return AttackIndex == ATTACK_1 ? ATTACK_2 : ATTACK_1;
}

engine::Routine MiniBoss7::IEAttack(int level) {
  // A negative level leaves the choice to NextAttack; any other is taken as the attack itself.
  // Stored before the routine starts, because the next choice depends on it.
  AttackIndex = level < 0 ? NextAttack() : level;
  return AttackIndex == ATTACK_1 ? Volley() : AttackIndex == ATTACK_2 ? Rain() : CallForHelp();
}

// --- Rockets

engine::Routine MiniBoss7::Volley() {
  co_await engine::NextFrame();
  for (int i = 0; i < Turns(Attack1_Time, Attack1_Rate); ++i) {
    Weapon& rail = *Utils::Random(Attack1_Skill->Weapons);
    rail.damage = Attack1_RocketDamage * GameMultiplier::GetInstance().Damage;
    // Each shot is faster than the last: a start of 4 and an increase of 0.5 give 4, 4.5, 5.
    rail.bulletSpeed = Attack1_RocketStartSpeed + Attack1_RocketIncreaseSpeed * static_cast<float>(i);
    rail.Shot();
    // The rail's first child is hidden from the shot until the next turn, as if it had left the
    // rail. A rail without children still fires.
    const engine::Ref<engine::Object> loaded = rail.object.Children().empty() ? nullptr : rail.object.Children()[0];
    if (loaded) loaded->SetActive(false);
    co_await Seconds(Attack1_Rate);
    if (loaded) loaded->SetActive(true);
  }
}

engine::Routine MiniBoss7::Rain() {
  OpenPod(true);
  co_await Seconds(1);
  // Lit a second after the pod opens and put out as it closes.
  Attack2_Glow->SetActive(true);
  for (int i = 0; i < Turns(Attack2_Time, Attack2_Rate); ++i) {
    DropRocket();
    co_await Seconds(Attack2_Rate);
  }
  co_await Seconds(1);
  OpenPod(false);
  Attack2_Glow->SetActive(false);
  // Waits for the closing animation, so the next attack does not begin with the pod still moving.
  co_await Seconds(Attack2_Anim->StateLength());
}

void MiniBoss7::OpenPod(bool open) {
  Attack2_Anim->Trigger(open ? "Open" : "Close");
  // The collider and the drawing order change together with the animation, so an open pod can be
  // touched and is drawn in front, and a shut one goes back to order 0.
  Attack2_Anim->object.Need<engine::Collider>().SetEnabled(open);
  Attack2_Anim->object.Need<engine::SortingGroup>().sorting.order = open ? OPEN_POD_ORDER : 0;
}

// All fall about as far, wherever the arena lies, and none appears within the screen.
void MiniBoss7::DropRocket() {
  // Without a target the rockets fall about the world's origin.
  const Vec2 aim = Target ? Vec2(Target->transform.Position()) : Vec2();
  const Vec2 landing = aim + Utils::RandomPlace(Attack2_Area);
  // The starting height moves with the landing place, which keeps the fall equal: landing 2 above
  // the screen's centre starts 5 above the top, landing 1 below it starts 2 above. From 2 below
  // downwards the floor of 1 holds, and the fall grows longer.
  const float above = std::max(ABOVE_SCREEN + landing.y - Utils::ScreenCentre().y, 1.0f);
  Rocket& rocket = Utils::Spawn(*Attack2_RocketPrefab, {landing.x, Utils::ScreenTopEdge() + above}, 180);
  rocket.weapon = *Attack2_Weapon;
  rocket.SetDestination(landing);
  rocket.damage = Attack2_RocketDamage * GameMultiplier::GetInstance().Damage;
  rocket.bulletSpeed = Attack2_RocketSpeed;
  // Comes after the destination, damage and speed are set.
  rocket.Init();
}

// --- Help

engine::Routine MiniBoss7::CallForHelp() {
  co_await engine::NextFrame();
  // Taken once, so all soldiers of this call head for the same place even if he moves.
  const engine::Vec3 here = transform.Position();
  // Half come before the engineer and the rest after: of 5, 2 and then 3. The second count is a
  // difference, so an odd number loses nobody.
  co_await CallSoldiers(Attack3_NumEnemies / 2, here);
  // No second engineer while one lives; the soldiers come regardless.
  if (numEngineers == 0) {
    CallEngineer();
    co_await Seconds(CALL_PAUSE);
  }
  co_await CallSoldiers(Attack3_NumEnemies - Attack3_NumEnemies / 2, here);
}

engine::Routine MiniBoss7::CallSoldiers(int count, engine::Vec3 goal) {
  // An empty list of prefabs ends the call at once, without the pauses.
  for (int i = 0; i < count && !Attack3_EnemyPrefabs.empty(); ++i) {
    Enemy& soldier = CreateEnemy(*Utils::Random(Attack3_EnemyPrefabs));
    soldier.patrolType = PatrolType::RandomInBox;
    // They get his own patrol box, so they roam where he does after coming to him.
    soldier.PatrolBox = PatrolBox;
    soldier.Mover->Go(goal);
    co_await Seconds(CALL_PAUSE);
  }
}

void MiniBoss7::CallEngineer() {
  Enemy& engineer = CreateEnemy(*Attack3_EngineerPrefab);
  // His health and speed come from this boss and not from his own table, with one blank entry for
  // each skill he has.
  engineer.InitWithStats({.HP = Attack3_EngineerHP,
                          .MoveSpeed = Attack3_EngineerMoveSpeed,
                          .Skills = std::vector<SkillStats>(engineer.Skills.size())});
  Run(Repair(engineer));
  engineer.OnDie.Add(this, &MiniBoss7::OnEngineerDie);
  // Matched by the decrement in OnEngineerDie; CallForHelp relies on the count returning to zero.
  ++numEngineers;
}

Enemy& MiniBoss7::CreateEnemy(const Enemy& original) {
  const std::vector entries{Attack3_Top, Attack3_Right, Attack3_Bottom, Attack3_Left};
  return Utils::Spawn(original, Vec2(Utils::Random(entries)->transform.Position()));
}

engine::Routine MiniBoss7::Repair(engine::LifeRef<Enemy> engineer) {
  // A fixed share of full health for each second of work: 2000 at a rate of 0.02 mends 40.
  const float step = Body->HP() * Attack3_HealthRate;
  bool hasArrived = false;
  // The wait is in the loop's head, so `continue` passes through it too. After each second the
  // reference is tested again, since he may have died or gone.
  for (; engineer && engineer->IsAlive(); co_await Seconds(1)) {
    const Vec2 place = Vec2(transform.Position()) + Attack3_FixPosition, at = engineer->transform.Position();
    // Checked every round, so he walks again if the boss has moved more than 1 away from him.
    if ((at - place).Length() > 1) {
      engineer->Mover->Go(place);
      continue;
    }
    // The effect is placed once, at his first arrival, and not moved afterwards.
    if (!std::exchange(hasArrived, true)) FxRecoverHp->transform.SetPosition(at + Vec2(0.2f, 0));
    const bool isHurt = Body->CurrentHp() < Body->HP();
    engineer->object.GetInChildren<engine::Animator>()->Trigger(isHurt ? "Fix" : "Idle");
    if (isHurt) {
      Body->AddCurrentHp(step);
      FxRecoverHp->Play();
    } else {
      FxRecoverHp->Stop();
      // Full health ends the calls for help, but he stays and goes back to work if the body is
      // hurt again.
      activeSkill3 = false;
    }
  }
}

void MiniBoss7::OnEngineerDie() {
  --numEngineers;
  FxRecoverHp->Stop();
  // Killed too early, he leaves the flag set, and another is called: with a mark of 0.5, a body at
  // 0.4 calls again and one at 0.6 does not.
  if (Body->CurrentHp() / Body->HP() >= Attack3_ActiveHealthPercents) activeSkill3 = false;
}

// --- Its end

engine::Routine MiniBoss7::Dying() {
  Die();
  co_return;
}

void MiniBoss7::Die() {
  // May be reached from Dying or directly, and the effect must appear once. It is spawned on its
  // own, so it outlasts the switching off of this object.
  if (died) return;
  Utils::Spawn(*FxDiePrefab, transform.Position());
  BossFrame::Die();
  object.SetActive(false);
}

}  // namespace ZD
