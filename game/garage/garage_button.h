// Opens the garage from the home screen, and tells when something better lies there.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class GarageButton : public engine::Component {
 public:
  void Open();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void CheckNotice();
  engine::Ref<engine::Object> notice;
};

}  // namespace ZD
