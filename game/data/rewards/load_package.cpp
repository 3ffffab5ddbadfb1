/*
 * Turns a pair of name and value, such as Gold and 500, into a reward object. Vocabulary is a
 * table built once, at first use; each Word in it says how the value is to be read and holds the
 * function that makes the reward. Load and LoadBasePackage look the name up there, check the value
 * and call make, but they differ in the names they know and in how strict they are with values.
 * The table doesn't change after it is built, so pointers and views into it stay valid.
 */
#include "game/data/rewards/load_package.h"

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>

#include "engine/core/enum_names.h"
#include "engine/time/format.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

namespace {

using Reward = std::shared_ptr<BasePackage>;

// For Quantity and Number, Load refuses a value that is no whole number; LoadBasePackage asks only
// Quantity for a number, and for one of at least 1.
enum class EValue {
  Quantity,
  Number,  // any whole number, which isn't used
  BaseId,  // of an equipment; any number for a random one
  Unused
};
// Bundle words are known to Load alone, Single words to LoadBasePackage alone.
enum class EReader { Both, Bundle, Single };

// make gets both a quantity and a base id, and a maker ignores what its kind has no use for.
struct Word {
  EValue value;
  std::function<Reward(int quantity, std::string_view baseId)> make;
  EReader reader = EReader::Both;
};

// Parses in 64 bits and checks the range before the cast, so 3000000000 yields nothing instead of
// turning into some other number.
std::optional<int> WholeNumber(std::string_view text) {
  std::optional<int64_t> number = engine::ParseInt(text);
  if (!number || *number < INT32_MIN || *number > INT32_MAX) return {};
  return static_cast<int>(*number);
}

class Vocabulary {
 public:
  static const Vocabulary& Get() {
    static const Vocabulary vocabulary;
    return vocabulary;
  }
  const Word* Find(std::string_view name) const {
    auto found = words.find(name);
    return found == words.end() ? nullptr : &found->second;
  }
  std::vector<std::string_view> Names() const {
    std::vector<std::string_view> names;
    // The names serve as suggestions for reward texts, which go through Load, so words that Load
    // refuses are left out. The views point into the map's own keys.
    for (const auto& [name, word] : words)
      if (word.reader != EReader::Single) names.push_back(name);
    return names;
  }

 private:
  // With is_transparent here and in std::equal_to<>, find takes a string_view without building a
  // std::string for each lookup.
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  std::unordered_map<std::string, Word, Hash, std::equal_to<>> words;

  // A reward with a quantity, made from what stands before that.
  template <class T, class... What>
  void Quantity(const std::string& name, What... what) {
    // Replaces the whole entry, reader included, so a word's reader must be set after this call.
    // The lambda holds its own copies of what, for it runs long after this returns.
    words[name] = {EValue::Quantity, [=](int quantity, auto) { return std::make_shared<T>(what..., quantity); }};
  }
  template <class T, class... What>
  void Whole(const std::string& name, What... what) {
    // One reward whatever the value says: {Berserker:1} and {Berserker:5} make the same.
    words[name] = {EValue::Unused, [=](int, auto) { return std::make_shared<T>(what...); }};
  }

  Vocabulary() {
    Resources();
    Equipment();
    Vehicles();
    Captains();
    for (int i = 1; i <= 10; ++i) {
      // The name is padded to two digits, the id is not: 3 gives AvatarEvent_03 with ae3, and 10
      // gives AvatarEvent_10 with ae10.
      const std::string number = std::to_string(i), digits = (i < 10 ? "0" : "") + number;
      Whole<AvatarPack>("AvatarEvent_" + digits, "ae" + number);
      Whole<FramePack>("FrameEvent_" + digits, "fe" + number);
    }
  }

