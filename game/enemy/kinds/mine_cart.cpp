/*
 * Runs mine carts of two kinds: one seats a spawned rider and shields its owner while he lives,
 * the other rides along a list of points and may return. The first sets itself up from OnFrame,
 * making the rider and the dust when they are lacking. The dust is detached from the cart and
 * copies its position and angle in each frame. For the second, MoverAround starts the run, and
 * OreTrain gives its child carts a common path and speed.
 */
#include "game/enemy/kinds/mine_cart.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<MineCartFXController> registeredDust;
static const engine::Registered<MineCartController> registered;
static const engine::Registered<MineCartMoverPathSet> registeredMover;
static const engine::Registered<OreTrain> registeredTrain;

void MineCartFXController::Init(engine::Object& followed) {
  ParentStock = followed;
  checkSpawn = true;
  // Once detached, the effect no longer moves or goes with the cart, so OnFrame has to follow it
  // and despawn the effect when the cart is gone.
  object.SetParent(nullptr);
}

void MineCartFXController::Despawn() { Utils::Despawn(object); }

void MineCartFXController::OnFrame() {
  if (!checkSpawn) return;
  if (!ParentStock) return Despawn();
  transform.SetPosition(ParentStock->transform.Position());
  transform.SetAngle(ParentStock->transform.Angle());
}

// --- With a rider

void MineCartController::Fields(engine::FieldList& f) {
  f("type", type).Required("EnemySpawn", EnemySpawn).Required("EnemyDoNotRotate", EnemyDoNotRotate);
  f("offSetPos", offSetPos)("offSetScale", offSetScale).Required("Owner", Owner);
  f.Required("OwnerCollider", OwnerCollider).Required("OwnerAnim", OwnerAnim).Required("IconCart", IconCart);
  f.Required("FxSpawn", FxSpawn);
}

// It looks for his fall rather than listening: a map that hides both for a while ends what listens to them.
void MineCartController::OnFrame() {
  if (!life.isSeated) Seat();
  // A rider who no longer exists counts as fallen, just like a dead one.
  if (life.isShielded && !(Rider() && Rider()->IsAlive())) Shield(false);
  if (!fxCache) {
    fxCache = Utils::Spawn(*FxSpawn, IconCart->transform.Position());
    fxCache->Init(*IconCart);
  }
  // Set anew in each frame, so the rider stays upright however the cart tilts on its way.
  EnemyDoNotRotate->transform.SetAngle(0);
  if (Owner->Target) OwnerAnim->Set("Direction", Owner->Target->transform.Position().y - transform.Position().y);
}

void MineCartController::Seat() {
  life.isSeated = true;
  // The type is used as an index, so the order of EnemySpawn has to match its values.
  const Enemy& original = *EnemySpawn.at(static_cast<size_t>(type));
  life.enemyTmp = Utils::Spawn(original, EnemyDoNotRotate->transform.Position(), 0, EnemyDoNotRotate.Get());
  // These are local values, so the offset and scale are relative to EnemyDoNotRotate, his parent.
  Rider()->transform.SetLocalPosition(offSetPos);
  Rider()->transform.SetLocalAngle(0);
  Rider()->transform.SetLocalScale(offSetScale);
  Shield(true);
}

void MineCartController::Shield(bool on) {
  life.isShielded = on;
  // Shielding works in reverse on the owner: on means both flags are false and the collider is
  // off.
  Owner->CanBeAttacked = Owner->TakeDamageByPlayerBullet = !on;
  OwnerCollider->SetEnabled(!on);
}

void MineCartController::OnDisabled() {
  if (fxCache) fxCache->Despawn();
}

// --- By itself

void MineCartMoverPathSet::Fields(engine::FieldList& f) {
  f("startPaths", startPaths)("Speed", Speed)("RotateOffset", RotateOffset)("Behind", Behind);
  f("QuantityLoops", QuantityLoops)("GoBackPath", GoBackPath)("Icon", Icon);
  f("MoverAround", &MineCartMoverPathSet::MoverAround);
}

// Its run goes on while the map hides it.
void MineCartMoverPathSet::MoverAround() {
  // An empty path must not get through, because Ride takes its first point.
  if (!startPaths.empty()) engine::RunApart(SetOff(), engine::ERoutinePhase::Frame, &object);
}

engine::Routine MineCartMoverPathSet::SetOff() {
  co_await engine::NextFrame();
  // Behind is a distance and becomes a wait: 3 units at speed 2 give 1.5 seconds. Carts on one
  // path thus keep their spacing at whatever speed, which must not be zero.
  Ride(startPaths).Delay(Behind / Speed).OnComplete({this, [this] { GoBack(); }});
}

void MineCartMoverPathSet::GoBack() {
  if (!GoBackPath) return;
  if (Icon) Icon->transform.Turn(180);
  // The same points in reverse order. No completion handler is set this time, so the cart doesn't
  // turn round again.
  Ride({startPaths.rbegin(), startPaths.rend()});
}

engine::Tween& MineCartMoverPathSet::Ride(const std::vector<engine::Vec3>& way) {
  // An earlier ride is ended first, or two tweens would move the same transform.
  ride.Kill();
  transform.SetPosition(way.front());
  ride = engine::MoveAlong(transform, WithoutStart(way, transform), engine::EPath::Straight, engine::AtSpeed(Speed));
  // A loop count of zero or less still gives one run.
  return FaceAhead(ride, transform, RotateOffset).Ease(engine::EEase::Linear).Loop(std::max(QuantityLoops, 1));
}

void OreTrain::Fields(engine::FieldList& f) { f("startPaths", startPaths)("Speed", Speed); }

void OreTrain::OnCreated() {
  for (const auto& child : object.Children()) {
    // Each child must have this mover. Its own path and speed are overwritten, while Behind stays
    // as set on the cart and spaces out the train.
    auto& cart = child->Need<MineCartMoverPathSet>();
    cart.startPaths = startPaths;
    cart.Speed = Speed;
  }
}

}  // namespace ZD
