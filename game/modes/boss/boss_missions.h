// The missions of a stage of boss mode, as its screens show them.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "engine/core/object.h"

namespace engine {
class Image;
class Label;
class Picture;
class Rect;
}  // namespace engine

namespace ZD {

class BasePackage;
class InfoUIRewardLevelCampaign;
class PopupProgressModeBoss;
class UIResourceItem;

// One line: a star and the text. On the map of stages it ends in a chest that shows the reward, or in a tick.
class TitleMissionModeBoss_Home : public engine::Component {
 public:
  void Init(PopupProgressModeBoss& popup, int level, int index);
  void InitUILevel(int level, int index);
  void OpenChest();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> buttonOpenRewards, iconCheck;
  engine::Ref<engine::Image> iconStar;
  engine::Asset<engine::Picture> starLock, starComplete;
  engine::Ref<engine::Label> textMission;
  engine::Color colorCompleteMission, colorDefault;
  engine::Ref<PopupProgressModeBoss> cachedPopup;
  int cachedLevel = 0, cachedIndex = 0;
};

// All three, each beside its reward: before a battle and after it.
class BossMissions : public engine::Component {
 public:
  void Show(int level);
  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Ref<TitleMissionModeBoss_Home>> missions;
  std::vector<engine::Ref<InfoUIRewardLevelCampaign>> lstRewards;
};

// A bubble at a line's chest.
class UIToolTipBossMode : public engine::Component {
 public:
  // At that place of the world; for the line that it shows already, it closes.
  void Show(float x, float y, TitleMissionModeBoss_Home& mission, const BasePackage& reward);
  void Hide() { object.SetActive(false); }
  bool IsActive() const { return object.IsActive(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { cachedMission = nullptr; }

 private:
  engine::Ref<UIResourceItem> uiIcon;
  engine::Ref<engine::Object> arrowTop, arrowDown;
  engine::Ref<engine::Rect> bubble;
  engine::Ref<TitleMissionModeBoss_Home> cachedMission;
};

class ElementRewardMissionModeBoss : public engine::Component {
 public:
  void SetPackage(const BasePackage& package);
  void SetClaim(bool isClaimed) { claimed->SetActive(isClaimed); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<UIResourceItem> reward;
  engine::Ref<engine::Object> claimed;
};

// A mission over all of its rewards.
class UITitleMissionModeBoss : public engine::Component {
 public:
  void Init(int level, int index);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> missionOn, missionOff;  // while it is open, and once it is passed
  std::vector<engine::Ref<engine::Label>> lbMission;
  std::vector<engine::Ref<ElementRewardMissionModeBoss>> rewards;
};

}  // namespace ZD
