/*
 * Runs the wagon's two attacks, each as opening, volleys, rest and closing, with triggers sent to
 * separate animators for door, wings and bazooka. Troops are held back by the number of soldiers
 * alive, which the spawn skill counts.
 */
#include "game/bosses/zone_06/miniboss_zone_6.h"

#include "engine/anim/animator.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"

namespace ZD {

static const engine::Registered<MinibossZone6> registered;

constexpr float OPENING = 0.4f;  // seconds, of door and wings

void MinibossZone6::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("DoorAnim", DoorAnim).Required("WingAnim", WingAnim).Required("TopAnim", TopAnim);
  f.Required("BazokaAnim", BazokaAnim).Required("attack_1_skill", attack_1_skill);
  f("Attack1MaxEnemiesAtOnce", Attack1MaxEnemiesAtOnce)("Attack2Die", &MinibossZone6::Attack2Die);
}

bool MinibossZone6::CanAttack1() const { return attack_1_skill->CurrentNumUnits < Attack1MaxEnemiesAtOnce; }

engine::Routine MinibossZone6::SendTroops() {
  // With enough soldiers out the attack ends before the door moves. The same test is handed to
  // Volleys, so the limit also holds while they pour out.
  if (!CanAttack1()) co_return;
  DoorAnim->Trigger("Open");
  co_await engine::Seconds(OPENING);
  if (!co_await Volleys(TROOPS, {.isEnough = [this] { return !CanAttack1(); }})) co_return;
  co_await Rest(TROOPS);
  DoorAnim->Trigger("Close");
}

engine::Routine MinibossZone6::FireBazooka() {
  BazokaAnim->Trigger("Open");
  WingAnim->Trigger("Open");
  co_await engine::Seconds(OPENING);
  if (!co_await Volleys(BAZOOKA)) co_return;
  // Closes before the rest, whereas the troop door stays open through its own.
  BazokaAnim->Trigger("Close");
  WingAnim->Trigger("Close");
  co_await Rest(BAZOOKA);
}

void MinibossZone6::Attack2Die() {
  WingAnim->Trigger("Die");
  TopAnim->Trigger("Die");
  // Switches off the whole object of the bazooka, while wings and top play their own end.
  BazokaAnim->object.SetActive(false);
}

}  // namespace ZD
