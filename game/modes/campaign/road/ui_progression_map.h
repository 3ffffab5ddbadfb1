// The campaign's map: a page for each zone. It hides the home screen while it is open, and lives as long as that.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Pages;
class Picture;
}  // namespace engine

namespace ZD {

class PaginationProgressMap;
class UIInfoMap;

class UIProgressionMap : public UIBase {
 public:
  void Show() override;
  // Chooses that level, reached or not, and shows its page. The zone counts from 0, the level from 1.
  void ShowWithIndexZone(int index, int level);
  void Hide() override;

  void SelectLevel(engine::Object& parent, bool isBoss);  // the marker goes there
  UIInfoMap& GetMap(int index);                           // a page is made when it is first needed

  engine::Asset<engine::Picture> SprMedalOn, SprMedalOff;

  void Fields(engine::FieldList& f) override;

 private:
  void AddPages();
  void ShowMedals();
  void ShowAt(int page);
  engine::Routine InitMap();
  void OnPageChangeEnd(int page);
  void CheckTutorials();
  void CheckTurorialsBack();
  void ActiveSrollMap(bool isActive);

  engine::Ref<engine::Object> page;  // their template
  std::vector<engine::Ref<UIInfoMap>> maps;
  engine::Ref<engine::Pages> scroll;
  engine::Ref<PaginationProgressMap> pagination;
  engine::Ref<engine::Label> txtTotalMedal;
  engine::Ref<engine::Object> gSelected, gSelected_Level_Boss, gSelected_Level_Normal;
};

}  // namespace ZD
