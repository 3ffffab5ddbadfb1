// Sea beasts that strike with their bodies.
#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/battle/decor/ambient.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/contact_clock.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

// Arms that rise around their owner and slap. They sink, and take it along, once the vehicle is far away.
class OctopusSkill : public Weapon {
 public:
  using Weapon::Attack;
  // Arms are not needed for a slap: without them the splash and the blow still come, just without
  // the animation.
  void Attack() override { Run(Slap()); }

  void Animaion() {
    // Arms that are already out stay as they are, so a second call can't leave a first pair behind
    // with nobody holding it.
    if (arms) return;
    arms = Utils::Spawn(*bachtuoc, transform.Position() + offset);
    engine::ScaleTo(arms->transform, fxScale, 1);
  }
  void TurnOff() {
    // OnFrame calls this on each frame that the target is far off, so the flag lets the sinking
    // start just once. The test for arms comes first: a call before they have risen doesn't set
    // the flag, and they can still sink later.
    if (!arms || std::exchange(isSinking, true)) return;
    // The owner dies when the arms have shrunk to nothing, a second later, not at the call.
    engine::ScaleTo(arms->transform, 0.0f, 1).OnComplete({this, [this] { Owner->Die(); }});
  }

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("colider", colider).Required("bachtuoc", bachtuoc).Required("Effect", Effect);
    f("offset", offset)("offsetKhoi", offsetKhoi)("fxScale", fxScale);
    f("Animaion", &OctopusSkill::Animaion)("TurnOff", &OctopusSkill::TurnOff);
  }
  void OnEnter(engine::Collider& other) override {
    if (BossKillZone::IsPlayer(other)) HurtVehicle(&other, damage, Owner.Get());
  }
  void OnFrame() override {
    const auto& vehicle = BattleTargets::Current().Vehicle;
    if (!OwnerTarget() || !vehicle || !vehicle->IsAlive()) return;
    // Measured from the owner, not from this weapon: at 17.9 the arms stay, at 18 they begin to
    // sink.
    if ((OwnerTarget()->transform.Position() - Owner->transform.Position()).Length() >= FAR) TurnOff();
  }
  void OnDisabled() override {
    Weapon::OnDisabled();
    if (arms) Utils::Despawn(arms->object);
    // A slap may be cut off between switching the collider on and off, which would leave it
    // hurting at the start of the next life.
    if (colider) colider->SetEnabled(false);
    isSinking = false;
  }

 private:
  static constexpr float FAR = 18;

  // Counted from the start, the splash comes at 0.2 seconds, the collider hurts from 0.675 to
  // 0.875, and the splash is taken back at 1.675. Change one wait and all that follows it shifts.
  engine::Routine Slap() {
    if (arms) arms->Anim->Trigger("Attack");
    co_await engine::Seconds(0.2f);
    // Held as a LifeRef because the splash may end by itself during the waits below.
    const engine::LifeRef<engine::Object> effect = Utils::Spawn(*Effect, transform.Position() + offsetKhoi);
    co_await engine::Seconds(0.475f);
    colider->SetEnabled(true);
    co_await engine::Seconds(0.2f);
    colider->SetEnabled(false);
    co_await engine::Seconds(0.8f);
    Utils::Despawn(effect.Get());
  }

  engine::Ref<engine::Collider> colider;
  engine::Ref<engine::Object> Effect;  // the splash; it ends by itself too
  engine::Ref<Octopus> bachtuoc;
  engine::Vec3 offset, offsetKhoi;  // of arms and splash
  float fxScale = 1;
  engine::LifeRef<Octopus> arms;
  bool isSinking = false;
};

// A dash through the target and beyond, with a bite again and again while they touch. Its object looks ahead.
class BabySharkSkill : public Weapon {
 public:
  using Weapon::Attack;
  void Attack() override {
    if (!OwnerTarget()) return;
    const engine::Vec2 way = OwnerTarget()->transform.Position() - transform.Position();
    // With distanceThrough at 4, a target 6 away gives a dash of 10, and one 18 away gives 20
    // instead of 22.
    const float length = std::min(way.Length() + distanceThrough, LONGEST);
    transform.SetUp(way);
    Bare(true);
    // A dash still under way has to go first: two tweens would pull at the owner together, and the
    // older one's end would call Bare(false) in the middle of the new dash.
    dash.Kill();
    dash = engine::MoveTo(Owner->transform, transform.Position() + engine::Vec3(way.Normalized() * length),
                          engine::AtSpeed(speedJump))
               .Ease(speedCurve)
               .OnComplete({this, [this] { Bare(false); }});
  }

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("hitColliderDamge", hitColliderDamge).Required("hitColliderHitDamge", hitColliderHitDamge);
    f("HitInterval", HitInterval)("distanceThrough", distanceThrough)("speedJump", speedJump)("speedCurve", speedCurve);
    f("Fish", Fish)("Fin", Fin);
  }
  // Begins hidden, with the fin showing, even if the last life ended in the middle of a dash.
  void OnEnabled() override { Bare(false); }
  void OnStay(engine::Collider& other) override { clock.Touch(other, HitInterval, damage, Owner.Get()); }

 private:
  static constexpr float LONGEST = 20;

  // Switches the biting and the hittable collider together, so the shark can be hit just while it
  // can bite. The two colliders are required; Fish and Fin may be left out.
  void Bare(bool on) {
    hitColliderDamge->SetEnabled(on);
    hitColliderHitDamge->SetEnabled(on);
    if (Fish) Fish->SetActive(on);
    if (Fin) Fin->SetActive(!on);
  }

  engine::Ref<engine::Collider> hitColliderDamge, hitColliderHitDamge;  // what bites, and what can be hit
  engine::Ref<engine::Object> Fish, Fin;                                // what shows while it dashes, and between
  float HitInterval = 0.1f, distanceThrough = 0, speedJump = 0;
  engine::Curve speedCurve;
  engine::Tween dash;
  ContactClock clock;
};

static const engine::Registered<OctopusSkill> registeredOctopus;
static const engine::Registered<BabySharkSkill> registeredShark;

}  // namespace ZD
