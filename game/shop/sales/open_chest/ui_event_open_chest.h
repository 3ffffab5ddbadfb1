// The event's shelf on the shop's page: six picks, the two promises, and the buttons that open.
#pragma once

#include <vector>

#include "game/shop/offers/choice_slot.h"

namespace engine {
class Label;
}

namespace ZD {

class PriceButton;
class TimerLabel;
enum class EShopChest;

class ButtonSelectEquipmentEvent : public ChoiceSlot {
 public:
  void InitInfo(int number);

  void Fields(engine::FieldList& f) override;

 private:
  void Pick();

  int slot = 0;
};

class UIEventOpenChest : public engine::Component {
 public:
  void InitInfo();  // once; from then on it is seen while the event is open

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ShowTexts(); }

 private:
  void ActiveEvent();
  void ShowTexts();
  void ShowInfo();
  void OpenOne();
  void OpenTen();
  void Buy(EShopChest chest);

  std::vector<engine::Ref<ButtonSelectEquipmentEvent>> slots;
  engine::Ref<engine::Label> txtEpic, txtPerfectEpic, txtOpenOne, txtOpenTen;
  engine::Ref<PriceButton> btnOne, btnTen;
  engine::Ref<TimerLabel> timer;
};

}  // namespace ZD
