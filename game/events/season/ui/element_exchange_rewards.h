// One row of the exchange: its reward, what it costs, and how often it has been taken.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class BasePackage;
class UIResourceItem;
struct DatExchangeReward;

class ElementExchangeRewards : public engine::Component {
 public:
  static void FillList(engine::Object& list, const ElementExchangeRewards& original);  // with all of the edition's

  void Init(const DatExchangeReward& row);
  void Fields(engine::FieldList& f) override;

 private:
  void ShowNote(const BasePackage& reward);
  void Refresh();
  void OnExchangeRewards();

  const DatExchangeReward* cachedData = nullptr;
  std::vector<engine::Ref<UIResourceItem>> itemsRequire;
  std::vector<engine::Ref<engine::Label>> lbItemRequire;
  engine::Ref<UIResourceItem> itemRewards;
  engine::Ref<engine::Image> btnExchange;
  engine::Ref<engine::Object> btnMaxExchange, note;
  engine::Ref<engine::Label> lbName, lbExchangeCounter;
};

}  // namespace ZD
