// On the button that opens the garage: tells when something better lies there.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class GarageButton : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void CheckNotice();
  engine::Ref<engine::Object> notice;
};

}  // namespace ZD
