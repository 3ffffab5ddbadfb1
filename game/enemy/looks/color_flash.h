// Flashes a unit's pictures when it is hit, and tints or lights them for as long as something asks. The black point is
// what their dark tones become: black leaves them as they are, white covers them.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class Drawable;
}

namespace ZD {

class EnemyGetHitFlashEffect : public engine::Component {
 public:
  static constexpr int DefaultFlashCount = 3;

  int flashCount = DefaultFlashCount;
  engine::Color color2;  // of the flash
  float interval = 1.0f / 60;
  std::vector<engine::Ref<engine::Drawable>> meshRenderer;  // none: all on its object and below

  void InitInfo();
  void Flash();

  void SetBlackColor(engine::Color color);
  void ChangeBlackColor(engine::Color color, float duration);
  void SetOverrideInitBlackColor(engine::Color color);  // to which flashes go back from now on
  void StopChangeBlackColor() { tweenChangeColor.Kill(); }
  void ResetBlackColor() { SetBlackColor(initBlackColor); }

  void SetTintColor(engine::Color color);
  void ChangeTintColor(engine::Color color, float duration);
  void StopChangeTintColor() { tweenChangeTintColor.Kill(); }
  void ResetTintColor() { ShowTint({}); }  // a change goes on
  void ResetColor();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { InitInfo(); }
  void OnDisabled() override;

 private:
  static constexpr engine::Color NO_BLACK{0, 0, 0, 1};
  engine::Routine FlashRun();
  void ShowBlack(const engine::Color& color);
  void ShowTint(const engine::Color& color);

  engine::Color black = NO_BLACK, initBlackColor = NO_BLACK, tint;
  engine::Tween tweenChangeColor, tweenChangeTintColor;
};

// The same for a part of a boss.
class QuorrDamagePartBossFlash : public EnemyGetHitFlashEffect {};

}  // namespace ZD
