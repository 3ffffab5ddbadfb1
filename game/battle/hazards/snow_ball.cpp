/*
 * Lets a rolling ball swallow the soldiers it touches and set them down stunned where it bursts,
 * and lays a trail behind it. SetUpEnemy switches a soldier off and keeps him in
 * life.carringEnemy; Explose hands those who still exist to Release, which brings them back.
 * Meeting another ball only raises OnImpact. The trail works apart from this, from its own
 * position and the scale of IconObj.
 */
#include "game/battle/hazards/snow_ball.h"

#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/battle/hazards/obstacle_impact.h"
#include "game/battle/hazards/simple_path_move.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/dynamic_enemy.h"
#include "game/vehicle/stats/strike_stats.h"

namespace ZD {

static const engine::Registered<SnowBallCarring> registered;
static const engine::Registered<SnowTrailScripts> registeredTrail;
static const engine::Registered<SnowTrail2> registeredEffectTrail;

void SnowBallCarring::Fields(engine::FieldList& f) {
  f("PatrolBox", PatrolBox)("holdRegionRadius", holdRegionRadius)("exploseRange", exploseRange)("stunTime", stunTime);
  f.Required("impactController", impactController)("parentCollider", parentCollider);
  f("Active", &SnowBallCarring::Active)("DeActive", &SnowBallCarring::DeActive)("Explose", &SnowBallCarring::Explose);
}

void SnowBallCarring::OnEnter(engine::Collider& other) {
  if (!life.actived || &other == parentCollider.Get()) return;
  if (auto* enemy = other.Get<DynamicEnemy>(); enemy && enemy->unitType == EEnemyType::Human) SetUpEnemy(*enemy);
  const auto* ball = other.Get<SnowBallMoving>();
  if (!ball) return;
  impactController->OnImpact.Raise();
  // The other ball may have burst already, and then isn't told again.
  if (const auto& met = ball->snowBallCarring; met && !met->life.explosed) met->impactController->OnImpact.Raise();
}

// Switching him off forgets who waits for his death, but this life of his goes on.
void SnowBallCarring::SetUpEnemy(DynamicEnemy& enemy) {
  enemy.Pause();
  life.carringEnemy.emplace_back(&enemy);
  const engine::Event<> onDie = enemy.OnDie;
  enemy.object.SetActive(false);
  enemy.OnDie = onDie;
  enemy.CanBeAttacked = false;
}

void SnowBallCarring::Explose() {
  life.explosed = true;
  for (const auto& enemy : life.carringEnemy)
    if (enemy) Release(*enemy);
}

void SnowBallCarring::Release(DynamicEnemy& enemy) const {
  const engine::Vec2 here = transform.Position();
  // He is moved before he is switched on, so he doesn't appear for a moment where he was
  // swallowed.
  enemy.transform.SetPosition(here + engine::RandomInCircle(exploseRange));
  enemy.object.SetActive(true);
  enemy.CanBeAttacked = true;
  enemy.Resume();  // one whom nothing can stun would stand for ever
  ShockStrike_Stats::ExcuteEnemy(enemy, 1, stunTime);
  enemy.patrolType = PatrolType::RandomInBox;
  // With the ball at (10, 20), the default box runs from (10, 20) to (11, 21), and his start
  // position is (10.5, 20.5).
  enemy.PatrolBox = {here + PatrolBox.min, here + PatrolBox.max};
  enemy.StartPosition = enemy.PatrolBox.Center();
  enemy.HoldRegionRadius = holdRegionRadius;
}

void SnowTrailScripts::Fields(engine::FieldList& f) {
  f.Required("baseSnowBallTransform", baseSnowBallTransform).Required("IconObj", IconObj);
  f.Required("trailObj", trailObj)("delta", delta)("gap", gap)("dir", dir);
}

void SnowTrailScripts::OnStarted() { lastEmit = transform.Position(); }

void SnowTrailScripts::OnFrame() {
  const engine::Vec3 here = transform.Position(), scale = IconObj->transform.LocalScale();
  // The spacing grows with the ball: with delta 1, pieces lie over 1 unit apart at scale 1 and
  // over 1.5 at scale 1.5. A frame lays one piece at most, however far it went.
  if ((here - lastEmit).Length() <= delta * scale.x) return;
  const engine::Vec3 aside = transform.Right() * (gap * static_cast<float>(dir));
  engine::Object& piece = Utils::Spawn(*trailObj, here + aside, baseSnowBallTransform->transform.LocalAngle());
  piece.transform.SetLocalScale(scale);
  // Called last, so that an effect starts when the piece has its place and size.
  Show(piece);
  lastEmit = here;
}

void SnowTrail2::Show(engine::Object& piece) { piece.Need<AnimationEffect>().Play(piece.transform.Position()); }

}  // namespace ZD
