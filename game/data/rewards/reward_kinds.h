// The kinds of rewards.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

#include "engine/core/fields.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

// What every kind needs besides what it gives.
template <class T, EPackage KIND>
class PackageOf : public BasePackage {
 public:
  // T has to be the deriving class itself, since the cast down to T holds only then. A class
  // derived further from such a kind would be cut back to T by this copy.
  std::shared_ptr<BasePackage> Copy() const override { return std::make_shared<T>(static_cast<const T&>(*this)); }
  EPackage Kind() const override { return KIND; }
};

// So many of something.
template <class T, EPackage KIND>
class AmountPackage : public PackageOf<T, KIND> {
 public:
  int quantity = 0;

  void Receive(PlacementLog placement) override { Give(quantity, placement); }
  // The bonus counts for this grant alone and isn't stored here: a quantity of 100 with a bonus of
  // 20 hands 120 to Give.
  void Receive(int quantityBonus, PlacementLog placement) override { Give(quantity + quantityBonus, placement); }
  void Multiply(float times) override {
    // Parts are rounded up, so 3 times 1.5 is 4.5 and becomes 5.
    const double many = std::ceil(static_cast<float>(quantity) * times);
    // The limit comes before the cast, because turning a double beyond the range of int into an
    // int is undefined: 2000000000 times 3 becomes 2147483647.
    quantity = static_cast<int>(std::min<double>(many, std::numeric_limits<int>::max()));
  }
  // Kinds with more fields override this; those that only count, such as gas, inherit it.
  void Fields(engine::FieldList& f) override { f("quantity", quantity); }

 protected:
  AmountPackage() = default;
  explicit AmountPackage(int quantity) : quantity(quantity) {}
  // Both Receive methods end here with the final amount, so a kind writes only this step and
  // needn't know of bonuses.
  virtual void Give(int amount, PlacementLog placement) = 0;
};

// So many of something that neither a bonus nor a multiplier changes.
template <class T, EPackage KIND>
class FixedPackage : public AmountPackage<T, KIND> {
 public:
  void Receive(PlacementLog placement) override { this->Give(this->quantity, placement); }
  // Drops the bonus and goes on to the one-argument Receive, so both ways give the same amount.
  void Receive(int /*quantityBonus*/, PlacementLog placement) override { Receive(placement); }
  // Leaves quantity as it is: 2 chest keys multiplied by 1.5 are still 2.
  void Multiply(float /*times*/) override {}

 protected:
  using AmountPackage<T, KIND>::AmountPackage;
};

// Something that the player has or hasn't.
template <class T, EPackage KIND>
class UniquePackage : public PackageOf<T, KIND> {
 public:
  // A thing that the player either has or hasn't can't grow by a bonus, so this goes on to the
  // kind's own Receive. The using line below keeps the one-argument overload visible, which this
  // override would otherwise hide.
  void Receive(int /*quantityBonus*/, PlacementLog placement) override { this->Receive(placement); }
  using BasePackage::Receive;
};

// An amount below zero is kept as such: the text {Cash:-5} reads as a Currency of -5.
class CurrencyPackage : public AmountPackage<CurrencyPackage, EPackage::Currency> {
 public:
  EMoney type = EMoney::Coin;

  CurrencyPackage() = default;
  CurrencyPackage(EMoney type, int quantity) : AmountPackage(quantity), type(type) {}
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// Battle items: a revival or boosters.
class ItemPackage : public AmountPackage<ItemPackage, EPackage::Item> {
 public:
  bool random = false;
  EItem item = EItem::Reviral;

  ItemPackage() = default;
  // Names a certain item, so random stays false.
  ItemPackage(EItem item, int quantity) : AmountPackage(quantity), item(item) {}
  std::shared_ptr<BasePackage> GeneratePackage() const override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// A piece has no quantity, since this isn't an AmountPackage. Several pieces are several packages,
// and a bundle multiplied by 1.5 lists each of them twice.
class EquipmentPacakge : public PackageOf<EquipmentPacakge, EPackage::Equipment> {
 public:
  bool randomAll = false;     // of any kind
  bool random = false;        // of the kind `type`
  std::string baseEquipment;  // after a grant, what was given
  int startLevel = 1;
  ERarity startRarity = ERarity::Common;
  // Goes with random: AnyOf in reward_type.cpp sets both to ask for some piece of one kind.
  EEquipment type = EEquipment::Weapon;

