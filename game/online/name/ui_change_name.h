// Asks for a new name, and says what is wrong with one.
#pragma once

#include "engine/core/answer.h"
#include "engine/core/math.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class TextInput;
}  // namespace engine

namespace ZD {

class PriceButton;

class UIChangeName : public UIBase {
 public:
  void Show() override;
  void ShowForceRename(engine::Reply<> next);  // before the first online mode, which follows
  void Fields(engine::FieldList& f) override;

 private:
  void OnClickChange();
  void AdminCheck() { checkTest = true; }

  engine::Ref<engine::TextInput> _ipfName;
  engine::Ref<PriceButton> price;
  engine::Ref<engine::Label> txtWarning;
  engine::Color ColorWarning;
  engine::Ref<engine::Object> cheatPanel;
  engine::Reply<> goOn;    // with the name
  bool checkTest = false;  // a tester's name needn't keep the rules
};

}  // namespace ZD
