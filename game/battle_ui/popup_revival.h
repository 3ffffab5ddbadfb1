// Offers a destroyed vehicle its way back into the battle, for ten seconds: for a video, for cash or for revival items.
// Whoever declines has lost.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/ui/ui_base.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class PopupRevival : public UIBase {
 public:
  void Show() override;
  void Hide() override;
  void ActiveButtonAds(bool isShown) { buttonAds->SetActive(isShown); }

  void Revival_50_Percent();    // for a video
  void Revival_Full_Percent();  // for cash
  void RevivalItem();
  void ClosePopup();  // declines

  void Fields(engine::FieldList& f) override;

 private:
  bool IsOnOffer() const;
  void Revived();
  void StartCountDown() { Run(CountDown()); }
  engine::Routine CountDown();

  engine::Ref<engine::Label> labelTimer, labelPriceCash, labelQuantityItems;
  engine::Ref<engine::Image> ring;  // around the seconds
  engine::Ref<engine::Object> buttonAds, buttonCash, timeIsUp;
  engine::Ref<engine::Button> buttonFreeRevial;
  engine::Ref<engine::Object> btnXam;  // covers it while there are too few items
  int counter = 0;                     // seconds left
  bool isOver = false;                 // revived or declined
};

}  // namespace ZD
