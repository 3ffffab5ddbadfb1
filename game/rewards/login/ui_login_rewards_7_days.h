// The gifts of a newcomer's first week: seven cells, and one button for the day that is chosen.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/ui/image.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class RewardRow;
struct InfoRewards_7_Days;

class ElementLogin_7_Days : public engine::Component {
 public:
  void Init(const InfoRewards_7_Days& info);
  void Refresh(int daySelected);

  void Fields(engine::FieldList& f) override;

 private:
  void Select();

  int days = 1;
  engine::Ref<RewardRow> uiItem;
  engine::Ref<engine::Label> txtTitle;
  engine::Ref<engine::Object> objectActived;
  engine::Ref<engine::Image> iconImageTitle;
  engine::Color colorActived, colorWaiting;
};

class UILoginRewards_7_Days : public UIBase {
 public:
  void Show(bool isCloseShown);      // without the button it greets the player, who leaves it by a claim
  void GetInfoRewardsDays(int day);  // chooses it

  void Fields(engine::FieldList& f) override;

 private:
  void ClaimRewards();
  void SetButton();
  void ShowTime();
  void OnTick();
  void ShowClose(bool isShown);

  int daysSeleted = 1;
  std::vector<engine::Ref<ElementLogin_7_Days>> lstElementCaptain;
  engine::Ref<engine::Object> btnClaim, btnWaiting, btnClaimed, fxFireworks;
  engine::Ref<engine::Label> lbTextCooldown;
};

}  // namespace ZD
