/*
 * Gives the kinds of rewards their effect, their data fields and their draws. Receive and Give
 * change the profile through Player::Instance, which must be set, or pass a copy through
 * GiveToOwner to whoever has charge of that kind. A random reward that is given directly draws at
 * that moment and notes the result in its own fields. To know the result beforehand, the draw has
 * to be made first, through GetRandomizedPackages, and the rewards from that list given instead.
 */
#include "game/data/rewards/reward_kinds.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/time/random.h"
#include "game/captains/merge_captain.h"
#include "game/data/data_system.h"
#include "game/data/rewards/random_captain.h"
#include "game/data/rewards/reward_taker.h"
#include "game/data/tables/equipment.h"
#include "game/profile/player.h"
#include "game/profile/player_data_manager.h"

namespace ZD {

// The texts are the keys in the data and needn't match the members: PointPackage keeps its point
// under _point.
void VehicleFragmentPackage::Fields(engine::FieldList& f) { f("vehicleId", vehicleId)("quantity", quantity); }

void EventGeneralityPackage::Fields(engine::FieldList& f) { f("itemType", itemType)("quantity", quantity); }

void CaptainPackage::Fields(engine::FieldList& f) { f("eCaptain", eCaptain); }

void CaptainSkinPackage::Fields(engine::FieldList& f) { f("eCaptain", eCaptain)("eSkinCaptain", eSkinCaptain); }

void AvatarPack::Fields(engine::FieldList& f) { f("idAvatar", idAvatar); }

void FramePack::Fields(engine::FieldList& f) { f("idFrame", idFrame); }

namespace {

Player& ThePlayer() { return *Player::Instance; }

// Casts a plain number, so the enumerators to be drawn must stand at the start of E without gaps.
template <class E>
E Draw(int count) {
  return static_cast<E>(engine::RandomInt(0, count));
}
EScroll DrawScroll() {
  // Captain is drawn again rather than replaced by a set kind, which leaves the chances of the
  // others in proportion.
  const EScroll drawn = Draw<EScroll>(7);
  return drawn == EScroll::Captain ? DrawScroll() : drawn;  // captains have no blueprints
}

// So many draws, counted, the first drawn first.
template <class E>
engine::Map<E, int> Count(E (*draw)(), int times) {
  // Draws of Weapon, Armor, Weapon become Weapon 2 and Armor 1. With times at 0 or below the map
  // stays empty.
  engine::Map<E, int> counts;
  for (int i = 0; i < times; ++i) ++counts[draw()];
  return counts;
}

// For those who own what the reward is about.
template <class T>
void GiveToOwner(TakenReward what, const T& reward, int amount, PlacementLog placement) {
  // The copy carries amount in place of the reward's own quantity, and the reward itself stays as
  // it was.
  auto given = std::make_shared<T>(reward);
  given->quantity = amount;
  ZD::GiveToOwner(what, std::move(given), placement);
}

}  // namespace

void CurrencyPackage::Fields(engine::FieldList& f) { f("type", type)("quantity", quantity); }

void CurrencyPackage::Give(int amount, PlacementLog placement) {
  if (type == EMoney::Coin) ThePlayer().AddCoin(amount, placement);
  if (type == EMoney::Cash) ThePlayer().AddCash(amount, placement);
}

void ItemPackage::Fields(engine::FieldList& f) { f("random", random)("item", item)("quantity", quantity); }

void ItemPackage::Give(int amount, PlacementLog placement) {
  // item keeps the draw for those who show it afterwards. random stays set, so a second call draws
  // again.
  if (random) item = Draw<EItem>(5);
  ThePlayer().AddItem(item, amount, placement);
}
std::shared_ptr<BasePackage> ItemPackage::GeneratePackage() const {
  return std::make_shared<ItemPackage>(random ? Draw<EItem>(5) : item, quantity);
}

// random keeps to the kind in type and goes before randomAll, which draws from all kinds. The
// answer is empty when the tables lack the piece or have nothing to draw.
std::string EquipmentPacakge::Draw() const {
  if (!random && !randomAll) return DataSystem::GetBaseEquipment(baseEquipment) ? baseEquipment : std::string();
  const Data::BaseEquipment* drawn = random ? DataSystem::RandomEquipment(type) : DataSystem::RandomEquipment();
  return drawn ? drawn->id : std::string();
}
void EquipmentPacakge::Receive(PlacementLog /*placement*/) {
  const std::string id = Draw();
  if (id.empty()) return engine::LogError("no such equipment: '" + baseEquipment + "'");
  // Notes the piece that was given; a random reward still draws again at the next call.
  baseEquipment = id;
  ThePlayer().ReceiveEquipment(EquipmentResource::GetEquipment(id, startRarity, startLevel));
}
void EquipmentPacakge::Receive(int quantityBonus, PlacementLog placement) {
  // The number is how often the piece is given: 3 gives three, each drawn for itself if random,
  // and 0 gives none.
  for (int i = 0; i < quantityBonus; ++i) Receive(placement);
}
std::shared_ptr<BasePackage> EquipmentPacakge::GeneratePackage() const {
  auto drawn = std::make_shared<EquipmentPacakge>(*this);
  if (random || randomAll) drawn->baseEquipment = Draw();
  // Cleared so that giving the copy yields the piece already drawn and not another.
  drawn->random = drawn->randomAll = false;
  return drawn;
}
PackageList EquipmentPacakge::GetRandomizedPackages() {
  if (!random && !randomAll) return BasePackage::GetRandomizedPackages();
  return {GeneratePackage()};
}
void EquipmentPacakge::Fields(engine::FieldList& f) {
  f("randomAll", randomAll)("random", random)("baseEquipment", baseEquipment)("startLevel", startLevel);
  f("startRarity", startRarity)("type", type);
}

void ScrollPackage::Give(int amount, PlacementLog placement) {
  if (!random) return ThePlayer().AddScroll(scroll, amount, placement);
  // For an amount of 5, randomSameType gives five of one kind, while otherwise five draws may give
  // Weapon 2 and Armor 3. The result replaces the one noted by an earlier call.
  scrollRandom = randomSameType ? engine::Map<EScroll, int>{{DrawScroll(), amount}} : Count(DrawScroll, amount);
  for (const auto& [kind, count] : scrollRandom) ThePlayer().AddScroll(kind, count, placement);
}
std::shared_ptr<BasePackage> ScrollPackage::GeneratePackage() const {
  auto copy = std::make_shared<ScrollPackage>(*this);
  // The copy is still random and undrawn, so it must not carry the result of an earlier gift.
  copy->scrollRandom = {};
  return copy;
}
PackageList ScrollPackage::GetRandomizedPackages() {
  if (!random) return BasePackage::GetRandomizedPackages();
  // Each entry has a settled kind and its count. A quantity of 5 becomes one entry with
  // randomSameType, else up to five whose counts add up to 5.
  PackageList drawn;
  auto add = [&](EScroll kind, int count) {
    auto reward = std::make_shared<ScrollPackage>(kind, count);
    reward->randomSameType = false;
    drawn.push_back(std::move(reward));
  };
  if (randomSameType)
    add(DrawScroll(), quantity);
  else
    for (const auto& [kind, count] : Count(DrawScroll, quantity)) add(kind, count);
  return drawn;
}
void ScrollPackage::Fields(engine::FieldList& f) {
  f("random", random)("randomSameType", randomSameType)("scroll", scroll)("quantity", quantity);
}

void KeyPackage::Fields(engine::FieldList& f) { f("random", random)("type", type)("quantity", quantity); }

void KeyPackage::Give(int amount, PlacementLog placement) {
  // The draw is kept in type, as with items. A type that is neither of the two keys is logged and
  // gives nothing.
  if (random) type = Draw<EKey>(2);
  if (type == EKey::GoldenKey) return ThePlayer().AddGoldenKey(amount, placement);
  if (type == EKey::SliverKey) return ThePlayer().AddSliverKey(amount, placement);
  engine::LogError("no such key: " + std::to_string(static_cast<int>(type)));
}
std::shared_ptr<BasePackage> KeyPackage::GeneratePackage() const {
  return std::make_shared<KeyPackage>(random ? Draw<EKey>(2) : type, quantity);
}

void TankPackage::Fields(engine::FieldList& f) { f("baseID", baseID)("level", level); }

void TankPackage::Receive(PlacementLog /*placement*/) { ThePlayer().AddTank(baseID); }
void TankPackage::Receive(int quantityBonus, PlacementLog placement) {
  if (quantityBonus > 0) Receive(placement);  // there is only one of each
}

void EnegyPackage::Give(int amount, PlacementLog placement) {
  ThePlayer().AddCurrency(ECurrency::Gas, amount, placement);
}
void TitaniumPackage::Give(int amount, PlacementLog placement) { ThePlayer().AddTitaniumMaterial(amount, placement); }
void VehicleFragmentPackage::Give(int amount, PlacementLog /*placement*/) {
  ThePlayer().fragmentInventory.AddQuantity(vehicleId, amount);
}

void CommonPackage::Fields(engine::FieldList& f) { f("type", type)("quantity", quantity); }

void CommonPackage::Receive(PlacementLog placement) {
  Player& player = ThePlayer();
  // quantity can have a fraction but these counters are whole: 10 owned and 2.9 more make 12.
  // Adding in double and clamping before the cast holds a sum that is too large at the limit of
  // int, where the cast alone would be undefined.
  const auto more = [this](int owned) {
    return static_cast<int>(std::clamp<double>(owned + std::trunc(double{quantity}), INT32_MIN, INT32_MAX));
  };
  switch (type) {
    case ECommon::Exp:
      return player.SetExp(player.Exp() + quantity);
    case ECommon::Dice:
      return player.SetDice(more(player.Dice()));
    case ECommon::ChipJP:
      return player.SetChipJP(more(player.ChipJP()));
    case ECommon::Glory_Chest:
      return player.SetGlory_Chest(more(player.Glory_Chest()));
    case ECommon::Vip_Glory_Chest:
      return player.SetVip_Glory_Chest(more(player.Vip_Glory_Chest()));
    case ECommon::Rubik_Chest:
      return player.SetRubikChest(more(player.RubikChest()));
    case ECommon::TicketWB:
      return player.SetTicketWB(more(player.TicketWB()));
    case ECommon::Vip_Point:
      return ZD::GiveToOwner("Vip_Point", Copy(), placement);
  }
}
void CommonPackage::Receive(int quantityBonus, PlacementLog placement) {
  // Only Exp takes a bonus: 50 with a bonus of 20 gives 70 through a temporary reward, and this
  // one keeps its 50. Other types give nothing by this call.
  if (type == ECommon::Exp) CommonPackage(type, quantity + static_cast<float>(quantityBonus)).Receive(placement);
}

void ExpPackage::Fields(engine::FieldList& f) {
  f("usePercent", usePercent)("milestoneLevel", milestoneLevel)("quantity", quantity);
}

std::shared_ptr<BasePackage> ExpPackage::GeneratePackage() const {
  // The amount follows the player's level at the time of the call. At level 10, usePercent with a
  // milestoneLevel of 2 and a quantity of 50 gives half of GetExpNeeded(12). Without usePercent,
  // or with a milestoneLevel of 0 or less, quantity is the amount itself; at the highest level the
  // amount is 0.
  const int level = ThePlayer().Level();
  float amount = quantity;
  if (level >= DataSystem::PlayerMaxLevel())
    amount = 0;
  else if (usePercent && milestoneLevel > 0)
    amount = DataSystem::GetExpNeeded(level + milestoneLevel) * quantity / 100;
  return std::make_shared<CommonPackage>(ECommon::Exp, amount);
}
void ExpPackage::Receive(int quantityBonus, PlacementLog placement) {
  GeneratePackage()->Receive(quantityBonus, placement);
}

void PointPackage::Fields(engine::FieldList& f) { f("_point", point)("quantity", quantity); }

void PointPackage::Give(int amount, PlacementLog placement) {
  // EXP and DAILY_QUEST_POINT are added here, the latter to the battle pass; the honor points and
  // QUEST_7_DAYS_EXP go to their owners.
  switch (point) {
    case EPoint::EXP:
      return ThePlayer().SetExp(ThePlayer().Exp() + static_cast<float>(amount));
    case EPoint::DAILY_QUEST_POINT:
      return PlayerDataManager::SetPointBattlePass(PlayerDataManager::GetPointBattlePass() + amount);
    case EPoint::PVP_HONOR_POINT:
      return GiveToOwner("PVP_HONOR_POINT", *this, amount, placement);
    case EPoint::Allies_Points:
      return;  // the escort gives them itself
    case EPoint::QUEST_7_DAYS_EXP:
      return GiveToOwner("QUEST_7_DAYS_EXP", *this, amount, placement);
  }
}

void CoinBonusCampaignPackage::Fields(engine::FieldList& f) { f("eBonusCoin", eBonusCoin)("quantity", quantity); }

void CoinBonusCampaignPackage::Give(int amount, PlacementLog /*placement*/) {
  ThePlayer().coinBonusCampaign.AddQuantity(eBonusCoin, amount);
}
void EventGeneralityPackage::Give(int amount, PlacementLog /*placement*/) {
  ThePlayer().itemEventGeneralityInventory.AddQuantity(itemType, amount);
}

void ResourceCaptainPackage::Fields(engine::FieldList& f) { f("eResource", eResource)("quantity", quantity); }

void ResourceCaptainPackage::Give(int amount, PlacementLog placement) {
  GiveToOwner("ResourceCaptainPackage", *this, amount, placement);
}
void CaptainPackage::Receive(PlacementLog placement) { ZD::GiveToOwner("CaptainPackage", Copy(), placement); }
void CaptainSkinPackage::Receive(PlacementLog placement) { ZD::GiveToOwner("CaptainSkinPackage", Copy(), placement); }

// With isRandom the captain argument is ignored and one is drawn at once, but only as a first
// value of typePiece: Give and GetRandomizedPackages draw anew for each piece.
CaptainPiecePackage::CaptainPiecePackage(ECaptain captain, int quantity, bool isRandom)
    : AmountPackage(quantity), isRandom(isRandom), typePiece(isRandom ? RandomCaptain() : captain) {}
void CaptainPiecePackage::Give(int amount, PlacementLog placement) {
  if (!isRandom) return GiveToOwner("CaptainPiecePackage", *this, amount, placement);
  // Each piece has its own draw: 5 may become 3 of one captain and 2 of another, and the owner
  // then gets one package for each of the two captains.
  dictCaptainRandom = Count(RandomCaptain, amount);
  for (const auto& [captain, count] : dictCaptainRandom)
    GiveToOwner("CaptainPiecePackage", CaptainPiecePackage(captain, count), count, placement);
}
std::shared_ptr<BasePackage> CaptainPiecePackage::GeneratePackage() const {
  // The copy of a random reward stays random, and the constructor draws a new typePiece for it.
  return std::make_shared<CaptainPiecePackage>(typePiece, quantity, isRandom);
}
PackageList CaptainPiecePackage::GetRandomizedPackages() {
  if (!isRandom) return BasePackage::GetRandomizedPackages();
  PackageList drawn;
  for (const auto& [captain, count] : Count(RandomCaptain, quantity))
    drawn.push_back(std::make_shared<CaptainPiecePackage>(captain, count));
  return drawn;
}
void CaptainPiecePackage::Fields(engine::FieldList& f) {
  f("isRandom", isRandom)("typePiece", typePiece)("quantity", quantity);
}

void TankSkinPackage::Fields(engine::FieldList& f) { f("eVehicle", eVehicle)("eSkinVehicle", eSkinVehicle); }

void TankSkinPackage::Receive(PlacementLog /*placement*/) {
  TankInventory& vehicles = ThePlayer().tankInventory;
  // A skin that the inventory won't take is passed over without a message.
  if (vehicles.CanReceiveSkinTank(eVehicle, eSkinVehicle)) vehicles.AddSkin(eVehicle, eSkinVehicle);
}

void AvatarPack::Receive(PlacementLog placement) { ZD::GiveToOwner("AvatarPack", Copy(), placement); }
void FramePack::Receive(PlacementLog placement) { ZD::GiveToOwner("FramePack", Copy(), placement); }

void LuckyChest_ChestPack::Give(int amount, PlacementLog placement) {
  GiveToOwner("LuckyChest_ChestPack", *this, amount, placement);
}
void LuckyChest_KeyPack::Give(int amount, PlacementLog placement) {
  GiveToOwner("LuckyChest_KeyPack", *this, amount, placement);
}
// Goes straight to the merging of captains, with no owner in between.
void ADNCaptainPack::Give(int amount, PlacementLog /*placement*/) { MergeCaptainController::AddADN(amount); }
void TicketBossEvent::Give(int amount, PlacementLog placement) {
  GiveToOwner("TicketBossEvent", *this, amount, placement);
}

}  // namespace ZD
