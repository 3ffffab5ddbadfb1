// A reward, or something that the player owns, in a cell; a tap tells what it is. Lists are made of copies of the
// template UI/Resource. Every kind is shown by its package:  cell.Init(CurrencyPackage(EMoney::Cash, 20));
#pragma once

#include <memory>
#include <string>

#include "engine/core/component.h"
#include "game/ui/rewards/reward_look.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class EquipmentResource;
enum class ERewardType;

class UIResourceItem : public engine::Component {
 public:
  // A random reward shows as such, or without `isShowStatusNative` as what it came to when it was given.
  void Init(const BasePackage& reward, bool isShowStatusNative = true);
  void Init(ERewardType rewardType, int quantity);
  void Init(RewardLook newLook);  // for what is no reward
  void InitEquipment(const EquipmentResource& equipment);
  void InitFound(const EquipmentResource& equipment);  // as a reward
  void SetNewResource(const UIResourceItem& item);     // shows the same

  void SetQuantityScroll(int quantity);
  void SetLevelEquipment(int level);
  void SetRariryEquipment(ERarity rarity);
  void SetThisDesc(std::string_view nameCode, std::string_view descCode);
  void SetScaleIcon(float scale);
  void SetCountScale(float scale);  // for a row that has been made smaller
  void SetGrayScaleBackGround();
  void SetGrayScaleIcon();
  void DisableTextDes();
  void HiddenEquipment();  // leaves the frame alone
  void ResetData();        // an empty place

  void ActiveButton(bool isActive);  // off: taps go to what it stands in
  virtual void Showinfo();

  const BasePackage* Reward() const { return reward.get(); }  // none for what is no reward
  const RewardLook& Look() const { return look; }
  const std::string& GetName() const { return look.name; }
  const std::string& GetDesc() const { return look.description; }
  std::shared_ptr<EquipmentResource> GetEquipmentResource() const;  // a likeness; none unless it shows a certain piece

  void Fields(engine::FieldList& f) override;

 private:
  void Draw();
  void ShowPrize(bool isPrize);

  RewardLook look;
  std::shared_ptr<BasePackage> reward;
  bool middle = false;  // amounts stand where the template has them, not at the right
  engine::Ref<engine::Image> background, iconLogo, iconThumb;
  engine::Ref<engine::Label> txtDesc, txtTop, txtRarityTranscended;
  engine::Ref<engine::Object> objectSkinCaptain, objectIconRarityTranscended;
  engine::Ref<engine::Object> rays;  // behind a prize
};

// The same, small and without a tap: equipment, blueprints and money in a line of text.
class IconEquipment : public UIResourceItem {
 public:
  void InitScroll(EScroll scroll, int quantity);
  void InitCurrency(bool isCoin, int quantity);
};

}  // namespace ZD
