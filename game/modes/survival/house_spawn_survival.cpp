#include "game/modes/survival/house_spawn_survival.h"

#include <utility>

#include "engine/anim/skeleton.h"
#include "engine/time/tween.h"
#include "game/modes/survival/survival_spawner.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<HouseSpawnSurvival> registered;

void HouseSpawnSurvival::Fields(engine::FieldList& f) {
  auto& [before, after, left, right] = doors;
  f.Required("skeletonAnimation", skeletonAnimation);
  f.Required("survivalSpawner", survivalSpawner);
  f("directionDoor", directionDoor)("animIdle", animIdle);
  f("animBeforeOpen", before.open)("animBeforeHold", before.hold)("animBerforeClose", before.close);
  f("animAfterOpen", after.open)("animAfterHold", after.hold)("animAfterClose", after.close);
  // Left and right as the house has them, which looks at the player.
  f("animBetween_L_Open", right.open)("animBetween_L_Hold", right.hold)("animBetween_L_Close", right.close);
  f("animBetween_R_Open", left.open)("animBetween_R_Hold", left.hold)("animBetween_R_Close", left.close);
  f("posMoveToBefore", before.outside)("posMoveToAfter", after.outside);
  f("posMoveToLeft", left.outside)("posMoveToRight", right.outside);
}

void HouseSpawnSurvival::OnEnabled() {
  skeletonAnimation->Completed.Add(this, &HouseSpawnSurvival::OnAnimationEnd);
  PlayAnimationIdle();
}

void HouseSpawnSurvival::OnDisabled() {
  if (skeletonAnimation) skeletonAnimation->Completed.Remove(this, &HouseSpawnSurvival::OnAnimationEnd);
}

void HouseSpawnSurvival::Play(EStateDoor state, const std::string& clip) {
  stateDoor = state;
  skeletonAnimation->Play(clip, state == EStateDoor::Idle);
}

Enemy& HouseSpawnSurvival::SpanwEnemy(const Enemy& kind) {
  if (actionCompleteAnimation) OnAnimationEnd();  // who still waits must not stay inside for ever
  PlayAnimaitonOpen();
  Enemy& enemy = survivalSpawner->SpanwEnemy(kind);
  actionCompleteAnimation = [this, waiting = engine::LifeRef<Enemy>(enemy)] {
    waiting ? EnemyMove(*waiting, OwnDoor().outside->transform.Position()) : PlayAnimaitonClose();
  };
  return enemy;
}

void HouseSpawnSurvival::OnAnimationEnd() {
  if (stateDoor == EStateDoor::Open) PlayAnimaitonHold();
  if (stateDoor == EStateDoor::Close) PlayAnimationIdle();
  if (const auto action = std::exchange(actionCompleteAnimation, nullptr)) action();
}

void HouseSpawnSurvival::EnemyMove(Enemy& enemy, const engine::Vec3& target) {
  const auto outside = [this, &enemy] {
    PlayAnimaitonClose();
    survivalSpawner->ActiveEnemy(enemy);
  };
  engine::MoveTo(enemy.transform, target, 0.15).Ease(engine::EEase::Linear).OnComplete({this, outside});
}

}  // namespace ZD
