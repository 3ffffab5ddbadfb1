/*
 * Runs the house's attacks as routines that Perform picks by number. The limit on living soldiers
 * is tested before the march out and handed to the volleys as their reason to end. Raise starts a
 * tween and returns at once, so an attack that needs the soldier up has to wait out RISE_TIME
 * itself.
 */
#include "game/bosses/zone_01/miniboss_soldier_house.h"

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"

namespace ZD {

static const engine::Registered<MinibossSoldierHouse> registered;

constexpr float RISE = 0.6f, RISE_TIME = 0.4f;

void MinibossSoldierHouse::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("BossAnim", BossAnim)("DoorAnim", DoorAnim)("soldierTransform", soldierTransform)("gunOfSolider", gunOfSolider);
  f("FxDie", FxDie)("Attack1MaxEnemiesAtOnce", Attack1MaxEnemiesAtOnce)("attack_1_skill", attack_1_skill);
}

void MinibossSoldierHouse::OnStarted() {
  TimedBoss::OnStarted();
  // Must be read before the first Raise, which aims at heights counted from it: lowY + 0.6 when
  // up, lowY when down, so repeated rises don't drift.
  lowY = soldierTransform->transform.LocalPosition().y;
}

engine::Routine MinibossSoldierHouse::Perform(int attack) {
  return attack == SOLDIERS ? SendSoldiers() : attack == ROOF ? FireFromRoof() : FireFromLoft();
}

bool MinibossSoldierHouse::CanAttack1() const { return attack_1_skill->CurrentNumUnits < Attack1MaxEnemiesAtOnce; }

// While there are enough of them outside, nobody follows.
engine::Routine MinibossSoldierHouse::SendSoldiers() {
  if (CanAttack1()) DoorAnim->Trigger("Open");
  co_await engine::Seconds(1);
  // A second has passed since the door's test, so it is asked again: with a limit of 10, nine
  // alive still let the volleys begin and ten don't.
  if (!CanAttack1() || !co_await Volleys(SOLDIERS, {.isEnough = [this] { return !CanAttack1(); }})) co_return;
  co_await Rest(SOLDIERS);
  DoorAnim->Trigger("Close");
}

void MinibossSoldierHouse::Raise(bool up) {
  engine::MoveLocalYTo(soldierTransform->transform, lowY + (up ? RISE : 0), RISE_TIME).Ease(engine::EEase::Linear);
}

engine::Routine MinibossSoldierHouse::FireFromRoof() {
  Raise(true);
  co_await engine::Seconds(RISE_TIME);
  gunOfSolider->SetActive(true);
  co_await engine::Seconds(0.1f);
  if (!co_await Volleys(ROOF)) co_return;
  co_await engine::Seconds(0.3f);
  gunOfSolider->SetActive(false);
  Raise(false);
  co_await Rest(ROOF);
}

engine::Routine MinibossSoldierHouse::FireFromLoft() {
  co_await engine::Seconds(0.5f);
  if (co_await Volleys(LOFT)) co_await Rest(LOFT);
}

// Its ruin stays.
engine::Routine MinibossSoldierHouse::Dying() {
  BossAnim->Trigger("Die");
  if (FxDie) FxDie->SetActive(true);
  Die();
  co_return;
}

}  // namespace ZD
