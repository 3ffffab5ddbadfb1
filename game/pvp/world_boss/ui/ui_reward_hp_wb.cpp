#include "game/pvp/world_boss/ui/ui_reward_hp_wb.h"

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/utils/percent_text.h"
#include "game/data/tables/world_boss.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<UIInfoRewardHPWB> registeredBubble;
static const engine::Registered<UIRewardHPWB> registered;

void UIInfoRewardHPWB::Fields(engine::FieldList& f) {
  f("_content", _content)("_arrow", _arrow)("_reward", _reward)("_offsetX", _offsetX)("_offsetY", _offsetY);
  f("Hide", &UIInfoRewardHPWB::Hide);
}

// In the units of its own widget, which hold at home and under a battle's camera alike.
void UIInfoRewardHPWB::Show(const engine::Vec3& pos, const BasePackage& package, bool isClaimed) {
  constexpr float FARTHEST_ASIDE = 170;
  const engine::Vec2 at = engine::Vec2(transform.ToLocal(pos)) - engine::Vec2(_offsetX, _offsetY);
  _content->transform.SetLocalPosition({std::clamp(at.x, -FARTHEST_ASIDE, FARTHEST_ASIDE), at.y});
  _arrow->transform.SetLocalPosition({at.x, _arrow->transform.LocalPosition().y});
  _reward->item->Init(package);
  _reward->SetStatus(isClaimed);
  object.SetActive(true);
}

void UIRewardHPWB::Fields(engine::FieldList& f) {
  f("_progressBar", _progressBar)("_txtProgress", _txtProgress)("_btnReward", _btnReward);
  f("sprBoxOpen", sprBoxOpen)("sprBoxClose", sprBoxClose)("_uiInfoReward", _uiInfoReward);
}

void UIRewardHPWB::OnCreated() {
  for (size_t i = 0; i < _btnReward.size(); ++i) _btnReward[i]->OnClick.Add(this, [this, i] { ShowInfoReward(i); });
}

bool UIRewardHPWB::IsPassed(size_t index) const { return _ratio <= Tables::dataWorldBoss->hpPercentReward.at(index); }

void UIRewardHPWB::UpdateHP(float hpCurrent, float hpMax) {
  if (hpMax <= 0) return;
  _ratio = std::clamp(hpCurrent / hpMax, 0.0f, 1.0f);
  _progressBar->transform.SetLocalScale({_ratio, 1, 1});
  _txtProgress->SetText(hpCurrent <= 0 ? "0%" : Utils::GetPercent(0.000001f, hpCurrent, hpMax));
  for (size_t i = 0; i < _btnReward.size(); ++i)
    _btnReward[i]->object.Need<engine::Image>().picture = IsPassed(i) ? sprBoxOpen : sprBoxClose;
}

void UIRewardHPWB::ShowInfoReward(size_t index) {
  const PackageList rewards = Tables::dataWorldBoss->dataRewards.at(index).GetAvaiablePackages();
  _uiInfoReward->Show(_btnReward[index]->transform.Position(), *rewards.at(0), IsPassed(index));
}

}  // namespace ZD
