// Asks for stars. All of them lead on to the device's own review, fewer to a thank-you.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Picture;
}  // namespace engine

namespace ZD {

class PanelSelectStar : public engine::Component {
 public:
  engine::Event<> OnSelect;

  void SelectStar(int index);  // from 0
  int GetTotalStar() const { return chosen; }
  int GetMaxStar() const { return static_cast<int>(iconStar.size()); }

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Ref<engine::Image>> iconStar;
  engine::Asset<engine::Picture> starActive, starInactive;
  int chosen = 0;
};

class UIPopupRate : public UIBase {
 public:
  void Hide() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void ShowButtonYes();
  void SelectYes();
  void Thank();
  void SetWaiting(bool isWaiting);

  engine::Ref<engine::Object> contentOpenRate, contentThankRate, btnYes;
  engine::Ref<PanelSelectStar> panelSelectStar;
  bool isAnswered = false;  // by stars or by closing: one showing counts once
  bool isReviewing = false;
};

}  // namespace ZD
