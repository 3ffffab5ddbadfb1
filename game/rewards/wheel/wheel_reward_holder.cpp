/*
 * Lays the prizes around the wheel and turns it to the one that was drawn. The result is settled
 * first: Rotate draws a segment and has the controller give its prize, and the turn that follows
 * only presents it. Meanwhile the counters are held, to be released when the turn ends or the
 * object is disabled.
 */
#include "game/rewards/wheel/wheel_reward_holder.h"

#include <cmath>

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/ui/rect.h"
#include "game/profile/held_counters.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/rewards/wheel/lucky_wheel_data.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<WheelRewardHolder> registered;

static constexpr int SEGMENTS = LuckyWheelData::SEGMENTS;
// Negative angles make the segments follow one another as the wheel turns. At 18, half of a
// segment's 36 degrees, the wheel rests midway between two pegs: AngleOf(3) is 18 - 108 = -90.
static constexpr float CIRCLE_ANGLE = -360, ANGLE_PER_RW = CIRCLE_ANGLE / SEGMENTS, BASE_ANGLE = 18;

// Of the wheel, with that segment under the pointer.
static float AngleOf(int segment) { return BASE_ANGLE + static_cast<float>(segment) * ANGLE_PER_RW; }
static int PegAt(float angle) { return static_cast<int>(std::floor(angle / ANGLE_PER_RW)); }

void WheelRewardHolder::Fields(engine::FieldList& f) {
  f("wheel", wheel)("raycastBlocker", raycastBlocker)("cellTemplate", cellTemplate)("cellRadius", cellRadius);
  f("pointer", pointer)("lamps", lamps)("curve", curve)("timeRotate", timeRotate)("circleWant", circleWant);
  f("soundSpin", soundSpin)("soundPeg", soundPeg)("soundReward", soundReward);
}

void WheelRewardHolder::SetUI(int restingOn) {
  for (const ConfigLuckyWheelReward& row : Tables::luckyWheelData->dataRewards) {
    engine::Object& cell = object.world.Copy(cellTemplate->object, wheel.Get());
    cell.SetName(engine::Format("Prize{0}", row.id));
    // Turning the wheel by AngleOf(id) brings this prize to 90 degrees and cancels its own tilt,
    // so it stands upright under the pointer.
    cell.Need<engine::Rect>().SetPosition(engine::Direction(90 - AngleOf(row.id)) * cellRadius);
    cell.transform.SetLocalAngle(-AngleOf(row.id));
    cell.Need<UIResourceItem>().Init(*row.GetReward().GetAvaiablePackages().at(0));
  }
  startIndex = restingOn;
  wheel->transform.SetLocalAngle(AngleOf(startIndex));
}

void WheelRewardHolder::Rotate(bool byAds) {
  if (spining) return;
  const int rewardIndex = Tables::luckyWheelData->Draw();
  PackageList given;
  HeldCounters::During([&] { given = LuckyWheelController::Current().Spin(rewardIndex, byAds); });
  // An empty list means the spin was refused, and the wheel stays still.
  if (!given.empty()) Run(Spin(rewardIndex, std::move(given)));
}

void WheelRewardHolder::OnDisabled() {
  // The exchange lets the counters go only if a turn was cut short; a finished one has released
  // them itself.
  if (std::exchange(spining, false)) HeldCounters::Release();
}

engine::Routine WheelRewardHolder::Spin(int rewardIndex, PackageList given) {
  spining = true;
  raycastBlocker->SetActive(true);
  SoundManager::PlaySoundFx(soundSpin);
  lamps->Play("Run");
  const float startAngle = AngleOf(startIndex);
  // From 7 to 2 is (2 - 7 + 10) % 10 = 5 segments, or -180 degrees, plus the whole turns. Adding
  // SEGMENTS keeps the remainder from being negative.
  const float turn = ANGLE_PER_RW * static_cast<float>((rewardIndex - startIndex + SEGMENTS) % SEGMENTS) +
                     CIRCLE_ANGLE * static_cast<float>(circleWant);
  peg = PegAt(startAngle);
  for (float currentTime = 0; currentTime < timeRotate;) {
    co_await engine::NextFrame();
    // Capped so that the last frame reads the curve at exactly 1; the curve must be 1 there for
    // the wheel to stop on the prize.
    currentTime = std::min(currentTime + engine::DeltaTime(), timeRotate);
    TurnTo(startAngle + turn * curve.At(currentTime / timeRotate));
  }
  lamps->Play("Win");
  co_await engine::RealSeconds(0.5);
  SoundManager::PlaySoundFx(soundReward);
  startIndex = rewardIndex;
  // Cleared before the release, so that OnDisabled does not release a second time.
  spining = false;
  raycastBlocker->SetActive(false);
  HeldCounters::Release();
  Utils::ShowRewardBasePackage(given);
}

void WheelRewardHolder::TurnTo(float angle) {
  wheel->transform.SetLocalAngle(angle);
  // Several pegs passed in one frame give a single flick and sound.
  if (std::exchange(peg, PegAt(angle)) == PegAt(angle)) return;
  pointer->Play("Flick");
  SoundManager::PlaySoundFx(soundPeg);
}

}  // namespace ZD
