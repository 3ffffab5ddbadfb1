/*
 * Turns keys, cash, coins and spare pieces into strength. Improve opens chests, wears, fuses and
 * sells once, then repeats four steps until none of them reports a change. Purchases meet in
 * BuyTheBest, where gear, vehicles, talents and captains are all entered as an Upgrade with a
 * gain, a price and a function that buys it. Gains are fractions of the player's current totals,
 * so the list is built anew for each purchase. The steps share no state except the global player
 * and captain inventory.
 */
#include "tools/career/workshop.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <vector>

#include "game/captains/captain_inventory.h"
#include "game/captains/captain_trades.h"
#include "game/captains/info_captain.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/data/data_system.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/equipment_stats.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/equipment/equipment_sale.h"
#include "game/garage/equipment/fuse_choice.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/profile/player.h"
#include "game/shop/chests/chests.h"
#include "game/shop/store/iap_item_configs.h"
#include "tools/career/errands.h"

namespace career {

using namespace ZD;
using Item = EquipmentInventory::Item;

// What these are worth beside the vehicle's own attack and hit points.
static constexpr float DRONE = 0.5f, TALENT = 0.006f, SKILL = 0.01f, RANK = 2 * SKILL;  // a rank opens two

// The upper ranks cost cash, once their pieces are there.
static bool IsSavingForRank() {
  const InfoCaptain* info = CaptainInventory::Current().GetInfoCaptain(CaptainInventory::Current().CurrentCaptain());
  if (!info) return false;
  const RankOffer rank(*info);
  const ERaise answer = rank.Check();
  // Done counts too: the chests are opened before BuyTheBest gets its turn, and would otherwise
  // spend the cash for a rank that can be bought already.
  return rank.isBuyCash && (answer == ERaise::Done || answer == ERaise::LacksCash);
}

static void OpenChests() {
  auto open = [](EShopChest chest) { Chests::OpenChest(chest), Settle(); };
  // Paying is the loop's condition, so it ends at the first key that can't be paid. Keys are spent
  // even while saving for a rank; that only holds back the cash.
  for (EShopChest chest : {EShopChest::Silver_Chest, EShopChest::Golden_Chest})
    while (Chests::PayByKey(chest)) open(chest);
  if (IsSavingForRank()) return;
  const int price = static_cast<int>(Chests::Config(EShopChest::Golden_Chest).CashPrice());
  while (Chests::PayByCash(price, PlacementLog::Open_Chest)) open(EShopChest::Golden_Chest);
}

// What it adds to the player's attack and hit points, as fractions of these.
struct Upgrade {
  float gain = 0;
  // Only weighs the gain when upgrades are ranked. The paying is left to buy.
  int coins = 0;
  // Returns whether it bought anything; on false the next upgrade gets its try.
  std::function<bool()> buy;
};

static float GainOf(float attack, float hp) {
  return attack / Player::Instance->TotalAtk + hp / Player::Instance->TotalHp;
}
// An item counts for one of the two only, and whatever isn't Hp counts as attack. On a total of
// 1000, 20 more are worth 0.02, but 0.01 on a drone chip.
static float GainOf(const EquipmentResource& item, float more) {
  if (item.GetAttribute().type == EAttribute::Hp) return GainOf(0, more);
  return GainOf(item.Type() == EEquipment::DroneChip ? more * DRONE : more, 0);
}

// For what takes another's place: there and back makes nothing.
static float GainOfChange(float attack, float hp) {
  // Take a swap from 100 attack and 110 hit points to 110 and 100. Plain fractions would make it
  // +0.1 - 0.091, a gain, and the way back a gain as well, so the loop in Improve would never end.
  // The logarithms cancel to 0 both ways.
  return std::log1p(attack / Player::Instance->TotalAtk) + std::log1p(hp / Player::Instance->TotalHp);
}
// A swap has to gain more than this, so that rounding errors don't pass for a gain and start swaps
// back and forth.
static constexpr float WORTH_A_CHANGE = 0.001f;

// Rarer than the piece that is worn in its place.
struct Successor {
  Item item, worn;

