// The windows in which the world boss's chests open. What they show is the player's already; they offer to open the
// next one of its kind while there is any.
#pragma once

#include <string>

#include "engine/core/object.h"
#include "game/data/ids/item_ids.h"
#include "game/data/rewards/base_package.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

class RewardRow;

void ShowOpenedChest(const PackageList& given, ECommon kind);  // in the window of that kind

class UIOpenOwnedChest : public UIBase {
 public:
  void Show(const PackageList& rewards, ECommon kind);
  void OpenChest() { Run(OpenNext()); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  virtual engine::Routine ShowAnim() = 0;  // from the shut chest to the buttons
  void ShowRewards(bool on);
  void UpdateButtonChest();

  ECommon _typeChest = ECommon::Glory_Chest;
  engine::Ref<engine::Skeleton> _skelGraphic;
  engine::Ref<RewardRow> _contentReward;
  engine::Ref<engine::Object> _gFXDone, _gButtonClose;

 private:
  void InitReward(const PackageList& rewards);
  engine::Routine OpenNext();

  engine::Ref<engine::Object> _gTextReward, _btnOpen;
  engine::Ref<engine::Label> _txtChest;
  engine::Ref<engine::Image> _imgChest;
  engine::RoutineHandle showing;
};

class UIOpenGloryChest : public UIOpenOwnedChest {
 public:
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine ShowAnim() override;

  std::string _animOpen, _animOpenIdle, _skinNormal, _skinVip;
  engine::Ref<engine::Object> _uireward, _startPosReward, _EndPosReward, _gFXTrail;  // the rewards' flight out of it
  engine::Ref<engine::Object> infoVip;
};

class UIOpenRubik : public UIOpenOwnedChest {
 public:
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine ShowAnim() override;

  engine::Ref<engine::Object> _gFXOpen;
};

// What a VIP glory chest may hold.
class UIInfoGloryChest : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override { InitReward(); }

 private:
  void InitReward();

  engine::Ref<RewardRow> _reward;
};

}  // namespace ZD
