/*
 * Drives a separate bullet component through its hops and then its burst. ResetPos begins the hops
 * and starts Bounce, which moves the transform frame by frame until they are over and then goes on
 * into Burst, where the bullet gets its wide collider and is despawned. Walls reach the hops
 * through the listener added in OnCreated.
 */
#include "game/enemy/bullets/bounce_bullet.h"

#include <array>

#include "engine/anim/animator.h"
#include "engine/bullets/shot.h"
#include "engine/render/line.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet_bounce_enemy.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BounceBullet> registered;

void BounceBullet::Fields(engine::FieldList& f) {
  hops.Fields(f);
  f.Required("bullet", bullet).Required("AnimController", AnimController).Required("Alert", Alert);
  f("flightRadius", flightRadius)("OffsetCircle", OffsetCircle)("TimeChoNo", TimeChoNo)("Follows", Follows);
  f("FxTail", FxTail)("Fxhit", Fxhit)("lineRenderer", lineRenderer);
}

void BounceBullet::OnCreated() {
  bullet->OnWall.Add(this, [this] {
    if (!hops.IsOver()) hops.KnockOff();
  });
}

void BounceBullet::OnEnabled() {
  bullet->checkScaleDone = false;
  bullet->SetCollider(flightRadius);
  Alert->SetActive(false);
  Alert->transform.SetLocalScale({OffsetCircle, OffsetCircle, 1});
  if (FxTail) FxTail->SetActive(true);
}

void BounceBullet::ResetPos(engine::Vec2 target) {
  hops.Begin(transform.Position(), target);
  Quarry = nullptr;
  // A second ResetPos would otherwise leave two Bounce routines moving the same transform.
  StopRoutines();
  Run(Bounce());
}

void BounceBullet::RotateBullet(engine::Vec2 target) {
  transform.SetAngle(engine::AngleTo(transform.Position(), target) + 180);
}

engine::Routine BounceBullet::Bounce() {
  for (int shown = -1; !hops.IsOver();) {
    // A bullet that is knocked off shows pose 2, "Shot3", whichever hop it is in. As shown starts
    // at -1, hop 0 counts as a change and gets its state played.
    const int hop = hops.StatusPos(), pose = hops.IsKnockedOff() ? 2 : hop;
    if (std::exchange(shown, pose) != pose) Show(pose);
    co_await engine::NextFrame();
    hops.Move(transform);
    if (hops.StatusPos() != hop) TouchGround();
    if (lineRenderer) lineRenderer->points = {transform.Position(), hops.WallAhead()};
  }
  AnimController->Play("Wait");
  co_await Burst();
}

void BounceBullet::Show(int hop) {
  static constexpr std::array STATES{"Shot1", "Shot2", "Shot3"};
  if (hop < std::ssize(STATES)) AnimController->Play(STATES[hop]);
}

void BounceBullet::TouchGround() {
  if (Fxhit) Utils::Spawn(*Fxhit, transform.Position()).transform.SetLocalScale({0.5f, 0.5f, 1});
  const auto* quarry = Follows && Quarry ? Quarry->Get<GameUnit>() : nullptr;
  // A quarry that is dead or gone leaves the hops on the course they had.
  if (quarry && quarry->IsAlive()) hops.MakeFor(quarry->transform.Position());
}

engine::Routine BounceBullet::Burst() {
  bullet->checkScaleDone = true;
  if (FxTail) FxTail->SetActive(false);
  Alert->SetActive(true);
  co_await engine::Seconds(TimeChoNo);
  bullet->SetCollider(OffsetCircle);
  bullet->PlayFx();
  Alert->SetActive(false);
  // The wide collider stays for a tenth of a second, which gives physics time to report who stands
  // in the ring.
  co_await engine::Seconds(0.1f);
  bullet->Despawn();
}

}  // namespace ZD