  void Resources() {
    Quantity<CurrencyPackage>("Gold", EMoney::Coin);
    Quantity<CurrencyPackage>("Cash", EMoney::Cash);
    Quantity<EnegyPackage>("Gas");
    Quantity<TitaniumPackage>("Titanium");
    Quantity<CommonPackage>("EXP", ECommon::Exp);
    Quantity<CommonPackage>("Dice", ECommon::Dice);
    Quantity<CommonPackage>("ChipJP", ECommon::ChipJP);
    Quantity<CommonPackage>("Glory_Chest", ECommon::Glory_Chest);
    Quantity<CommonPackage>("Vip_Glory_Chest", ECommon::Vip_Glory_Chest);
    Quantity<CommonPackage>("Rubik_Chest", ECommon::Rubik_Chest);
    Quantity<CommonPackage>("TicketWB", ECommon::TicketWB);
    Quantity<KeyPackage>("GoldenKey", EKey::GoldenKey);
    Quantity<KeyPackage>("Silver Key", EKey::SliverKey);
    Quantity<ScrollPackage>("Blueprint", true, false);
    Quantity<ScrollPackage>("Weapon Blueprint", EScroll::Weapon);
    Quantity<ScrollPackage>("Armor Blueprint", EScroll::Armor);
    Quantity<ScrollPackage>("Module Chip Blueprint", EScroll::ModuleChip);
    Quantity<ScrollPackage>("Drone Chip Blueprint", EScroll::DroneChip);
    Quantity<ItemPackage>("Reviral", EItem::Reviral);
    Quantity<ItemPackage>("Attack Booster", EItem::ATTACK_BOOSTER);
    Quantity<ItemPackage>("Atk Speed Booster", EItem::ATK_SPEED_BOOSTER);
    Quantity<ItemPackage>("HP Booster", EItem::HP_BOOSTER);
    Quantity<ItemPackage>("Evasion Booster", EItem::EVASION_BOOSTER);
    Quantity<PointPackage>("Honor Point", EPoint::PVP_HONOR_POINT);
    Quantity<PointPackage>("Allies Point", EPoint::Allies_Points);
    words["Honor Point"].reader = words["Allies Point"].reader = EReader::Bundle;
    // Each enumerator's own name becomes a word here, so renaming one changes what reward texts
    // must say.
    for (const engine::EnumName& bonus : engine::ENUM_NAMES<EBonusCoinCampaign>)
      Quantity<CoinBonusCampaignPackage>(std::string(bonus.name), static_cast<EBonusCoinCampaign>(bonus.value));
    Quantity<EventGeneralityPackage>("Item_1", EItemEventGenerality::ItemEvent_1);
    Quantity<EventGeneralityPackage>("Item_2", EItemEventGenerality::ItemEvent_2);
    Quantity<EventGeneralityPackage>("Item_Beech_nuts", EItemEventGenerality::Item_Beech_nuts);
    Quantity<EventGeneralityPackage>("Item_Event_Postal_2022", EItemEventGenerality::Item_Leter);
    Quantity<EventGeneralityPackage>("Item_Event_Halloween_2022", EItemEventGenerality::Item_Pumpkin);
    // The two readers know the newest event's item by different names.
    Quantity<EventGeneralityPackage>("Item_Event_ThanksGiving_2022", EItemEventGenerality::Item_Event_Gen_Template);
    Quantity<EventGeneralityPackage>("Item_Event_Gen_Template", EItemEventGenerality::Item_Event_Gen_Template);
    words["Item_Event_ThanksGiving_2022"].reader = EReader::Bundle;
    words["Item_Event_Gen_Template"].reader = EReader::Single;
    for (const engine::EnumName& resource : engine::ENUM_NAMES<EResourceCaptain>)
      Quantity<ResourceCaptainPackage>(std::string(resource.name), static_cast<EResourceCaptain>(resource.value));
    Quantity<ADNCaptainPack>("ADN_Captain_Pack");
    Quantity<TicketBossEvent>("TicketKillBossEvent");
    Quantity<LuckyChest_ChestPack>("lucky_chest_chest");
    Quantity<LuckyChest_KeyPack>("lucky_chest_key");
  }

  void Equipment() {
    static constexpr std::pair<const char*, EEquipment> KINDS[] = {
        {"Weapon", EEquipment::Weapon},   {"Armor", EEquipment::Armor},   {"Chip", EEquipment::ModuleChip},
        {"Drone", EEquipment::DroneChip}, {"Engine", EEquipment::Engine}, {"Battery", EEquipment::Battery}};
    static constexpr const char* RARITIES[] = {"Common", "Great", "Rare", "Epic", "Perfect Epic"};
    for (int i = 0; i < 5; ++i) {
      // The index is cast to the rarity, so RARITIES must stand in the order of ERarity, from 0.
      const ERarity rarity = static_cast<ERarity>(i);
      words[std::string("Equipment ") + RARITIES[i]] = {EValue::Number, [=](int, auto) {
                                                          auto reward = std::make_shared<EquipmentPacakge>();
                                                          // Leaves the kind open as well. The piece isn't
                                                          // drawn here but when the reward is given or
                                                          // generated.
                                                          reward->randomAll = true;
                                                          reward->startRarity = rarity;
                                                          return reward;
                                                        }};
      for (const auto& [name, kind] : KINDS)
        words[std::string(name) + " " + RARITIES[i]] = {EValue::BaseId, [=](int, std::string_view baseId) {
                                                          auto reward = std::make_shared<EquipmentPacakge>();
                                                          reward->type = kind;
                                                          reward->startRarity = rarity;
                                                          reward->baseEquipment = baseId;
                                                          // Load passes an empty base id for a whole number,
                                                          // which asks for a random piece of this kind. Other
                                                          // text is kept as the id, whether or not the tables
                                                          // have such a piece.
                                                          reward->random = baseId.empty();
                                                          return reward;
                                                        }};
    }
  }