  // The grant writes what it gave into baseEquipment, so grant a Copy where the object has to stay
  // as it was.
  void Receive(PlacementLog placement) override;
  void Receive(int quantityBonus, PlacementLog placement) override;
  PackageList GetRandomizedPackages() override;
  std::shared_ptr<BasePackage> GeneratePackage() const override;
  void Fields(engine::FieldList& f) override;

 private:
  // Being const, it can't put the drawn id into baseEquipment; that is left to the caller, who
  // also has to check for an empty id first.
  std::string Draw() const;  // the base id that it comes to now; empty when there is none
};

// Blueprints.
class ScrollPackage : public AmountPackage<ScrollPackage, EPackage::Scroll> {
 public:
  bool random = false;
  bool randomSameType = true;  // all of one drawn kind, instead of a kind for each
  EScroll scroll = EScroll::Weapon;
  // Counts by kind; after a mixed grant of 12 they add up to 12.
  engine::Map<EScroll, int> scrollRandom;  // what the last random grant gave, to be shown

  ScrollPackage() = default;
  ScrollPackage(EScroll scroll, int quantity) : AmountPackage(quantity), scroll(scroll) {}
  // The two flags are easily swapped: (true, false, 12) is 12 blueprints with a kind drawn for
  // each, while (true, true, 12) is 12 of one drawn kind. The field scroll keeps its default.
  ScrollPackage(bool isRandom, bool isSameType, int quantity)
      : AmountPackage(quantity), random(isRandom), randomSameType(isSameType) {}
  PackageList GetRandomizedPackages() override;
  std::shared_ptr<BasePackage> GeneratePackage() const override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

class KeyPackage : public AmountPackage<KeyPackage, EPackage::Key> {
 public:
  bool random = false;
  EKey type = EKey::GoldenKey;

  KeyPackage() = default;
  // Asks for one certain type of key, as random stays false.
  KeyPackage(EKey type, int quantity) : AmountPackage(quantity), type(type) {}
  std::shared_ptr<BasePackage> GeneratePackage() const override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// Like equipment it has no quantity: a tank is one package, and two tanks in a bundle multiplied
// by 1.5 are shown as four.
class TankPackage : public PackageOf<TankPackage, EPackage::Tank> {
 public:
  EVehicleId baseID = EVehicleId::JEEP;
  int level = 1;

  TankPackage() = default;
  explicit TankPackage(EVehicleId type) : baseID(type) {}
  void Receive(PlacementLog placement) override;
  void Receive(int quantityBonus, PlacementLog placement) override;
  void Fields(engine::FieldList& f) override;
};

// The quantity is its sole field, so the inherited Fields covers it. An amount of 0 is kept:
// {Gas:0} reads as Gas 0.
class EnegyPackage : public AmountPackage<EnegyPackage, EPackage::Gas> {
 public:
  EnegyPackage() = default;
  explicit EnegyPackage(int quantity) : AmountPackage(quantity) {}

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// Like gas it adds no field and relies on the inherited Fields.
class TitaniumPackage : public AmountPackage<TitaniumPackage, EPackage::Titanium> {
 public:
  TitaniumPackage() = default;
  explicit TitaniumPackage(int quantity) : AmountPackage(quantity) {}

 protected:
  void Give(int amount, PlacementLog placement) override;
};

class VehicleFragmentPackage : public AmountPackage<VehicleFragmentPackage, EPackage::VehicleFragment> {
 public:
  EVehicleId vehicleId = EVehicleId::JEEP;

  // Starts at 1, while the other kinds built on AmountPackage start at 0 when made without
  // arguments.
  VehicleFragmentPackage() : AmountPackage(1) {}
  VehicleFragmentPackage(EVehicleId vehicleId, int quantity) : AmountPackage(quantity), vehicleId(vehicleId) {}
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// Its float quantity keeps it apart from AmountPackage, whose amounts are whole.
class CommonPackage : public PackageOf<CommonPackage, EPackage::Common> {
 public:
  ECommon type = ECommon::Exp;
  float quantity = 0;  // only experience counts parts

