// A reward that can be picked, in a grid of them. The template is Shop/Choice.
#pragma once

#include <functional>

#include "engine/core/component.h"

namespace ZD {

class UIResourceItem;
enum class ERarity;

class ElementSelectItemOP : public engine::Component {
 public:
  engine::Ref<UIResourceItem> item;
  std::function<void()> actionClick;

  void SetEmpty(ERarity eRarity);  // it only fills the grid
  void SetStatus(bool isMyClaimed, bool isOtherClaimed);

  void Fields(engine::FieldList& f) override;

 private:
  void OnClick();

  engine::Ref<engine::Object> gMyChecker, gChecker;  // picked for this place, or for another
};

}  // namespace ZD
