#include "game/battle_ui/ui_time_count_down.h"

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UITimeCountDown> registered{"Battle/CountDown", {.inBattle = true}};

void UITimeCountDown::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("spr", spr)("imgIcon", imgIcon)("count", count)("timeBase", timeBase)("timeEnd", timeEnd);
  f("ignoreTimeScale", ignoreTimeScale);
}

void UITimeCountDown::SetTime(int steps, float seconds, bool inRealTime) {
  count = steps;
  timeBase = seconds;
  ignoreTimeScale = inRealTime;
  tmpCount = 1;
}

void UITimeCountDown::Show() {
  UIBase::Show();
  Run(CountDown());
}

engine::Routine UITimeCountDown::CountDown() {
  imgIcon->object.SetActive(true);
  ShowStep(count);
  for (; tmpCount <= count; ++tmpCount) {
    co_await Wait(timeBase);
    ShowStep(count - tmpCount);
  }
  co_await End();
}

engine::Routine UITimeCountDown::End() {
  co_await Wait(timeEnd);
  imgIcon->object.SetActive(false);
  if (onEnd) onEnd();
  Hide();
}

engine::Routine UITimeCountDown::Wait(float seconds) const {
  if (ignoreTimeScale)
    co_await engine::RealSeconds(seconds);
  else
    co_await engine::Seconds(seconds);
}

void UITimeCountDown::ShowStep(int left) {
  imgIcon->picture = spr.at(left);
  imgIcon->UseNativeSize();
  engine::PunchScale(imgIcon->transform, 0.3f, 0.3f).InRealTime();
}

}  // namespace ZD