  CommonPackage() = default;
  CommonPackage(ECommon type, float quantity) : type(type), quantity(quantity) {}
  void Receive(PlacementLog placement) override;
  void Receive(int quantityBonus, PlacementLog placement) override;  // experience alone
  // Nothing is rounded here: 3 times 1.5 stays 4.5, where an AmountPackage would go up to 5.
  void Multiply(float times) override { quantity *= times; }
  void Fields(engine::FieldList& f) override;
};

// Experience, plain or as a part of what a level needs.
class ExpPackage : public PackageOf<ExpPackage, EPackage::Exp> {
 public:
  // When set, a quantity of 50 means half of what the level needs; otherwise it means 50
  // experience.
  bool usePercent = false;
  int milestoneLevel = 0;  // so many levels above the player's
  float quantity = 0;      // in percent when usePercent

  // Works the amount out anew at each grant and lets the resulting CommonPackage give it. The
  // result is used unchecked, so GeneratePackage must not return null.
  void Receive(PlacementLog placement) override { GeneratePackage()->Receive(placement); }
  void Receive(int quantityBonus, PlacementLog placement) override;
  std::shared_ptr<BasePackage> GeneratePackage() const override;  // a CommonPackage
  void Fields(engine::FieldList& f) override;
};

// Both Xp and Daily_Quest_Point of ERewardType end up here, told apart by the field point alone.
class PointPackage : public AmountPackage<PointPackage, EPackage::Point> {
 public:
  EPoint point = EPoint::EXP;

  PointPackage() = default;
  PointPackage(EPoint point, int quantity) : AmountPackage(quantity), point(point) {}
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// The quantity counts campaigns of the one chosen sort: {X3_60:1} adds one X3_60 to what the
// player holds.
class CoinBonusCampaignPackage : public AmountPackage<CoinBonusCampaignPackage, EPackage::CoinBonusCampaign> {
 public:
  EBonusCoinCampaign eBonusCoin = EBonusCoinCampaign::X2_30;

  CoinBonusCampaignPackage() = default;
  CoinBonusCampaignPackage(EBonusCoinCampaign bonus, int quantity) : AmountPackage(quantity), eBonusCoin(bonus) {}
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// Items of the seasonal event.
class EventGeneralityPackage : public AmountPackage<EventGeneralityPackage, EPackage::EventGenerality> {
 public:
  EItemEventGenerality itemType = EItemEventGenerality::ItemEvent_1;

  EventGeneralityPackage() = default;
  EventGeneralityPackage(EItemEventGenerality itemType, int quantity) : AmountPackage(quantity), itemType(itemType) {}
  // Changes the stored amount for good, unlike the bonus of Receive, which lasts for one grant.
  void AddQuantity(int quantityBonus) { quantity += quantityBonus; }
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// Its amounts are whole, so a multiplier rounds up: 3 Dog_Tag times 1.5 are 5.
class ResourceCaptainPackage : public AmountPackage<ResourceCaptainPackage, EPackage::ResourceCaptain> {
 public:
  EResourceCaptain eResource = EResourceCaptain::Dog_Tag;

  ResourceCaptainPackage() = default;
  ResourceCaptainPackage(EResourceCaptain resource, int quantity) : AmountPackage(quantity), eResource(resource) {}
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

class CaptainPackage : public UniquePackage<CaptainPackage, EPackage::Captain> {
 public:
  ECaptain eCaptain = ECaptain::Oren_Talvik;

  CaptainPackage() = default;
  explicit CaptainPackage(ECaptain captain) : eCaptain(captain) {}
  using UniquePackage::Receive;
  // This override would hide the overload with a bonus, so the using line above brings that one in
  // again. A bonus is dropped there before the call arrives here.
  void Receive(PlacementLog placement) override;
  void Fields(engine::FieldList& f) override;
};

class CaptainPiecePackage : public AmountPackage<CaptainPiecePackage, EPackage::CaptainPiece> {
 public:
  bool isRandom = false;  // a captain is drawn for each piece; typePiece is only shown
  ECaptain typePiece = ECaptain::Oren_Talvik;
  // With a draw for each piece, one grant may go to several captains; this holds the number of
  // pieces for each.
  engine::Map<ECaptain, int> dictCaptainRandom;  // what the last random grant gave, to be shown

