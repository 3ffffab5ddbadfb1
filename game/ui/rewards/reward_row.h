// Shows any number of rewards side by side, or in whatever layout its object has. The template is Kit/Rewards.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class Package;
class UIResourceItem;

class RewardRow : public engine::Component {
 public:
  void Show(const Package& rewards);
  void Show(const PackageList& rewards);  // a row of more than have room gets smaller
  // Makes a row or grid as small as its cells need, but their counts less so. A grid takes as many rows as leave the
  // cells largest.
  static void FitCells(engine::Object& row);
  const std::vector<engine::Ref<UIResourceItem>>& Cells() const { return cells; }  // those not in use are inactive

  void Fields(engine::FieldList& f) override;

 private:
  void Fit();

  engine::Ref<UIResourceItem> cell;  // their template
  std::vector<engine::Ref<UIResourceItem>> cells;
};

}  // namespace ZD
