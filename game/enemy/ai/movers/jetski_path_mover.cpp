/*
 * Runs a boat through one attack, each stage starting the next: Go leads to the path's start, Init
 * along the path, and TakeOff drops the rider, warns and plays the skill, whose end calls Land.
 * The points in world space are made in Go and serve until the rider is dropped at the last of
 * them. A touch of the player or a wall ends it early, in OnEnter.
 */
#include "game/enemy/ai/movers/jetski_path_mover.h"

#include "engine/core/box_format.h"
#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/walls.h"
#include "game/enemy/ai/skills/take_off_skill.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<JetskiPathMover> registered;
static const engine::Registered<JetskiMoverPathNew> registeredNew;

// The target's place is read once, at the drop; without a mover or a target the rider gets no
// goal.
Enemy& DropRider(const engine::Object& original, const engine::Vec3& place, const Enemy& ridden) {
  Enemy& rider = Utils::Spawn(original, place).Need<Enemy>();
  if (rider.Mover && ridden.Target) rider.Mover->Go(ridden.Target->transform.Position());
  return rider;
}

void JetskiPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("Path", Path)("EnemyPrefab", EnemyPrefab)("PatrolBox", PatrolBox)("offsetPosSpawn", offsetPosSpawn);
  f("UseCurvePath", UseCurvePath)("StartFromPath", StartFromPath)("DestroyWhenCompleted", DestroyWhenCompleted);
  f("takeOffSkill", takeOffSkill)("timeAttackWarning", timeAttackWarning);
}

void JetskiPathMover::Go(const engine::Vec3& /*position*/) {
  if (Path.empty()) return Arrive();
  points = InWorld(Path);
  // A single point makes no way, so originalPos goes in front and the run leads from there to it.
  if (points.size() == 1) points.insert(points.begin(), originalPos);
  OnStart.Raise(*Owner);
  if (StartFromPath) return Init();
  transform.SetUp(points.front() - originalPos);
  Follow({points.front()}, false).OnComplete({this, [this] { Init(); }});
}

void JetskiPathMover::Init() {
  transform.SetPosition(points.front());
  const auto jump = [this] {
    Arrive();
    Run(TakeOff());
  };
  Follow(points, UseCurvePath).OnComplete({this, jump});
}

engine::Routine JetskiPathMover::TakeOff() {
  SpawnEnemy();
  if (takeOffSkill && timeAttackWarning > 0) takeOffSkill->Warning(true);
  co_await engine::Seconds(timeAttackWarning);
  // A pause still on when the warning ends holds back the leap.
  co_await engine::Until([this] { return !Owner->IsPausing; });
  if (!takeOffSkill) {
    Land();
    co_return;
  }
  takeOffSkill->OnCompleted = [this] { Land(); };
  takeOffSkill->Play();
}

void JetskiPathMover::Land() {
  if (DestroyWhenCompleted && Owner->IsAlive()) Owner->Die();
}

void JetskiPathMover::SpawnEnemy() {
  if (!EnemyPrefab) return;
  Enemy& rider = DropRider(*EnemyPrefab, points.back() + offsetPosSpawn, *owner);
  // The box is written in the same terms as Path, so its corners take the same way into the world.
  const std::vector<engine::Vec3> corners = InWorld({PatrolBox.min, PatrolBox.max});
  rider.PatrolBox = {corners[0], corners[1]};
  rider.StartPosition = rider.PatrolBox.Center();
}

void JetskiPathMover::OnEnter(engine::Collider& other) {
  if (!Owner->IsAlive() || !(other.object.HasTag(Constant::TAG_PLAYER) || Walls().Has(other.object.Layer()))) return;
  if (takeOffSkill) takeOffSkill->CompleteSkill();
  // CompleteSkill may already have led to Land and Die, hence the second look at IsAlive.
  if (object.IsActiveInScene() && Owner->IsAlive()) Owner->Die();
}

void JetskiMoverPathNew::Fields(engine::FieldList& f) {
  JetskiPathMover::Fields(f);
  f("EnemyObject", EnemyObject);
}

void JetskiMoverPathNew::OnEnabled() {
  JetskiPathMover::OnEnabled();
  if (EnemyObject) EnemyObject->SetActive(true);
}

void JetskiMoverPathNew::SpawnEnemy() {
  // The rider seen on the boat goes as the real one comes; OnEnabled shows it again for the next
  // life.
  if (EnemyObject) EnemyObject->SetActive(false);
  JetskiPathMover::SpawnEnemy();
}

}  // namespace ZD