  void Vehicles() {
    Whole<TankPackage>("TANK_575", EVehicleId::TANK_575);
    Whole<TankPackage>("TRUCK_137", EVehicleId::TRUCK_137);
    Whole<TankPackage>("COMBAT_AGRIMOTOR", EVehicleId::COMBAT_AGRIMOTOR);
    Whole<TankPackage>("Container Auto Bot", EVehicleId::CONTAINER_AUTOBOT);
    Whole<TankPackage>("Armored Car", EVehicleId::ARMORED_CAR);
    Whole<TankPackage>("Bat Mobile", EVehicleId::BATMOBILE);
    Whole<TankPackage>("BASHER Car", EVehicleId::BASHER);
    Whole<TankPackage>("FROSTBITE", EVehicleId::FROSTBITE);
    Whole<TankPackage>("DESERT_PATROL_VEHICLE", EVehicleId::DESERT_PATROL_VEHICLE);
    Whole<TankPackage>("Protector", EVehicleId::Protector);
    Whole<TankPackage>("Berserker", EVehicleId::Berserker);
    Whole<TankPackage>("Furry", EVehicleId::Furry);
    // Skin words are built from the enumerators, so a skin of the Armored Car starts with
    // ARMORED_CAR_ and not with the vehicle's own word. Six vehicles with two skins each make
    // twelve words.
    for (EVehicleId vehicle : {EVehicleId::TANK_575, EVehicleId::TRUCK_137, EVehicleId::DESERT_PATROL_VEHICLE,
                               EVehicleId::BASHER, EVehicleId::COMBAT_AGRIMOTOR, EVehicleId::ARMORED_CAR})
      for (ESkinVehicle skin : {ESkinVehicle::Skin_1, ESkinVehicle::Skin_2})
        Whole<TankSkinPackage>(std::string(engine::NameOf(vehicle)) + "_" + std::string(engine::NameOf(skin)), vehicle,
                               skin);
  }

  void Captains() {
    Quantity<CaptainPiecePackage>("Captain Piece");
    // Only make is replaced, so the word still needs a quantity. The captains are drawn piece by
    // piece when the reward is given or GetRandomizedPackages is called.
    words["Captain Piece"].make = [](int quantity, auto) {
      auto reward = std::make_shared<CaptainPiecePackage>(quantity);
      reward->isRandom = true;
      return reward;
    };
    for (const engine::EnumName& entry : engine::ENUM_NAMES<ECaptain>) {
      const ECaptain captain = static_cast<ECaptain>(entry.value);
      const std::string name(entry.name);
      Whole<CaptainPackage>(name, captain);
      Quantity<CaptainPiecePackage>("Piece_" + name, captain);
      // Stands after the words for the captain and the pieces, so that he has those too.
      if (captain == ECaptain::Pavo_Krendt) continue;  // has no other clothes
      for (int skin = 1; skin <= 8; ++skin)
        Whole<CaptainSkinPackage>(name + "_Skin_" + std::to_string(skin), captain, static_cast<ESkinCaptain>(skin));
    }
  }
};

}  // namespace

std::vector<std::string_view> LoadPackage::Names() { return Vocabulary::Get().Names(); }

bool LoadPackage::Load(Package& package, std::string_view strData, std::string_view strValue) {
  const Word* word = Vocabulary::Get().Find(strData);
  if (!word || word->reader == EReader::Single) return false;
  // Load takes any number in the range of int as a quantity, zero and negative ones too. Where
  // text is allowed, it comes with a quantity of 0, which those makers ignore.
  const std::optional<int> number = WholeNumber(strValue);
  if (!number && (word->value == EValue::Quantity || word->value == EValue::Number)) return false;
  package.Add(word->make(number.value_or(0), number ? std::string_view() : strValue));
  return true;
}

std::shared_ptr<BasePackage> LoadPackage::LoadBasePackage(std::string_view strData, std::string_view strValue,
                                                          int _quantityBonus) {
  const Word* word = Vocabulary::Get().Find(strData);
  if (!word || word->reader == EReader::Bundle) return nullptr;
  const std::optional<int> number = WholeNumber(strValue);
  const bool counts = number && *number >= 1;
  // The check comes before the bonus: 500 with a bonus of 50 makes 550, but 0 with a bonus of 50
  // makes nothing.
  if (!counts && word->value == EValue::Quantity) return nullptr;
  return word->make(number.value_or(0) + _quantityBonus, counts ? std::string_view() : strValue);
}

}  // namespace ZD
