/*
 * Moves soldiers and towers with tweens whose speed comes from their owner. A soldier is shown and
 * alerted, walks along his local y and stands; called back, he returns the same way and is hidden
 * on arrival. A tower patrols its path to and fro without end, after a straight leg to the start
 * if the path is handed to it.
 */
#include "game/bosses/zone_10/fortress_crew.h"

#include "engine/anim/animator.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/ai/movers/ground_enemy_mover.h"
#include "game/enemy/ai/skills/runs/path_to_move.h"
#include "game/units/aiming/gun_aiming.h"

namespace ZD {

static const engine::Registered<SoldierStandBoss10> registeredStand;
static const engine::Registered<TowerMoveBoss10> registeredTower;

void SoldierStandBoss10::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("groundMover", groundMover).Required("gunAming", gunAming)("spacing", spacing);
}

void SoldierStandBoss10::MoveOut(int idx) {
  object.SetActive(true);
  Owner->IsAlert = true;
  // At a spacing of 0.55, number 2 walks 1.1 down and number 0 stays at the hatch.
  Walk(-spacing * static_cast<float>(idx)).OnComplete({this, [this] { ShowSpeed(0); }});
}

void SoldierStandBoss10::MoveIn(int idx) {
  gunAming->Neutral();
  Owner->IsAlert = false;
  const auto vanish = [this] {
    ShowSpeed(0);
    object.SetActive(false);
  };
  // The way is measured from where he stands now, so he gets home only with MoveOut's number and
  // once that walk has ended.
  Walk(spacing * static_cast<float>(idx)).OnComplete({this, vanish});
}

engine::Tween SoldierStandBoss10::Walk(float distance) {
  ShowSpeed(1);
  return engine::MoveLocalYTo(transform, transform.LocalPosition().y + distance, engine::AtSpeed(Owner->MoveSpeed / 2));
}

void SoldierStandBoss10::ShowSpeed(float speed) {
  if (groundMover->Anim) groundMover->Anim->Set("Speed", speed);
}

void TowerMoveBoss10::Fields(engine::FieldList& f) {
  f.Required("owner", owner)("pathToMove", pathToMove);
  f("Move", static_cast<void (TowerMoveBoss10::*)()>(&TowerMoveBoss10::Move));
}

// The path needs at least one point, or at() throws. The callback holds a copy because it runs
// after this call has returned.
void TowerMoveBoss10::Move(std::vector<engine::Vec3> path) {
  engine::MoveTo(transform, path.at(0), engine::AtSpeed(owner->MoveSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({this, [this, path] { Patrol(path); }});
}

void TowerMoveBoss10::Move() { Patrol(pathToMove->GetPathAll()); }

void TowerMoveBoss10::Patrol(const std::vector<engine::Vec3>& path) {
  engine::MoveAlong(transform, WithoutStart(path, transform), engine::EPath::CatmullRom,
                    engine::AtSpeed(owner->MoveSpeed))
      .Ease(engine::EEase::Linear)
      .Loop(engine::FOREVER, engine::ELoop::BackAndForth);
}

}  // namespace ZD
