/*
 * Binds the units of a spawner into a turning ring joined by lightning. Join gives a newcomer a
 * post and pins him; every quarter second Step drops the dead, turns the ring, lets Roll shift its
 * middle and sends the soldiers toward their posts, while Connect redraws and charges the lines
 * each frame. All of it rests on posts: empty means there is no ring, the first to join fills it,
 * and LetGo empties it once too few are left or the component is disabled.
 */
#include "game/battle/spawners/circuit.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/time/clock.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/lines/shock_line.h"
#include "game/units/battle_targets.h"
#include "game/units/dynamic_enemy.h"
#include "game/units/static_mover.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<Circuit> registered;

constexpr float STEP = 0.25f;                   // seconds from one place to the next
constexpr float FASTEST = 4.5f;                 // units a second
constexpr float CHARGES = 0.8f, AGAIN = 0.5f;   // seconds in which a line only flickers: at first, and after a strike
constexpr float BREADTH = 0.15f, REACH = 1.7f;  // of a line to either side; its length, at most, in shares of the ring

void Circuit::Fields(engine::FieldList& f) {
  f.Required("lightning", lightning)("radius", radius)("turn", turn)("pace", pace)("way", way)("outside", outside);
}

void Circuit::OnStarted() { object.Need<BaseSpawner>().OnGameUnitSpawned.Add(this, &Circuit::Join); }

// In the free place that is nearest to him.
void Circuit::Join(GameUnit& unit) {
  auto* soldier = dynamic_cast<DynamicEnemy*>(&unit);
  if (!soldier || came++ < outside) return;
  if (posts.empty()) {
    // One post more than the soldiers expected, which the search below never hands out: 6 units
    // with outside 1 give max(5, 3) + 1 = 6 posts, of which 5 can be taken.
    posts.resize(std::max(object.Need<BaseSpawner>().TotalUnit() - outside, 3) + 1);
    middle = transform.Position();
    isBack = isRound = false;
  }
  Post* nearest = nullptr;
  float least = INFINITY;
  for (size_t i = 0; i + 1 < posts.size(); ++i) {
    const float distance = (PlaceOf(i) - Vec2(soldier->transform.Position())).Length();
    if (!posts[i].soldier && distance < least) nearest = &posts[i], least = distance;
  }
  if (!nearest) return;
  nearest->soldier = *soldier;
  StaticMover::Pin(*soldier);
}

Vec2 Circuit::PlaceOf(size_t post) const {
  return middle + engine::Direction(bearing + Share() * static_cast<float>(post)) * radius;
}

void Circuit::OnFrame() {
  if (posts.empty()) return;
  if ((untilStep -= engine::DeltaTime()) <= 0) {
    // Adding STEP instead of setting it keeps the overshoot, so the steps don't drift with the
    // frame rate.
    untilStep += STEP;
    Step();
  }
  for (size_t i = 0; i < posts.size(); ++i) Connect(posts[i], posts[(i + 1) % posts.size()].soldier.Get());
}

void Circuit::Step() {
  for (Post& post : posts)
    if (post.soldier && !post.soldier->IsAlive()) post.soldier = nullptr;
  const auto left = std::ranges::count_if(posts, [](const Post& post) { return bool(post.soldier); });
  // A young ring also has fewer than three, so it breaks up only when all units have come.
  if (left < 3 && came >= object.Need<BaseSpawner>().TotalUnit()) return LetGo();
  bearing += turn * STEP;
  Roll();
  for (size_t i = 0; i < posts.size(); ++i) {
    BaseMover* legs = posts[i].soldier ? StaticMover::Pin(*posts[i].soldier).Saved() : nullptr;
    if (!legs) continue;
    legs->StepTo(PlaceOf(i), STEP, FASTEST);
  }
}

// A ring round the vehicle follows it slowly, to let it out by the gap.
void Circuit::Roll() {
  const GameUnit* vehicle = BattleTargets::Current().Vehicle.Get();
  if (pace <= 0 || (IsChasing() && !vehicle)) return;
  const Vec2 home = transform.Position();
  const Vec2 goal = IsChasing() ? Vec2(vehicle->transform.Position()) : isBack ? home : home + Vec2(way);
  const Vec2 rest = goal - middle;
  // Two limits keep it from flipping between both states: with radius 2 it becomes round within 1
  // unit and stays so up to 3.
  if (IsChasing()) isRound = rest.Length() < radius * (isRound ? 1.5f : 0.5f);
  if (!IsChasing() && rest.Length() < 0.1f) isBack = !isBack;
  middle += rest.Normalized() * std::min(rest.Length(), (isRound ? pace / 3 : pace) * STEP);
}

void Circuit::Connect(Post& post, const DynamicEnemy* next) {
  const Vec2 from = post.soldier ? Vec2(post.soldier->transform.Position()) : Vec2();
  const Vec2 to = next ? Vec2(next->transform.Position()) : Vec2();
  // With radius 2.2 and 7 posts the arc between neighbours is about 2 units, so a line may span
  // about 3.4.
  const float reach = REACH * radius * engine::Radians(Share());
  if (!post.soldier || !next || (to - from).Length() > reach) {
    post.charged = 0;
    if (const auto line = std::exchange(post.line, nullptr)) {
      line->SetActiveGlow(true);  // for whoever uses it next
      line->HideLine();
    }
    return;
  }
  const GameUnit* vehicle = BattleTargets::Current().Vehicle.Get();
  const bool letsIn =
      IsChasing() && !isRound && vehicle && (Vec2(vehicle->transform.Position()) - (from + to) / 2).Length() < radius;
  post.charged = letsIn ? 0 : post.charged + engine::DeltaTime();
  if (!post.line) post.line = Utils::Spawn(*lightning, (from + to) / 2);
  post.line->ShowLine(from, to);
  post.line->SetActiveGlow(post.charged > CHARGES);
  // A charged line waits for contact and strikes at once; the hit sets it back to 0.3, so 0.5
  // seconds pass before the next.
  if (post.charged > CHARGES &&
      ShockAlong(from, to, BREADTH, {Constant::LAYER_PLAYER}, post.soldier->Damage, post.soldier.Get()))
    post.charged = CHARGES - AGAIN;
}

void Circuit::LetGo() {
  for (Post& post : posts) {
    if (post.soldier) StaticMover::Pin(*post.soldier).SetDynamic();
    // Cleared first, so that Connect takes the branch that puts the line away. posts must stay
    // filled until then, as Share divides by its size.
    post.soldier = nullptr;
    Connect(post, nullptr);
  }
  posts.clear();
  came = 0;
}

}  // namespace ZD
