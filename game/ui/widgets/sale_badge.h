// Says "-30%" while upgrades of a kind are on sale. The template is Kit/SaleBadge.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

enum class EUpgrade;

class SaleBadge : public engine::Component {
 public:
  void Show(EUpgrade kind);
  static std::string Note(EUpgrade kind);  // " (30% off)" as markup, to follow a price; empty without a sale

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> txtReduce;
};

}  // namespace ZD
