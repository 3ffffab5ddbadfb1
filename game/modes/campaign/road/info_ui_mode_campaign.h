// A difficulty's tab on the level screen. Its lock breaks the first time that the player sees it open.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/data/ids/difficulty.h"

namespace engine {
class Image;
class Skeleton;
}  // namespace engine

namespace ZD {

class UILevelMap;

class InfoUIModeCampaign : public engine::Component {
 public:
  void InitInfo(UILevelMap& owner);
  void SetLock(bool locked);
  void Select(bool isSelected);

  void Fields(engine::FieldList& f) override;

 private:
  void OnClick();
  engine::Routine AnimUnlock();

  EModeCampaign mode = EModeCampaign::EASY;
  engine::Ref<engine::Object> gSelected, gLocked;
  engine::Ref<engine::Skeleton> skeletonGraphic;
  engine::Ref<engine::Image> imgLock;
  engine::Ref<UILevelMap> uILevelMap;
  bool isLocked = false;
};

}  // namespace ZD
