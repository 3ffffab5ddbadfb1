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
  lowY = soldierTransform->transform.LocalPosition().y;
  Attackers.at(LOFT).SetCanHit(false);
  Attackers.at(ROOF).SetCanHit(false);
}

void MinibossSoldierHouse::SetPartDied(int count) {
  TimedBoss::SetPartDied(count);
  if (count == 1) Attackers.at(LOFT).SetCanHit(true);
  if (count == 2) Attackers.at(ROOF).SetCanHit(true);
  if (count != static_cast<int>(Attackers.size())) return;
  BossAnim->Trigger("Die");
  if (FxDie) FxDie->SetActive(true);
  Die();
}

bool MinibossSoldierHouse::CanAttack1() const { return attack_1_skill->CurrentNumUnits < Attack1MaxEnemiesAtOnce; }

void MinibossSoldierHouse::Begin(int attack, Answer done) {
  if (attack == SOLDIERS && CanAttack1()) DoorAnim->Trigger("Open");
  Run(attack == SOLDIERS ? SendSoldiers(done) : attack == ROOF ? FireFromRoof(done) : FireFromLoft(done));
}

// While there are enough of them outside, nobody follows.
engine::Routine MinibossSoldierHouse::SendSoldiers(Answer done) {
  co_await engine::Seconds(1);
  if (!CanAttack1()) {
    if (done) done();
    co_return;
  }
  IsAttacking = true;
  BossAttacker& door = Attackers.at(SOLDIERS);
  for (int i = 0; i < door.Loops; ++i) {
    if (!CanAttack1()) continue;
    if (!door.CanAttack()) co_return End(done);
    door.Attack();
    co_await engine::Seconds(door.Rate);
  }
  co_await engine::Seconds(door.Rest);
  DoorAnim->Trigger("Close");
  End(done);
}

void MinibossSoldierHouse::Raise(bool up) {
  engine::MoveLocalYTo(soldierTransform->transform, lowY + (up ? RISE : 0), RISE_TIME).Ease(engine::EEase::Linear);
}

engine::Routine MinibossSoldierHouse::FireFromRoof(Answer done) {
  Raise(true);
  co_await engine::Seconds(RISE_TIME);
  gunOfSolider->SetActive(true);
  co_await engine::Seconds(0.1f);
  IsAttacking = true;
  co_await Volleys(ROOF);
  if (groupFell) co_return End(done);
  co_await engine::Seconds(0.3f);
  gunOfSolider->SetActive(false);
  Raise(false);
  co_await engine::Seconds(Attackers.at(ROOF).Rest);
  End(done);
}

engine::Routine MinibossSoldierHouse::FireFromLoft(Answer done) {
  co_await engine::Seconds(0.5f);
  IsAttacking = true;
  co_await Volleys(LOFT);
  if (!groupFell) co_await engine::Seconds(Attackers.at(LOFT).Rest);
  End(done);
}

}  // namespace ZD
