// The two things that the campaign drops in a season, parcels (ItemEvent_1) and letters (ItemEvent_2): how many a level
// has, and how many of them one battle has collected.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "game/data/ids/item_ids.h"

namespace ZD {

class GameUnit;

// In this order they index what is kept for each.
inline constexpr std::array CAMPAIGN_ITEMS{EItemEventGenerality::ItemEvent_1, EItemEventGenerality::ItemEvent_2};

// From "Parcels-[Min:1][Max:3]". Throws at any other form.
struct DataEventGeneralityElement {
  std::string itemName;
  int minQuantity = 0, maxQuantity = 0;

  static DataEventGeneralityElement GetElement(std::string_view text, int position);
};

// From two of those, each in braces on a line of its own.
struct DataDropCampaignEventGenerality {
  int level = 0;
  DataEventGeneralityElement element_1, element_2;

  static DataDropCampaignEventGenerality GetData(int level, std::string_view text);
  static DataDropCampaignEventGenerality OfChosenLevel();
};

// While the event runs DropItemEvent drops its items. In the exchange's last days the record itself does: the least
// that the level has, evenly among its enemies.
class ConfigDropResourcesEvent {
 public:
  // For the battle that begins; none while the exchange isn't open.
  static std::shared_ptr<ConfigDropResourcesEvent> GetConfigDropEventGenerality(int enemies);

  void InitItem1(int most, int enemies) { goldring.Init(most, enemies); }
  void InitItem2(int most, int enemies) { gingerPie.Init(most, enemies); }
  // Before that kill is counted.
  void DropGoldring(const GameUnit& unit) { goldring.Drop(unit); }
  void DropGingerPie(const GameUnit& unit) { gingerPie.Drop(unit); }

  void ReceiveItems(EItemEventGenerality kind, int quantity);
  int GetTotalItemsReceive(EItemEventGenerality kind) const;
  void ReceiveRewardsInBattle() const;

 private:
  struct Item {
    EItemEventGenerality kind;
    std::vector<int> drops;  // of the first kill, the second ...
    int total = 0;           // collected

    void Init(int most, int enemies);
    void Drop(const GameUnit& unit);
  };
  Item goldring{CAMPAIGN_ITEMS[0]}, gingerPie{CAMPAIGN_ITEMS[1]};
};

}  // namespace ZD
