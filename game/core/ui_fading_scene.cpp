/*
 * Draws the loading curtain: a panel that fades, a bar with its percentage and a random tip.
 * SceneSwitch fades it, feeds it progress and hides it.
 */
#include "game/core/ui_fading_scene.h"

#include <array>
#include <cmath>

#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"

namespace ZD {

static const engine::Registered<UIFadingScene> registered;

static constexpr std::array TIPS = {"desc_tip_1", "desc_tip_2", "desc_tip_3", "desc_tip_4", "desc_tip_5", "desc_tip_6"};

void UIFadingScene::Fields(engine::FieldList& f) {
  f("panelLoading", panelLoading)("progressBar", progressBar);
  f("textProgress", textProgress)("textDescription", textDescription);
}

// True brings the panel to opaque; SceneSwitch::ShowFading passes its isFadeIn here unchanged.
void UIFadingScene::Fade(bool fadeOut, std::function<void(UIFadingScene&)> callBack) {
  engine::FadeTo(*panelLoading, fadeOut ? 1 : 0, 0.01)
      .Ease(engine::EEase::InOutQuad)
      .InRealTime()
      .OnComplete([this, fadeOut, callBack = std::move(callBack)] {
        if (fadeOut) {
          SetProgress(0);
          LoadTips();
        }
        if (callBack) callBack(*this);
      });
}

void UIFadingScene::SetProgress(float progress) {
  // Rounded up, so 0.501 shows 51%.
  textProgress->SetText(engine::Format("{0}%", static_cast<int>(std::ceil(progress * 100))));
  progressBar->SetValue(progress);
}

// The upper bound has to be exclusive, as TIPS.size() is no valid index.
void UIFadingScene::LoadTips() { textDescription->SetKey(TIPS[engine::RandomInt(0, TIPS.size())]); }

void UIFadingScene::OnDisabled() {
  if (!textDescription) return;  // the game ends
  // Cleared so that the next showing doesn't fade in with the old tip and progress.
  textDescription->SetText("");
  SetProgress(0);
}

void UIFadingScene::ActiveRaycastFading(bool active) { panelLoading->takesTouches = active; }

}  // namespace ZD
