/*
 * Runs a bomb's fuse by the distance to the vehicle. In range, Arm plays its animation and sets
 * actived; from then on OnFrame counts up to timeExplose and kills the unit, unless the vehicle
 * leaves and Disarm undoes it. The Fuse holds all the state that OnFrame and the routines share.
 */
#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/routine.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/units/battle_targets.h"

namespace ZD {

// Arms a bomb while the vehicle is near, and sets it off when that has lasted long enough.
class DelayExploseAnimController : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f.Required("unit", unit).Required("col", col).Required("anim", anim);
    f("startTriggerString", startTriggerString)("startAnimDelay", startAnimDelay);
    f("stopTriggerString", stopTriggerString)("stopAnimDelay", stopAnimDelay);
    f("timeExplose", timeExplose)("canImpactPlayer", canImpactPlayer)("continuosCounting", continuosCounting);
  }
  void OnEnabled() override {
    // A routine stopped by OnDisabled in the middle of Play leaves playingAnim set, and without a
    // fresh fuse OnFrame would return early for good.
    fuse = {};
    col->SetEnabled(false);
  }
  void OnStarted() override { col->SetEnabled(false); }
  void OnDisabled() override { StopRoutines(); }

  void OnFrame() override {
    const auto& vehicle = BattleTargets::Current().Vehicle;
    if (fuse.playingAnim || fuse.explosed || !vehicle) return;
    const bool isNear = (vehicle->transform.Position() - transform.Position()).Length() <= unit->detectRange;
    if (!fuse.actived) {
      if (isNear) Run(Arm());
      return;
    }
    if (!isNear) Run(Disarm());
    fuse.t += engine::DeltaTime();
    // Once set, explosed turns OnFrame away until the next OnEnabled, so Die is called here only
    // once in a life.
    fuse.explosed = fuse.t > timeExplose;
    if (fuse.explosed) unit->Die();
  }

 private:
  engine::Routine Arm() {
    co_await Play(startTriggerString, startAnimDelay);
    if (canImpactPlayer) col->SetEnabled(true);
    // Counting starts only now: with startAnimDelay 1 and timeExplose 3 the burst comes a little
    // over 4 seconds after the vehicle is noticed.
    fuse.actived = true;
  }
  engine::Routine Disarm() {
    // With timeExplose 3 and 2 seconds counted, the next arming has 1 second left if
    // continuosCounting is set, otherwise the full 3.
    if (!continuosCounting) fuse.t = 0;
    col->SetEnabled(false);
    co_await Play(stopTriggerString, stopAnimDelay);
    fuse.actived = false;
  }
  engine::Routine Play(std::string trigger, float seconds) {
    // Keeps OnFrame out while the animation lasts, or each frame in range would start another Arm.
    fuse.playingAnim = true;
    anim->Trigger(trigger);
    co_await engine::Seconds(seconds);
    fuse.playingAnim = false;
  }

  engine::Ref<AoeDamageBomb> unit;
  engine::Ref<engine::Collider> col;
  engine::Ref<engine::Animator> anim;
  std::string startTriggerString, stopTriggerString;
  float startAnimDelay = 0, stopAnimDelay = 0, timeExplose = 0;
  bool canImpactPlayer = false;    // armed, it also bursts at a touch
  bool continuosCounting = false;  // it counts on where it left off

  struct Fuse {
    float t = 0;
    bool actived = false, playingAnim = false, explosed = false;
  };
  Fuse fuse;
};

static const engine::Registered<DelayExploseAnimController> registered;

}  // namespace ZD
