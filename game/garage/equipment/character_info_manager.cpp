#include "game/garage/equipment/character_info_manager.h"

#include <string>

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<CharacterInfoManager> registered;

void CharacterInfoManager::Fields(engine::FieldList& f) {
  f("txtFirepower", txtFirepower)("txtATKNum", txtATKNum)("txtHPNum", txtHPNum)("labelTextLevel", labelTextLevel);
}

void CharacterInfoManager::OnStarted() {
  LoadStats();
  UpdateChangeNameCar();
  Player::Instance->OnChangeTotalStats.Add(this, &CharacterInfoManager::LoadStats);
  Messages::Event_UpgradeLevel_Tank.Listen(this, &CharacterInfoManager::UpdateChangeNameCar);
  Messages::Event_Select_Tank.Listen(this, &CharacterInfoManager::UpdateChangeNameCar);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &CharacterInfoManager::UpdateChangeNameCar);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &CharacterInfoManager::LoadStats);
}

static void Show(engine::Label& label, float total) {
  const std::string text = AmountText(total);
  if (!label.Text().empty() && label.Text() != text) engine::PunchScale(label.transform, 0.35f, 0.3);
  label.SetText(text);
}

void CharacterInfoManager::LoadStats() {
  Show(*txtFirepower, VehicleStrength::OfPlayer().Firepower());
  Show(*txtATKNum, Player::Instance->TotalAtk);
  Show(*txtHPNum, Player::Instance->TotalHp);
}

void CharacterInfoManager::UpdateChangeNameCar() {
  if (const auto tank = Player::Instance->GetCurrentTank())
    labelTextLevel->SetText(tank->Name() + " - " + engine::Translate("lb_short_level", tank->Level()));
}

}  // namespace ZD
