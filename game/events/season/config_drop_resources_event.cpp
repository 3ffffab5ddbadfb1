/*
 * Reads from configured texts how many season items a campaign level can drop, ties them to a
 * battle's kills and counts what is collected. GetConfigDropEventGenerality makes the record for a
 * battle, Drop turns a kill into items on the field, and ReceiveItems counts a pickup.
 * ReceiveRewardsInBattle adds the totals to the player's inventory.
 */
#include "game/events/season/config_drop_resources_event.h"

#include <algorithm>

#include "engine/time/format.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/utils/brace_text.h"
#include "game/core/utils/random_picks.h"
#include "game/events/season/event_generaity_context.h"
#include "game/modes/campaign/campaign_mode_ui.h"
#include "game/profile/player.h"
#include "game/units/game_unit.h"

namespace ZD {

DataEventGeneralityElement DataEventGeneralityElement::GetElement(std::string_view text, int position) {
  const size_t dash = text.find('-');
  if (dash == text.npos) throw std::invalid_argument("no range in '" + std::string(text) + "'");
  // From "{Parcels-[Min:1][Max:3]}" this cuts "[Min:1][Max:3]", which the replacements turn into
  // "{Min:1}{Max:3}" for GetSubStats. With no end mark, the rest of the text is taken.
  std::string range(text.substr(dash + 1, text.find_first_of("-}", dash + 1) - dash - 1));
  std::ranges::replace(range, '[', '{');
  std::ranges::replace(range, ']', '}');
  const Helper::SubStats entries = Helper::GetSubStats(range);
  const auto number = [&](const char* key) { return static_cast<int>(engine::ParseInt(entries.At(key)).value()); };
  return {engine::Format("item_{0}", position + 1), number("Min"), number("Max")};
}

DataDropCampaignEventGenerality DataDropCampaignEventGenerality::GetData(int level, std::string_view text) {
  // The separator holds the first entry's closing brace and the second's opening one, hence the
  // step of 3 below. It must match exactly: a carriage return before the newline makes this throw.
  const size_t between = text.find("}\n{");
  if (between == text.npos) throw std::invalid_argument("no second line in '" + std::string(text) + "'");
  return {level, DataEventGeneralityElement::GetElement(text.substr(0, between), 0),
          DataEventGeneralityElement::GetElement(text.substr(between + 3), 1)};
}

DataDropCampaignEventGenerality DataDropCampaignEventGenerality::OfChosenLevel() {
  const int level = Player::Instance->CurrentLevel;
  const std::vector<std::string>& texts = GetDataEventGenerality().dropCampaign;
  // Levels count from 1, the list from 0. A level outside the list gets ranges of 0, from which
  // nothing drops.
  return level >= 1 && level <= std::ssize(texts) ? GetData(level, texts[level - 1])
                                                  : DataDropCampaignEventGenerality{level};
}

std::shared_ptr<ConfigDropResourcesEvent> ConfigDropResourcesEvent::GetConfigDropEventGenerality(int enemies) {
  if (!Season().IsExchangeOpen()) return nullptr;
  auto record = std::make_shared<ConfigDropResourcesEvent>();
  // While the season runs the record gets no drops of its own and only counts pickups.
  if (Season().IsOpen()) return record;
  const auto ranges = DataDropCampaignEventGenerality::OfChosenLevel();
  record->InitItem1(ranges.element_1.minQuantity, enemies);
  record->InitItem2(ranges.element_2.minQuantity, enemies);
  return record;
}

void ConfigDropResourcesEvent::Item::Init(int most, int enemies) {
  if (most >= 1 && enemies >= 1) drops = Utils::GetNumbers(enemies, most);
}

// A boss leaves the count of kills as it is, so an entry is used up.
void ConfigDropResourcesEvent::Item::Drop(const GameUnit& unit) {
  // The count before this kill is the index: with drops of 2, 0 and 1, the first kill leaves 2
  // items, the second none, the third 1. Kills past the end leave none.
  const size_t kill = BattleRewards_Campaign::Instance->TotalKillEnemy();
  if (kill >= drops.size() || drops[kill] < 1) return;
  PoolManager::Instance->GetItemEvent_Campaign(kind, std::exchange(drops[kill], 0), unit.transform.Position());
}

void ConfigDropResourcesEvent::ReceiveItems(EItemEventGenerality kind, int quantity) {
  // In a battle already paid, a pickup goes straight to the inventory. Before that only the total
  // grows, for ReceiveRewardsInBattle to add.
  if (BattleRewards_Campaign::Instance->isPaid)
    Player::Instance->itemEventGeneralityInventory.AddQuantity(kind, quantity);
  if (kind == goldring.kind) {
    goldring.total += quantity;
    CampaignModeUI::UpdateItem1();
  } else if (kind == gingerPie.kind) {
    gingerPie.total += quantity;
    CampaignModeUI::UpdateItem2();
  }
}

int ConfigDropResourcesEvent::GetTotalItemsReceive(EItemEventGenerality kind) const {
  return kind == goldring.kind ? goldring.total : kind == gingerPie.kind ? gingerPie.total : 0;
}

// The totals aren't cleared here, so a second call would add them again.
void ConfigDropResourcesEvent::ReceiveRewardsInBattle() const {
  for (const Item* item : {&gingerPie, &goldring})
    Player::Instance->itemEventGeneralityInventory.AddQuantity(item->kind, item->total);
}

}  // namespace ZD
