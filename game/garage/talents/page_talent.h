// The twelve talents. An upgrade is paid and saved at once; the light that then hops over them only tells which it was.
#pragma once

#include <vector>

#include "game/core/sole.h"
#include "game/data/ids/talent_ids.h"
#include "game/home/main_scroll_page.h"

namespace engine {
class SoundSource;
}

namespace ZD {

class TalentButton;
class TalentIcon;

class PageTalent : public MainScrollPage {
 public:
  static inline Sole<PageTalent> Instance;  // from when the page is first seen

  void UpgradeTalent();
  void UpgradeTalentSuccess(ETalentType type);
  void CheckTutorials() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { LoadInfo(); }
  void OnDisabled() override { SetRolling(false); }
  void OnScrollPageShow() override { LoadInfo(); }
  void OnScrollPageHide() override { HideAllTooltip(); }

 private:
  void LoadInfo();
  void BtnTooltipClicked(TalentIcon& tapped);
  void HideAllTooltip();

  void ClickTalent();
  void SetRolling(bool isOn);  // holds off touches and the back key
  engine::Routine Roll(ETalentType type);
  engine::Routine LeadOn();
  engine::Routine Blink(TalentIcon& icon);
  int GetRandomIndex();

  engine::Ref<TalentButton> button;
  engine::Ref<engine::Object> grid, goRandomPoint, goFxUnlock;
  engine::Ref<engine::SoundSource> soundRoll;
  std::vector<engine::Ref<TalentIcon>> talentIcon;
  std::vector<int> tmpFullIndex;  // the icons that the light has yet to visit
  bool isBlockClickSpam = false;  // while it hops
};

}  // namespace ZD
