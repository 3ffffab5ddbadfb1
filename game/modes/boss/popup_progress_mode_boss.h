// The stages of boss mode along one road, the first at the bottom.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/modes/ranking/ranking_asker.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class List;
}  // namespace engine

namespace ZD {

class BasePackage;
class TitleMissionModeBoss_Home;
class UIToolTipBossMode;
class ZoneItemView;

class PopupProgressModeBoss : public UIBase {
 public:
  void Show() override;
  void ScrollMap();  // to the highest stage that is reached
  void ShowTooltip(float x, float y, TitleMissionModeBoss_Home& mission, const BasePackage& reward);
  void HideToolTips();
  bool IsActiveToolTip() const;

  void Fields(engine::FieldList& f) override;

 private:
  void LoadMap();
  engine::Ref<engine::List> contentParent;
  engine::Ref<UIToolTipBossMode> uiToolTips;
};

// The road up to a stage.
class LineStreetStage : public engine::Component {
 public:
  void Init(int level);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> lineOn, lineOff;
};

class StageInfoModeBoss : public RankingAsker {
 public:
  void Init(PopupProgressModeBoss& popup, int level);
  void Select();
  void OpenRank();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbValueLevel, lbBestTimer;
  engine::Ref<engine::Object> iconLock, noTime;  // the second until it was beaten
  std::vector<engine::Ref<TitleMissionModeBoss_Home>> missions;
  engine::Ref<LineStreetStage> street;
  engine::Ref<ZoneItemView> zone;
  engine::Ref<PopupProgressModeBoss> cachedPopup;
  int cachedLevel = 0;
};

}  // namespace ZD
