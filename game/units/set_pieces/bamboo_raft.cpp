/*
 * Moves rafts by tweens and passes control on through their completion callbacks and through death
 * events. A raft pins its crew in OnStarted, rows on Go or GoSingle, and reports through
 * OnRaftMoveDone and OnAllUnitDie. The controller listens to both and keeps two tallies, rafts
 * still rowing and rafts with a living crew; the fence and OnCleared depend on which runs out
 * first. The ferryman leaves for good in FerryMove, running, jumping and then swimming on his own.
 */
#include "game/units/set_pieces/bamboo_raft.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/units/enemy.h"
#include "game/units/static_mover.h"

namespace ZD {

static const engine::Registered<BambooRaft> registered;
static const engine::Registered<RaftController> registeredController;

constexpr float SWIM_DISTANCE = 10;

void BambooRaft::Fields(engine::FieldList& f) {
  f.Required("unit", unit);
  f.Required("spriteRenderer", spriteRenderer);
  f.Required("blockCollider", blockCollider);
  f("enemies", enemies)("startPos", startPos)("raftMoveSpeed", raftMoveSpeed)("moveCurve", moveCurve);
  f("IsSingleRaft", IsSingleRaft)("Loop", Loop)("ferryMan", ferryMan)("ferryAnim", ferryAnim);
  f("idleTrigger", idleTrigger)("rowTrigger", rowTrigger)("runTrigger", runTrigger)("jumpingTrigger", jumpingTrigger);
  f("jumpStartPos", jumpStartPos)("jumpEndPos", jumpEndPos)("swimDir", swimDir)("ferryMoveSpeed", ferryMoveSpeed);
  f("ferryJumpForce", ferryJumpForce)("jumpTime", jumpTime);
  f("OnAllUnitDie", OnAllUnitDie)("OnRaftMoveDone", OnRaftMoveDone);
  f("Go", &BambooRaft::Go)("GoSingle", &BambooRaft::GoSingle);
}

void BambooRaft::OnStarted() {
  for (const auto& enemy : enemies)
    if (enemy) Hold(*enemy);
  // The raft only ever switches this collider on, so one with a crew relies on it being off at
  // first.
  if (!HasCrew()) GoActiveHitColldier();
  dynamic_cast<engine::BoxCollider&>(*unit->HitCollider2D).SetSize(spriteRenderer->Size());
  blockCollider->SetSize(spriteRenderer->Size());

  const engine::Vec3 here = transform.Position();
  if (IsSingleRaft) {
    // A single raft begins at its own place, so its first leg leads out by startPos and the second
    // back here. A grouped one is moved out by startPos now and later rows home to savedPos.
    goPos = {here + startPos, here};
    GoActiveBlockCollider();
  } else {
    savedPos = here;
    transform.SetPosition(here + startPos);
  }
}

// As a child of the raft the enemy travels along with it. FreeEnemy undoes the parenting and the
// pinning but leaves the death handler in place, so the crew still counts after landing.
void BambooRaft::Hold(Enemy& enemy) {
  enemy.object.SetParent(&object);
  StaticMover::Pin(enemy);
  enemy.OnUnitDie.Add(this, &BambooRaft::OnUnitDie);
}

bool BambooRaft::HasCrew() const {
  return std::ranges::any_of(enemies, [](const auto& enemy) { return static_cast<bool>(enemy); });
}

void BambooRaft::GoActiveHitColldier() { unit->HitCollider2D->SetEnabled(true); }
void BambooRaft::GoActiveBlockCollider() { blockCollider->SetEnabled(true); }

void BambooRaft::Show(const std::string& trigger) const {
  if (ferryAnim) ferryAnim->Trigger(trigger);
}

// --- Rowing

void BambooRaft::RowTo(const engine::Vec3& place, void (BambooRaft::*then)()) {
  Show(rowTrigger);
  // A raft under way drops its old course first, or two moves would pull at the same transform.
  engine::KillTweens(object);
  const auto arrive = [this, then] { (this->*then)(); };
  engine::MoveTo(transform, place, engine::AtSpeed(raftMoveSpeed)).Ease(moveCurve).OnComplete({this, arrive});
}

void BambooRaft::Go() { RowTo(savedPos, &BambooRaft::MoveDone); }

void BambooRaft::MoveDone() {
  Show(idleTrigger);
  OnRaftMoveDone.Raise();
}

void BambooRaft::GoSingle() {
  if (goPos.empty() || !ferryMan) return;
  // The index runs on and wraps: 0, 1, 2 pick out, back, out. With Loop each arrival calls this
  // again; without it the ferryman leaves after one leg, and further calls stop at the check
  // above.
  RowTo(goPos[idPos++ % goPos.size()], Loop ? &BambooRaft::GoSingle : &BambooRaft::FerryMove);
}

// --- The crew

void BambooRaft::OnUnitDie(GameUnit& fallen) {
  fallen.OnUnitDie.Remove(this, &BambooRaft::OnUnitDie);
  fallen.object.SetParent(nullptr);
  std::erase_if(enemies, [&](const auto& enemy) { return enemy.Get() == &fallen; });
  if (HasCrew()) return;
  OnAllUnitDie.Raise();
  if (!IsSingleRaft) return;
  // The raft stops where it is. With Loop it can be hit only after the ferryman has run to his
  // jump, otherwise at once.
  engine::KillTweens(object);
  Loop ? FerryMove() : GoActiveHitColldier();
}

void BambooRaft::FreeEnemy() {
  for (const auto& enemy : enemies) {
    if (!enemy) continue;
    enemy->object.SetParent(nullptr);
    enemy->SetupPositions();
    if (auto* mover = enemy->Get<StaticMover>()) mover->SetDynamic();
  }
}

// --- The ferryman

void BambooRaft::FerryMove() {
  // Taking him out of the field makes a second call do nothing, and ends GoSingle too.
  const engine::Ref<engine::Object> man = std::exchange(ferryMan, nullptr);
  if (!man) return;
  man->SetParent(nullptr);
  engine::KillTweens(*man);
  man->transform.SetAngle(0);
  Show(runTrigger);
  const engine::Vec3 raft = transform.Position();
  engine::MoveTo(man->transform, raft + jumpStartPos, engine::AtSpeed(ferryMoveSpeed))
      .OnComplete({this, [this, man, raft] {
                     FerryJunp(*man, raft);
                     if (IsSingleRaft && Loop) GoActiveHitColldier();
                   }});
}

// From here on he needs no raft, which may be shot to pieces meanwhile.
void BambooRaft::FerryJunp(engine::Object& man, const engine::Vec3& raft) {
  if (!man.IsActiveInScene()) return;
  Show(jumpingTrigger);
  const engine::Vec3 water = raft + jumpEndPos;
  // The callback hangs on the man and holds copies of way and speed, so it doesn't reach back into
  // the raft.
  engine::JumpTo(man.transform, water, ferryJumpForce, jumpTime)
      .OnComplete({&man, [&man, water, way = swimDir.Normalized(), speed = ferryMoveSpeed] {
                     if (!man.IsActiveInScene()) return;
                     man.transform.SetAngle(engine::AngleOf(way) + 90);
                     engine::MoveTo(man.transform, water + way * SWIM_DISTANCE, engine::AtSpeed(speed))
                         .Ease(engine::EEase::Linear);
                   }});
}

// --- A group

void RaftController::Fields(engine::FieldList& f) {
  f("bambooRafts", bambooRafts)("topRight", topRight)("bottomLeft", bottomLeft)("blockPLayer", blockPLayer);
  f("upCollider", upCollider)("downCollider", downCollider)("leftCollider", leftCollider);
  f("rightCollider", rightCollider)("collidierThickness", collidierThickness)("OnCleared", OnCleared);
  f("Go", &RaftController::Go);
}

void RaftController::OnStarted() {
  LayOutFence();
  DeactiveColldier();
  for (const auto& raft : bambooRafts) {
    // Counts rafts, not enemies: 1 for a raft with any crew, else 0.
    totalRaft1 += raft->HasCrew();
    rowing.push_back(raft.Get());
    raft->OnAllUnitDie.Add(this, &RaftController::OnAllRaftEnemyDie);
    // Nobody waits for one that has sunk on its way.
    raft->OnRaftMoveDone.Add(this, [this, it = raft.Get()] { OnRaftMoveDone(it); });
    raft->unit->OnUnitDie.Add(this, [this, it = raft.Get()](GameUnit&) { OnRaftMoveDone(it); });
  }
}

void RaftController::LayOutFence() {
  const auto lay = [](engine::BoxCollider& box, engine::Vec2 offset, engine::Vec2 size) {
    box.SetOffset(offset);
    box.SetSize(size);
  };
  const engine::Vec2 middle = (topRight + bottomLeft) / 2, size = topRight - bottomLeft;
  const float thick = collidierThickness;
  // Each side is centred on an edge of the area and overlaps its neighbours at the corners: a
  // width of 8 and a thickness of 0.75 make the upper and lower sides 9.5 long.
  const engine::Vec2 across{size.x + 2 * thick, thick}, along{thick, size.y + 2 * thick};
  lay(*blockPLayer, middle, size);
  lay(*upCollider, {middle.x, topRight.y}, across);
  lay(*downCollider, {middle.x, bottomLeft.y}, across);
  lay(*leftCollider, {bottomLeft.x, middle.y}, along);
  lay(*rightCollider, {topRight.x, middle.y}, along);
}

void RaftController::ShowFence(bool show) {
  for (const auto& side : {upCollider, downCollider, leftCollider, rightCollider}) side->object.SetActive(show);
}

void RaftController::Go() {
  for (const auto& raft : bambooRafts)
    if (raft) raft->Go();
}

void RaftController::OnRaftMoveDone(const BambooRaft* raft) {
  // A raft that lands and is shot down later reports twice; the second time nothing is erased and
  // the call ends here. Only the last raft to land or sink gets past.
  if (std::erase(rowing, raft) == 0 || !rowing.empty()) return;
  blockPLayer->SetEnabled(false);
  totalRaft1 > 0 ? ActiveCollider() : OnCleared.Raise();
  for (const auto& landed : bambooRafts) {
    if (!landed || !landed->unit->IsAlive()) continue;
    landed->GoActiveBlockCollider();
    landed->FreeEnemy();
    landed->FerryMove();
  }
}

void RaftController::OnAllRaftEnemyDie() {
  if (--totalRaft1 > 0) return;
  for (const auto& raft : bambooRafts)
    if (raft) raft->GoActiveHitColldier();
  DeactiveColldier();
  // If the last crew falls while a raft still rows, the last arrival raises OnCleared instead.
  if (rowing.empty()) OnCleared.Raise();
}

}  // namespace ZD
