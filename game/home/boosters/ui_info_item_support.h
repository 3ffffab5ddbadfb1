// Boosters to take into the next battle: a switch for each, and the panel that says what the last one picked does.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/data/ids/item_ids.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class UIInfoItemSupport;

class PanelBuyBooster : public engine::Component {
 public:
  void UpdateDescription(EItem item);
  void EmptyDescription();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Ref<engine::Label> textDescBooster;
  std::vector<engine::Ref<UIInfoItemSupport>> lstItemSupport;
};

class UIInfoItemSupport : public engine::Component {
 public:
  void Init(PanelBuyBooster& panel) { cachedPanelBuyBooster = panel; }
  bool CanSelect() const { return Owned() > 0; }
  void SelectItems();  // picks or unpicks it; who has none is offered some

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { LoadData(); }

 private:
  int Owned() const;
  void LoadData();
  void AddItemBooster(bool isPicked);
  void CachedItems_OnChangeQuantity();  // that is left beside the picked one

  EItem itemType = EItem::ATTACK_BOOSTER;
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Object> iconAdd, iconSelected;
  engine::Ref<engine::Label> labeQuantity;
  engine::Ref<PanelBuyBooster> cachedPanelBuyBooster;
};

}  // namespace ZD
