/*
 * Turns the bar while the vehicle is in the trigger of one of its arms. The triggers, which are
 * RollChild parts, only set or clear flags on the RollCrossBar; its own frame then reads these,
 * turns the bar by the time passed and adds up the turns. That sum, not the angle in the world,
 * decides where it stops. The marks are laid out once, on starting.
 */
#include "game/battle/hazards/roll_cross_bar.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/utils/constant.h"

namespace ZD {

constexpr float SLACK = 2;  // degrees that it stays off its stops

static void Show(const RollCrossBar::Objects& objects, bool on) {
  for (const auto& one : objects) one->SetActive(on);
}

static void TurnBy(const engine::Ref<engine::Object>& turned, float degrees) {
  if (turned) turned->transform.SetLocalAngle(turned->transform.LocalAngle() + degrees);
}

void RollCrossBar::Fields(engine::FieldList& f) {
  f("ListLeft", ListLeft)("ListRight", ListRight)("ListFXLeft", ListFXLeft)("ListFXRight", ListFXRight);
  f("OffsetSpeed", OffsetSpeed)("OffsetAngleLeft", OffsetAngleLeft)("OffsetAngleRight", OffsetAngleRight);
  f("LimitBar", LimitBar)("EndAngleBar", EndAngleBar)("StartAngleBar", StartAngleBar)("LockAngleBar", LockAngleBar);
  f("EnableLeft", &RollCrossBar::EnableLeft)("EnableRight", &RollCrossBar::EnableRight);
}

void RollCrossBar::OnStarted() {
  if (IsFree()) {
    Show(LimitBar, false);
    for (const auto& mark : {EndAngleBar, StartAngleBar})
      if (mark) mark->SetActive(false);
    return;
  }
  const float arc = OffsetAngleLeft + OffsetAngleRight;
  TurnBy(EndAngleBar, arc);
  if (OffsetAngleLeft > 1) TurnBy(LockAngleBar, LockAngle());
  // Two stops of 90 degrees make an arc of 180; the other 180 give 4 marks of 45 degrees, and the
  // rest of the list is hidden.
  const int quantityAngle = static_cast<int>(360 - arc) / 45;
  for (int i = 0; i < std::ssize(LimitBar); ++i) LimitBar[i]->SetActive(i < quantityAngle);
}

// Without a way to the right the whole arc lies to the left; with 90 on both sides the lock turns
// by 180 / 2 = 90.
float RollCrossBar::LockAngle() const {
  const float arc = OffsetAngleLeft + OffsetAngleRight;
  if (OffsetAngleRight <= 1) return arc;
  return OffsetAngleLeft == OffsetAngleRight ? arc / 2 : OffsetAngleLeft - arc / OffsetAngleRight;
}

// Both flags can be set at once: between the stops the two turns then cancel out.
void RollCrossBar::OnFrame() {
  if (LeftRoll) RollLeft();
  if (RightRoll) RollRight();
}

void RollCrossBar::RollLeft() {
  DisableLeft();
  // With 90 it turns while the sum is above -88, which leaves room for the last step to overshoot.
  // With 2 or less it can't leave its start this way.
  if (IsFree() || sumAngle > SLACK - OffsetAngleLeft) Turn(-1);
}

void RollCrossBar::RollRight() {
  DisableRight();
  if (IsFree() || sumAngle < OffsetAngleRight - SLACK) Turn(1);
}

void RollCrossBar::Turn(float sign) {
  const float degrees = sign * OffsetSpeed * engine::DeltaTime();
  sumAngle += degrees;
  TurnBy(object, degrees);
}

void RollCrossBar::DisableLeft() {
  Show(ListFXLeft, false);
  Show(ListFXRight, true);
}

void RollCrossBar::DisableRight() {
  Show(ListFXRight, false);
  Show(ListFXLeft, true);
}

void RollCrossBar::EnableLeft() {
  for (const auto& arm : ListLeft) arm->SetTrigger(true);
}

void RollCrossBar::EnableRight() {
  for (const auto& arm : ListRight) arm->SetTrigger(true);
}

// A trigger along the side of an arm, which turns the bar while the vehicle is in it.
class RollChild : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("ParentRoll", ParentRoll); }
  void OnCreated() override {
    if (!ParentRoll) ParentRoll = object.GetInParents<RollCrossBar>();
  }
  void OnEnter(engine::Collider& other) override { OnStay(other); }
  void OnStay(engine::Collider& other) override {
    if (other.object.HasTag(Constant::TAG_PLAYER)) Push(*ParentRoll);
  }
  void OnExit(engine::Collider& other) override {
    // This clears both sides; a vehicle still in another arm's trigger sets that flag again with
    // its next stay.
    if (ParentRoll && other.object.HasTag(Constant::TAG_PLAYER)) ParentRoll->StopRoll();
  }

 private:
  virtual void Push(RollCrossBar& bar) const = 0;
  engine::Ref<RollCrossBar> ParentRoll;  // the nearest above unless said
};

class RollLeftChild : public RollChild {
  void Push(RollCrossBar& bar) const override { bar.LeftRoll = true; }
};

class RollRightChild : public RollChild {
  void Push(RollCrossBar& bar) const override { bar.RightRoll = true; }
};

static const engine::Registered<RollCrossBar> registered;
static const engine::Registered<RollLeftChild> registeredLeft;
static const engine::Registered<RollRightChild> registeredRight;

}  // namespace ZD
