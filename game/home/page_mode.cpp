/*
 * Scrolls the page of side modes to a chosen card and tells the home screen when a mode is waiting
 * for the player.
 */
#include "game/home/page_mode.h"

#include "engine/input/keys.h"
#include "engine/render/screen.h"
#include "engine/time/tween.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/core/game_manager.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/survival/mode_survival_controller.h"

namespace ZD {

static const RegisteredPage<PageMode> registered{HomePage::EVENT, "Modes/Page", IconNotifyModePlay::IsWaiting};

bool IconNotifyModePlay::IsWaiting() {
  if (ModeBossController::Current().IsWaiting() || ModeEscortController::Current().IsWaiting()) return true;
  const ModeSurvivalController& survival = ModeSurvivalController::Current();
  // Survival counts only once it is unlocked, and then for either an unplayed session or rewards
  // to collect.
  return survival.IsUnlockedMode() && (!survival.IsPlayNewSession || survival.CanReveiveRewards());
}

void PageMode::Fields(engine::FieldList& f) {
  f("wbArea", wbArea)("scrollRect", scrollRect)("contentPanel", contentPanel);
}

// Running motion and tweens are stopped first, or they would go on changing the offset set here. A
// card at -600 whose box reaches 150 above its own place gives y = 450.
void PageMode::SnapTo(const engine::Rect& target, bool isAnimated) {
  scrollRect->Stop();
  engine::KillTweens(*scrollRect);
  // The content's own place is its upper edge.
  const float y = -(target.transform.LocalPosition().y + target.LocalBox().max.y);
  const auto set = [this](float offset) { scrollRect->SetOffset({0, offset}); };
  if (isAnimated) {
    engine::Vary(scrollRect.Get(), scrollRect->Offset().y, y, 0.2, set).Ease(engine::EEase::Linear);
    return;
  }
  // Tall screens shift the jump: 1080 by 2400 has a ratio of 2.22, which times 720 less 1280 gives
  // 320 to subtract. At 1080 by 1920 the ratio is 1.78 and nothing is subtracted.
  const engine::Vec2 screen = engine::Screen::Current().Size();
  const float ratio = screen.y / screen.x;
  set(y - (ratio > 1.9f ? ratio * 720 - 1280 : 0));
}

void PageMode::SnapTo_WB(bool isAnimated) { SnapTo(*wbArea, isAnimated); }

void PageMode::OnFrame() {
  if (engine::Keys::Current().WentDown(engine::EKey::F) && GameManager::IsTesterVarlok()) SnapTo_WB(false);
}

}  // namespace ZD