  // What is worn loses nothing when it can be sold for what its levels have cost.
  bool IsReady() const { return worn->CanBeSold() || item->Strength() >= worn->Strength(); }
  // It has to catch up before it helps.
  Upgrade NextLevel() const {
    // The successor as it would be at the worn piece's level, which is where the comparison is
    // made.
    const auto equal = EquipmentResource::GetEquipment(item->BaseId, item->Rarity, worn->Level);
    // The worn piece's stats are scaled by the ratio of strengths: 40 stats, with strength 130
    // against 100, gain 12. The price covers all the levels still lacking, though a purchase
    // raises just one, so it shrinks as the piece catches up. The function holds its own copy of
    // item, since this Successor is gone when BuyTheBest calls it.
    return {GainOf(*worn, worn->GetStats() * (equal->Strength() / worn->Strength() - 1)),
            equal->SpentOnLevels().gold - item->SpentOnLevels().gold,
            [item = item] { return Player::Instance->UpgradeLevelEquipment(*item); }};
  }
};

// One for each slot at most.
static std::vector<Successor> Successors() {
  const Player& player = *Player::Instance;
  std::vector<Successor> all;
  for (const Item& item : player.equipmentInventory.SortFollowRarity()) {
    if (item->IsWearing) continue;
    for (const Item& worn : player.GetListEquipmentWearing())
      if (worn && worn->Type() == item->Type() && worn->Rarity < item->Rarity &&
          !std::ranges::count(all, worn, &Successor::worn)) {
        // A worn piece is claimed once, by the first spare that fits, and the break keeps that
        // spare from claiming a second one. So two worn pieces of one type get two different
        // successors.
        all.push_back({item, worn});
        break;
      }
  }
  return all;
}

// What is worn goes on top, the highest level first. Neither that nor what will be worn goes into another piece.
static bool FuseOne() {
  EquipmentInventory::Items items = Player::Instance->equipmentInventory.GetListEquipments();
  const std::vector<Successor> successors = Successors();
  auto isNeeded = [&](const Item& item) {
    return item->IsWearing || std::ranges::count(successors, item, &Successor::item) > 0;
  };
  std::ranges::stable_sort(items, std::greater(),
                           [](const Item& item) { return std::pair(item->IsWearing, item->Level); });
  for (const Item& top : items) {
    FuseChoice choice;
    choice.Select(top);
    if (!choice.Has(top)) continue;
    for (const Item& other : items)
      if (other != top && !isNeeded(other)) choice.Select(other);
    // One fusion per call: it changes the inventory, and both items and successors were taken
    // before it. Improve calls again until no top piece can be fused.
    if (choice.Fuse()) return true;
  }
  return false;
}

// Nothing else brings blueprints for the one that is worn.
static void SellSpareHats() {
  const Player& player = *Player::Instance;
  // A copy, so that selling doesn't disturb the loop.
  const EquipmentInventory::Items items = player.equipmentInventory.GetListEquipments();
  for (const Item& item : items) {
    if (item->Type() != EEquipment::Captain || item->IsWearing || !item->CanBeSold()) continue;
    const Item worn = player.WornInPlaceOf(*item);
    // A rarer spare is kept, as it can still become a successor. With no hat worn, nothing is
    // sold.
    if (worn && item->Rarity <= worn->Rarity) EquipmentSale::Sell(*item);
  }
}

static bool WearTheRarest() {
  Player& player = *Player::Instance;
  bool hasChanged = false;
  for (const Item& item : player.equipmentInventory.SortFollowRarity())
    if (!item->IsWearing && item->CanEquip()) {
      player.EquipEquipment(item);
      hasChanged = true;
    }
  // Looked up only after the loop above, so that successors are compared with what is worn by now.
  for (const Successor& successor : Successors()) {
    if (!successor.IsReady()) continue;
    // The slot is found by the worn piece's Id, because its type alone may fit more than one slot.
    player.EquipEquipment(player.GetIndexEquipWearing(successor.worn->Id), successor.item);
    // Sold only once the successor has its place. At level 1 there are no levels to get back, and
    // the piece stays as material for FuseOne.
    if (successor.worn->Level > 1 && successor.worn->CanBeSold()) EquipmentSale::Sell(*successor.worn);
    hasChanged = true;
  }
  return hasChanged;
}

static float GainOfNextLevel(const EquipmentResource& item) {
  // Needs a next level to exist; BuyTheBest asks CostOfNextLevel first.
  const auto next = EquipmentResource::GetEquipment(item.BaseId, item.Rarity, item.Level + 1);
  return GainOf(item, next->GetStats() - item.GetStats());
}

// Another vehicle that would be stronger at the same level is raised until it is.
static void AddVehicles(std::vector<Upgrade>& upgrades) {
  Player& player = *Player::Instance;
  const TankInfo& driven = *player.GetCurrentTank();
  auto raise = [](EVehicleId id) { return [id] { return VehicleLevels::Raise(id, 1) > 0; }; };
  if (const auto price = VehicleLevels::PriceOfNext(driven.GetVehicleId()))
    upgrades.push_back({GainOf(driven.GetBaseTank()->atkPerlevel, driven.GetBaseTank()->hpPerlevel), price->coin,
                        raise(driven.GetVehicleId())});
  for (const auto& other : player.tankInventory.GetListTankInfo()) {
    const Data::BaseTank& base = *other->GetBaseTank();
    // The sum of all levels it lacks: from 3 to a driven 5, the prices of 4 and 5. A purchase
    // raises one level, so the rest gets cheaper and the gain per coin grows each time.
    int coins = 0;
    for (int level = other->Level() + 1; level <= driven.Level(); ++level)
      coins += DataSystem::Getcoin_UpgradeLevelTank(level);
    const float gain =
        GainOf(base.GetAtk(driven.Level()) - driven.GetAtk(), base.GetHp(driven.Level()) - driven.GetHp());
    if (gain > 0) upgrades.push_back({gain, coins, raise(base.VehicleId)});
  }
}

static bool DriveTheStrongest() {
  Player& player = *Player::Instance;
  const TankInfo& driven = *player.GetCurrentTank();
  // Compares at present levels, unlike AddVehicles, and takes the first that is better rather than
  // the best. Improve calls again until none is.
  for (const auto& other : player.tankInventory.GetListTankInfo())
    if (GainOfChange(other->GetAtk() - driven.GetAtk(), other->GetHp() - driven.GetHp()) > WORTH_A_CHANGE) {
      player.SelectTank(other->GetVehicleId());
      return true;
    }
  return false;
}

static float GainOfChange(const InfoCaptain& from, const InfoCaptain& to) {
  // Skill levels count in a straight line, so they too cancel on the way back: +0.01 up, -0.01
  // down.
  return GainOfChange(static_cast<float>(to.GetAtk() - from.GetAtk()), static_cast<float>(to.GetHp() - from.GetHp())) +
         SKILL * static_cast<float>(to.LevelSkill - from.LevelSkill);
}

static std::vector<InfoCaptain> OtherCaptains() {
  const CaptainInventory& roster = CaptainInventory::Current();
  std::vector<InfoCaptain> others;
  for (ECaptain captain : Tables::databaseCaptainCharacter->GetlistCaptain())
    if (roster.HasCaptain(captain) && captain != roster.CurrentCaptain())
      others.push_back(*roster.GetInfoCaptain(captain));
  return others;
}

// Another captain who would be better with as many levels, as far as his rank lets him, is raised until he is.
static void AddSuccessor(std::vector<Upgrade>& upgrades, const InfoCaptain& rides, const InfoCaptain& other) {
  // A copy that is levelled up on paper to add up the price; nothing is bought here.
  InfoCaptain raised = other;
  int coins = 0;
  // Riding at 30 with another at 12 whose limit is 20, this adds the prices asked at levels 12 to
  // 19.
  for (const int last = std::min(rides.LevelCaptain, other.GetMaxLevel()); raised.LevelCaptain < last;
       ++raised.LevelCaptain)
    coins += raised.GetQuantityCoinUpgradeLevel();
  for (const int last = std::min(rides.LevelSkill, other.GetMaxSkillLevel()); raised.LevelSkill < last;
       ++raised.LevelSkill)
    coins += other.Base().Skill().GetCoinRequireUpgrade(raised.LevelSkill);
  const float gain = GainOfChange(rides, raised);
  // With nothing left to pay for, there is nothing to raise, and the swap itself is up to
  // RideWithTheBest.
  if (gain <= WORTH_A_CHANGE || coins == 0) return;
  upgrades.push_back(
      {gain, coins, [other, raised] {
         // One step per purchase, the skill first; the level gets its turn only when the skill is
         // high enough or can't be raised.
         return (other.LevelSkill < raised.LevelSkill && RaiseSkill(other.IDCaptain, ESteps::One) == ERaise::Done) ||
                (other.LevelCaptain < raised.LevelCaptain && RaiseLevel(other.IDCaptain, ESteps::One) == ERaise::Done);
       }});
}

static void AddCaptains(std::vector<Upgrade>& upgrades) {
  const ECaptain captain = CaptainInventory::Current().CurrentCaptain();
  const InfoCaptain* info = CaptainInventory::Current().GetInfoCaptain(captain);
  if (!info) return;
  auto gain = [](int attack, int hp) { return GainOf(static_cast<float>(attack), static_cast<float>(hp)); };
  const RankOffer rank(*info);
  // A rank for cash is entered at 1 coin, so its whole gain counts per coin and it comes ahead of
  // nearly everything. Whether it can be bought isn't checked here: any answer but Done sends
  // BuyTheBest on to the next upgrade.
  upgrades.push_back({RANK + gain(info->GetIncreaseAtk_UpgradeRank(), info->GetIncreaseHp_UpgradeRank()),
                      rank.isBuyCash ? 1 : rank.price, [rank] { return rank.Buy() == ERaise::Done; }});
  upgrades.push_back({gain(info->GetIncreaseAtkPerLevel(), info->GetIncreaseHpPerLevel()),
                      info->GetQuantityCoinUpgradeLevel(),
                      [captain] { return RaiseLevel(captain, ESteps::One) == ERaise::Done; }});
  const SkillCaptainStats& skill = info->Base().Skill();
  if (!skill.IsMaxLevelSkill(info->LevelSkill))
    upgrades.push_back({SKILL, skill.GetCoinRequireUpgrade(info->LevelSkill),
                        [captain] { return RaiseSkill(captain, ESteps::One) == ERaise::Done; }});
  for (const InfoCaptain& other : OtherCaptains()) AddSuccessor(upgrades, *info, other);
}

static bool RideWithTheBest() {
  CaptainInventory& roster = CaptainInventory::Current();
  const InfoCaptain* rides = roster.GetInfoCaptain(roster.CurrentCaptain());
  for (const InfoCaptain& other : OtherCaptains())
    if (rides && GainOfChange(*rides, other) > WORTH_A_CHANGE) {
      roster.SelectCaptain(other.IDCaptain);
      return true;
    }
  return false;
}

static bool BuyTheBest() {
  Player& player = *Player::Instance;
  std::vector<Upgrade> upgrades;
  for (const Item& item : player.GetListEquipmentWearing())
    if (const auto cost = item ? player.CostOfNextLevel(*item) : std::nullopt)
      upgrades.push_back(
          {GainOfNextLevel(*item), cost->gold, [&player, item] { return player.UpgradeLevelEquipment(*item); }});
  for (const Successor& successor : Successors()) upgrades.push_back(successor.NextLevel());
  AddVehicles(upgrades);
  if (const auto talent = TalentUpgrade::Next())
    upgrades.push_back({TALENT, talent->price, [] { return TalentUpgrade::Buy().has_value(); }});
  AddCaptains(upgrades);
  // Best gain per coin first: 0.02 for 400 coins goes before 0.03 for 1000. The floor of 1 keeps a
  // price of 0 from dividing by zero.
  std::ranges::sort(upgrades, std::greater(), [](const Upgrade& upgrade) {
    return upgrade.gain / static_cast<float>(std::max(1, upgrade.coins));
  });
  // Stops at the first that succeeds, so a call buys one thing at most, and a better one that
  // can't be paid is passed over for a lesser one that can.
  return std::ranges::any_of(upgrades, [](const Upgrade& upgrade) { return upgrade.buy(); });
}

bool Improve() {
  OpenChests();
  bool isBetter = WearTheRarest();
  while (FuseOne()) isBetter = true;
  // The call stands first because || would skip it once isBetter is true. It is needed again as
  // fusing can leave a piece rarer than the worn one.
  isBetter = WearTheRarest() || isBetter;
  SellSpareHats();
  while (RideWithTheBest() || BuyTheBest() || WearTheRarest() || DriveTheStrongest()) isBetter = true;
  return isBetter;
}

}  // namespace career
