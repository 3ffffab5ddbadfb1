// The wardrobes of a captain and of a vehicle: look at each skin, wear one that is held, get one that isn't.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "game/captains/captain_ware.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Picture;
class Skeleton;
}  // namespace engine

namespace ZD {

class ButtonSelectCaptain;
class CaptainRoster;
class ItemSkinCaptain;

class UISelectSkin : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  void ClearItems();
  void AddItem(const CaptainWare& skin, const engine::Asset<engine::Picture>& portrait);  // the default look first

 private:
  void Select(const CaptainWare& skin);
  void LoadButton();

  engine::Ref<engine::Skeleton> skeletonGraphic;
  engine::Ref<engine::Label> lbName, lbAttribute;
  engine::Ref<ItemSkinCaptain> itemPrefabs;
  engine::Ref<engine::Object> parentTransform;
  engine::Ref<ButtonSelectCaptain> btnSelect, btnEvent, btnCurrency;
  engine::Ref<engine::Object> btnOwned;  // the mark of a skin that waits

  std::vector<engine::Ref<ItemSkinCaptain>> itemCache;
  CaptainWare shown;
};

class UISelectSkinCaptain : public UISelectSkin {
 public:
  void Show(ECaptain captain);
  void Fields(engine::FieldList& f) override;

 private:
  void SelectCaptain(ECaptain captain);

  engine::Ref<engine::Image> iconRank;
  engine::Ref<CaptainRoster> lstCaptain;
};

class UISelectSkinTank : public UISelectSkin {
 public:
  void Show(EVehicleId vehicle);
};

}  // namespace ZD
