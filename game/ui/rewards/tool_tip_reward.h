// A bubble over or under a chest that shows what is in it.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class BasePackage;
class UIResourceItem;

class ToolTipReward : public engine::Component {
 public:
  // For a tap on the chest: closes the bubble that is open, or else opens one there. None when it closed one.
  static ToolTipReward* Toggle(engine::Object& chest, const BasePackage& pack, bool isRecevice, bool down);

  void Show(const BasePackage& pack, bool isRecevice, bool down);
  void LoadReward(const BasePackage& pack);
  void SetOffset(float offsetNew);  // from the middle of the chest
  void Close();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Place();

  engine::Ref<engine::Object> checker, tip;  // the tick of what is received; what points at the chest
  engine::Ref<UIResourceItem> uIResourceItem;
  float offset = 130;
  bool isDown = false;
};

}  // namespace ZD
