/*
 * Throws pylons onto a ring, joins them to the middle with lightning and thins the pattern out as
 * they die. Shot throws one pylon for each start position, and RegisterPoint starts the warning
 * once totalLight of them are listed; DrawStar then runs one Spark for each pylon. Each death goes
 * through DiePoint, which redraws what is left or collapses the whole. The weapon's values have to
 * be set before Shot, and totalLight should equal the number of start positions.
 */
#include "game/enemy/bullets/lines/shock_matrix_bullet.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/bullets/shot.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/toss.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/lines/shock_line.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<ShockMatrixBullet> registered;

constexpr float FIRST_TICK = 0.5f;  // seconds after a line shows

// The step is a whole number of degrees: 5 points stand 72 apart, while 7 stand 51 apart and leave
// 54 for the closing gap. A count of 0 never reaches the division.
std::vector<Vec3> NPointAroundPlayer(int count, const Vec3& center, float radius) {
  std::vector<Vec3> points;
  for (int i = 0; i < count; ++i) {
    const int step = 360 / count;
    points.push_back(center + Vec3(engine::Direction(engine::FanAngle(i, 0, static_cast<float>(step))) * radius));
  }
  return points;
}

void ShockMatrixBullet::Fields(engine::FieldList& f) {
  f.Required("obstaclePrefabs", obstaclePrefabs).Required("prfFXLightning", prfFXLightning);
  f.Required("rootLight", rootLight)("wayMark", wayMark)("radiusLine", radiusLine)("timeDPS", timeDPS);
}

// The reference goes empty when the owner is gone, so hasOwner remembers that there was one. A
// matrix that never had an owner is not brought down by OnFrame.
void ShockMatrixBullet::SetOwner(GameUnit* unit) {
  owner = unit;
  hasOwner = unit != nullptr;
}

void ShockMatrixBullet::Shot() {
  if (listStarPos.empty()) return Utils::Despawn(object);
  const std::vector<Vec3> places =
      NPointAroundPlayer(static_cast<int>(listStarPos.size()), transform.Position(), radius);
  for (size_t i = 0; i < places.size(); ++i) Throw(listStarPos[i]->transform.Position(), places[i]);
}

// A pylon in the air can't be hit and is drawn on the upper layer; both change when it lands.
static void ShowStanding(Obstacle& pylon, bool stands) {
  engine::Object& looks = *pylon.object.Children().front();
  pylon.HitCollider2D->SetEnabled(stands);
  looks.Need<engine::SpriteRenderer>().sorting.layer = engine::SortingLayer(stands ? "Obstacle" : "TopObstacle");
  looks.Need<engine::Animator>().Set("Status", stands ? 2 : 0);
}

// The pylon is registered as it is thrown, not as it lands, so the warning starts with the last
// throw and runs beside the jumps.
void ShockMatrixBullet::Throw(Vec2 from, Vec2 to) {
  Obstacle& pylon = Utils::Spawn(*obstaclePrefabs, from);
  RegisterPoint(pylon);
  ShowStanding(pylon, false);
  const Toss toss(from, to, PowerUnit, BulletSpeed);
  const auto stand = [&pylon] { ShowStanding(pylon, true); };
  engine::JumpTo(pylon.transform, to, toss.height, toss.seconds).Ease(AnimationCurve).OnComplete({&pylon, stand});
}

void ShockMatrixBullet::RegisterPoint(Obstacle& pylon) {
  listPoint.emplace_back(pylon);
  pylon.OnUnitDie.Add(this, &ShockMatrixBullet::DiePoint);
  if (std::ssize(listPoint) == totalLight) Run(Appear());
}

// The places are worked out anew because the pylons are still in the air. The routine holds the
// marks in its own frame, so they last through the wait.
engine::Routine ShockMatrixBullet::Appear() {
  std::vector<Mark> warnings;
  for (const Vec3& place : NPointAroundPlayer(totalLight, transform.Position(), radius))
    warnings.push_back(MarkWay(place, rootLight->transform.Position()));
  co_await engine::Seconds(delayAppear);
  DrawStar();
}

void ShockMatrixBullet::DrawStar() {
  for (const auto& pylon : listPoint)
    if (pylon) Run(Spark(pylon->object, rootLight));
}

Mark ShockMatrixBullet::MarkWay(Vec2 from, Vec2 to) const {
  Mark mark(wayMark, from);
  if (!mark) return mark;
  mark.Get()->transform.SetAngle(engine::AngleTo(from, to));
  mark.Get()->transform.SetLocalScale({2 * radiusLine, (to - from).Length(), 1});
  return mark;
}

// Both ends are read once, so the line doesn't follow a pylon that moves later. The loop has no
// end of its own; UpdateSkill stops it when the pattern changes.
engine::Routine ShockMatrixBullet::Spark(engine::Ref<engine::Object> end, engine::Ref<engine::Object> center) {
  const Vec2 from = center->transform.Position(), to = end->transform.Position();
  listFxLightning.emplace_back(Utils::Spawn(*prfFXLightning, (from + to) / 2))->ShowLine(to, from);
  const Mark mark = MarkWay(to, from);
  co_await engine::Seconds(FIRST_TICK);
  while (true) {
    ShockAlong(from, to, radiusLine, layerDealDamage, damageDPS, owner.Get());
    co_await engine::Seconds(timeDPS);
  }
}

// Despawning empties the pylon's reference in listPoint, and only then can erase_if find it. The
// count that decides what comes next is therefore that of the pylons left.
void ShockMatrixBullet::DiePoint(GameUnit& pylon) {
  pylon.OnUnitDie.RemoveAll(this);
  Utils::Despawn(pylon.object);
  std::erase_if(listPoint, [](const auto& one) { return !one; });
  listPoint.size() >= 2 ? UpdateSkill() : Collapse();
}

// Stopping the routines also cancels an Appear that is still waiting. With four or more pylons
// left nothing is drawn again, so the matrix stays dark until three remain.
void ShockMatrixBullet::UpdateSkill() {
  StopRoutines();
  HideLines();
  if (listPoint.size() == 2) Run(Spark(listPoint[0]->object, listPoint[1]->object));
  if (listPoint.size() == 3) DrawStar();
}

void ShockMatrixBullet::OnFrame() {
  if (hasOwner && !(owner && owner->object.IsActiveInScene())) Collapse();
}

void ShockMatrixBullet::Collapse() {
  for (const auto& pylon : listPoint) {
    if (!pylon) continue;
    // Without this, Die would call DiePoint, which erases from listPoint while this loop is
    // walking it.
    pylon->OnUnitDie.RemoveAll(this);
    pylon->Die();
  }
  Utils::Despawn(object);
}

// However the matrix ends, its pylons go with it. The list is emptied first, and the pylons are
// despawned without dying, so no DiePoint follows.
void ShockMatrixBullet::OnDisabled() {
  HideLines();
  for (const auto& pylon : std::exchange(listPoint, {})) {
    if (!pylon) continue;
    pylon->OnUnitDie.RemoveAll(this);
    Utils::Despawn(pylon->object);
  }
}

void ShockMatrixBullet::HideLines() {
  for (const auto& line : std::exchange(listFxLightning, {}))
    if (line) line->HideLine();
}

}  // namespace ZD