  CaptainPiecePackage() = default;
  explicit CaptainPiecePackage(int quantity) : AmountPackage(quantity) {}
  // Leaves isRandom false, so the pieces are those of the named captain.
  CaptainPiecePackage(ECaptain captain, int quantity) : AmountPackage(quantity), typePiece(captain) {}
  CaptainPiecePackage(ECaptain captain, int quantity, bool isRandom);
  PackageList GetRandomizedPackages() override;
  std::shared_ptr<BasePackage> GeneratePackage() const override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// The skin's value alone doesn't tell whose skin it is, so both fields have to be set together.
class CaptainSkinPackage : public UniquePackage<CaptainSkinPackage, EPackage::CaptainSkin> {
 public:
  ECaptain eCaptain = ECaptain::Oren_Talvik;
  ESkinCaptain eSkinCaptain = ESkinCaptain::Skin_0;

  CaptainSkinPackage() = default;
  CaptainSkinPackage(ECaptain captain, ESkinCaptain skin) : eCaptain(captain), eSkinCaptain(skin) {}
  using UniquePackage::Receive;
  void Receive(PlacementLog placement) override;
  void Fields(engine::FieldList& f) override;
};

// The pair of vehicle and skin makes the reward: {TANK_575_Skin_2:1} gives Skin_2 of TANK_575 and
// of no other vehicle.
class TankSkinPackage : public UniquePackage<TankSkinPackage, EPackage::TankSkin> {
 public:
  EVehicleId eVehicle = EVehicleId::JEEP;
  ESkinVehicle eSkinVehicle = ESkinVehicle::Skin_0;

  TankSkinPackage() = default;
  TankSkinPackage(EVehicleId vehicle, ESkinVehicle skin) : eVehicle(vehicle), eSkinVehicle(skin) {}
  using UniquePackage::Receive;
  void Receive(PlacementLog placement) override;
  void Fields(engine::FieldList& f) override;
};

// Known by a text id instead of an enum, and the id is empty when none is passed.
class AvatarPack : public UniquePackage<AvatarPack, EPackage::Avatar> {
 public:
  std::string idAvatar;

  AvatarPack() = default;
  explicit AvatarPack(std::string id) : idAvatar(std::move(id)) {}
  using UniquePackage::Receive;
  void Receive(PlacementLog placement) override;
  void Fields(engine::FieldList& f) override;
};

// Built like AvatarPack, with the id of a frame.
class FramePack : public UniquePackage<FramePack, EPackage::Frame> {
 public:
  std::string idFrame;

  FramePack() = default;
  explicit FramePack(std::string id) : idFrame(std::move(id)) {}
  using UniquePackage::Receive;
  void Receive(PlacementLog placement) override;
  void Fields(engine::FieldList& f) override;
};

// As a FixedPackage it gives exactly its quantity: 2 with a bonus of 3 are still 2.
class LuckyChest_ChestPack : public FixedPackage<LuckyChest_ChestPack, EPackage::LuckyChestChest> {
 public:
  LuckyChest_ChestPack() = default;
  explicit LuckyChest_ChestPack(int quantity) : FixedPackage(quantity) {}

 protected:
  void Give(int amount, PlacementLog placement) override;
};

class LuckyChest_KeyPack : public FixedPackage<LuckyChest_KeyPack, EPackage::LuckyChestKey> {
 public:
  LuckyChest_KeyPack() = default;
  explicit LuckyChest_KeyPack(int quantity) : FixedPackage(quantity) {}

 protected:
  void Give(int amount, PlacementLog placement) override;
};

// What merging captains costs.
class ADNCaptainPack : public FixedPackage<ADNCaptainPack, EPackage::ADNCaptain> {
 public:
  ADNCaptainPack() = default;
  explicit ADNCaptainPack(int quantity) : FixedPackage(quantity) {}

 protected:
  void Give(int amount, PlacementLog placement) override;
};

class TicketBossEvent : public AmountPackage<TicketBossEvent, EPackage::BossTicket> {
 public:
  TicketBossEvent() = default;
  explicit TicketBossEvent(int quantity) : AmountPackage(quantity) {}
  // Only the multiplier is switched off, which is why this isn't a FixedPackage: 3 tickets with a
  // bonus of 2 are 5, but multiplied by 2 they are still 3.
  void Multiply(float /*times*/) override {}

 protected:
  void Give(int amount, PlacementLog placement) override;
};

}  // namespace ZD
