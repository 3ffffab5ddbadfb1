/*
 * Keeps a bundle of rewards, reads and writes it as data and gives it to the player. Rewards come
 * in from a reward text, pair by pair through LoadPackage::Load, or from lists by kind, where
 * LISTS makes a default reward for the fields to fill. The bundle keeps them as added, while
 * showing, multiplying, granting and writing go kind by kind. GetAvaiablePackages without a factor
 * shares the reward objects with the bundle, so a change to one of them changes the bundle too.
 */
#include "game/data/rewards/package.h"

#include <algorithm>
#include <cmath>

#include "engine/core/by_enum.h"
#include "engine/core/log.h"
#include "engine/core/nearest.h"
#include "engine/time/format.h"
#include "game/core/utils/brace_text.h"
#include "game/data/data_system.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

using enum EPackage;

// The kinds from event items to captain pieces have another order for each purpose.
using Middle = std::array<EPackage, 4>;
constexpr Middle SHOWN{ResourceCaptain, CaptainPiece, Captain, EventGenerality};
constexpr Middle MULTIPLIED{EventGenerality, Captain, CaptainPiece, ResourceCaptain};
constexpr Middle GRANTED{EventGenerality, Captain, ResourceCaptain, CaptainPiece};

// Gives the four kinds of middle the places from EventGenerality on, and any other kind its own
// enum value. With SHOWN, ResourceCaptain takes the place of EventGenerality, which itself moves
// three places back. The four must therefore be neighbours in EPackage, with EventGenerality
// first. The sort is stable, so rewards of one kind keep the order in which they were added.
PackageList Sorted(PackageList rewards, const Middle& middle) {
  std::ranges::stable_sort(rewards, {}, [&](const std::shared_ptr<BasePackage>& reward) {
    auto place = std::ranges::find(middle, reward->Kind());
    return place == middle.end() ? static_cast<int>(reward->Kind())
                                 : static_cast<int>(EventGenerality) + static_cast<int>(place - middle.begin());
  });
  return rewards;
}

template <class T>
std::shared_ptr<BasePackage> Make() {
  return std::make_shared<T>();
}

// The lists of a bundle.
struct KindList {
  const char* name;
  std::shared_ptr<BasePackage> (*make)();
};
// Looked up by EPackage, so the entries must follow the order of that enum. The names are keys of
// the data format, and their spelling has to stay as the tables write it.
constexpr engine::ByEnum<EPackage, KindList> LISTS({
    {"currencyPackages", Make<CurrencyPackage>},
    {"itemPackages", Make<ItemPackage>},
    {"equipmentPacakges", Make<EquipmentPacakge>},
    {"scrollPackages", Make<ScrollPackage>},
    {"keyPackages", Make<KeyPackage>},
    {"tankPackages", Make<TankPackage>},
    {"enegyPackages", Make<EnegyPackage>},
    {"titaniumPackages", Make<TitaniumPackage>},
    {"vehicleFragmentPackages", Make<VehicleFragmentPackage>},
    {"commonPackages", Make<CommonPackage>},
    {"expPackage", Make<ExpPackage>},
    {"pointPackage", Make<PointPackage>},
    {"coinBonusCampaignPackages", Make<CoinBonusCampaignPackage>},
    {"eventGeneralityPackages", Make<EventGeneralityPackage>},
    {"resourceCaptainPackages", Make<ResourceCaptainPackage>},
    {"captainPackages", Make<CaptainPackage>},
    {"captainPiecePackages", Make<CaptainPiecePackage>},
    {"captainSkinPackages", Make<CaptainSkinPackage>},
    {"tankSkinPackages", Make<TankSkinPackage>},
    {"avatarPackages", Make<AvatarPack>},
    {"framePackages", Make<FramePack>},
    {"chestLuckyChestPack", Make<LuckyChest_ChestPack>},
    {"keyLuckyChestPack", Make<LuckyChest_KeyPack>},
    {"adnCaptainPack", Make<ADNCaptainPack>},
    {"ticketEventBoss", Make<TicketBossEvent>},
});

// The lambda casts back to BasePackage, so the address must go in as a BasePackage pointer and not
// as one to a derived type. The reward must outlive the result.
engine::Listed ListedReward(BasePackage& reward) {
  return {&reward, [](void* r, engine::FieldList& f) { static_cast<BasePackage*>(r)->Fields(f); }};
}

// When the name itself is in the list, only its value was wrong, so no other name is suggested.
std::string DidYouMean(const std::string& name, const std::vector<std::string_view>& names) {
  return std::ranges::count(names, name) ? "" : engine::DidYouMean(name, names);
}

// Of a piece of equipment that the tables lack, or have as another kind. It stays in the bundle, for a later version
// may know it.
std::string WrongPiece(std::string_view name, const std::string& value) {
  // Made only to be looked at. Words that LoadBasePackage refuses and rewards that aren't
  // equipment leave piece null, and so bring no complaint.
  const auto reward = LoadPackage::LoadBasePackage(name, value);
  const auto* piece = dynamic_cast<const EquipmentPacakge*>(reward.get());
  if (!piece || engine::ParseInt(value)) return {};  // a number stands for any piece
  if (DataSystem::GetBaseEquipment(value)) {
    const EEquipment kind = DataSystem::GetTypeEquipment(value);
    if (kind == piece->type || kind == EEquipment::Captain) return {};  // there is no word for hats
    return "{" + std::string(name) + ":" + value + "} names a piece of the kind " + std::string(engine::NameOf(kind));
  }
  std::vector<std::string> ids;
  for (const engine::EnumName& kind : engine::ENUM_NAMES<EEquipment>)
    std::ranges::copy(DataSystem::GetListEquipment(static_cast<EEquipment>(kind.value)), std::back_inserter(ids));
  return "there is no equipment " + value + DidYouMean(value, {ids.begin(), ids.end()});
}

// Answers what could not be read.
std::vector<std::string> ReadText(std::string_view text, Package& into) {
  // An exception yields its message alone, in place of the mistakes found so far; rewards added
  // before it stay in the bundle.
  try {
    std::vector<std::string> bad;
    for (const auto& [name, value] : Helper::GetSubStats(text))
      if (!LoadPackage::Load(into, name, value))
        bad.push_back("there is no reward {" + name + ":" + value + "}" + DidYouMean(name, LoadPackage::Names()));
      else if (std::string wrong = WrongPiece(name, value); !wrong.empty())
        bad.push_back(std::move(wrong));
    return bad;
  } catch (const std::exception& error) {
    return {error.what()};
  }
}

}  // namespace

Package Package::FromText(std::string_view rewards) {
  Package package;
  for (const std::string& mistake : ReadText(rewards, package))
    engine::LogWarning("reward text '" + std::string(rewards) + "': " + mistake);
  return package;
}

PackageList Package::GetAvaiablePackages() const { return Sorted(rewards, SHOWN); }

PackageList Package::Copies() const {
  PackageList copies = GetAvaiablePackages();
  for (std::shared_ptr<BasePackage>& reward : copies) reward = reward->Copy();
  return copies;
}

PackageList Package::GetAvaiablePackages(float bonus_x_times) const {
  PackageList copies;
  // Whole pieces are rounded up: a factor of 2.5 gives three of each equipment and vehicle, while
  // Multiply gets 2.5 itself for the other kinds.
  const int times = static_cast<int>(std::ceil(bonus_x_times));
  const PackageList sorted = Sorted(rewards, MULTIPLIED);
  for (auto reward = sorted.begin(); reward != sorted.end(); ++reward) {
    if ((*reward)->Kind() == Equipment) {  // each piece so many times
      // Each round generates anew, so a random piece can come out different every time.
      for (int i = 0; i < times; ++i) copies.push_back((*reward)->GeneratePackage());
    } else if ((*reward)->Kind() == Tank) {  // all vehicles, then all again
      // Sorting has put the vehicles side by side, so this finds the end of their run. A and B
      // taken twice become A, B, A, B.
      auto end = std::find_if(reward, sorted.end(), [](auto& r) { return r->Kind() != Tank; });
      for (int i = 0; i < times; ++i)
        for (auto tank = reward; tank != end; ++tank) copies.push_back((*tank)->GeneratePackage());
      // The loop's own step then moves on to end. The run has at least one vehicle, so this never
      // goes back.
      reward = end - 1;
    } else {
      copies.push_back((*reward)->GeneratePackage());
      copies.back()->Multiply(bonus_x_times);
    }
  }
  return copies;
}

PackageList Package::GetRandomizedPackages() const {
  PackageList drawn;
  for (const std::shared_ptr<BasePackage>& reward : GetAvaiablePackages())
    std::ranges::move(reward->GetRandomizedPackages(), std::back_inserter(drawn));
  return drawn;
}

template <class Grant>
void Package::ReceiveEach(Grant grant) const {
  for (const std::shared_ptr<BasePackage>& reward : Sorted(rewards, GRANTED)) {
    try {
      grant(*reward);
    } catch (...) {
      engine::LogException(LISTS[reward->Kind()].name);
    }
  }
  // Saves once for the whole bundle, also when some reward has failed.
  if (Player::Instance) Player::Instance->SaveData();
}

void Package::Receive(PlacementLog placement) const {
  ReceiveEach([&](BasePackage& reward) { reward.Receive(placement); });
}
// Each kind decides what the number means: equipment is given that many times, a vehicle once if
// it is above 0, and Exp has it added to its quantity.
void Package::Receive(int quantityBonus, PlacementLog placement) const {
  ReceiveEach([&](BasePackage& reward) { reward.Receive(quantityBonus, placement); });
}

}  // namespace ZD

namespace engine {

using ZD::LISTS;

void FieldFormat<ZD::Package>::Read(ZD::Package& value, const Data& from, FieldReader& reader) {
  value = {};
  if (from.IsText()) {
    for (const std::string& mistake : ZD::ReadText(from.AsText(), value)) reader.Complain(mistake);
    return;
  }
  if (!from.IsObject()) return detail::ComplainKind(reader, "a reward text, or lists of rewards by kind", from);
  for (const auto& [name, list] : from.AsObject()) {
    reader.Enter(name);
    auto kind = std::ranges::find(LISTS, name, [](const auto& k) { return std::string_view(k.name); });
    // An unknown list is passed over in silence unless the reader is strict, and null counts as an
    // empty list.
    if (kind == LISTS.end()) {
      if (reader.IsStrict()) reader.Complain("there is no such kind of rewards");
    } else if (!list.IsList()) {
      if (!list.IsNull()) detail::ComplainKind(reader, "a list", list);
    } else {
      for (size_t i = 0; i < list.AsList().size(); ++i) {
        reader.Enter(i);
        // Fields that the data leaves out keep the defaults from make. The reward is added
        // whatever ReadFields has complained of.
        std::shared_ptr<ZD::BasePackage> reward = kind->make();
        ReadFields(list.AsList()[i], reader, ZD::ListedReward(*reward));
        value.Add(std::move(reward));
        reader.Leave();
      }
    }
    reader.Leave();
  }
}

Data FieldFormat<ZD::Package>::Write(const ZD::Package& value) {
  Data lists = Data::Members{};
  for (const EnumName& kind : ENUM_NAMES<ZD::EPackage>) {
    Data::List list;
    // Keeps the order within a kind, but not how the kinds were mixed when added. Kinds without
    // rewards are left out.
    for (const auto& reward : value.rewards)
      if (reward->Kind() == ZD::EPackage{kind.value}) list.push_back(WriteFields(ZD::ListedReward(*reward)));
    if (!list.empty()) lists.Set(LISTS[ZD::EPackage{kind.value}].name, std::move(list));
  }
  return lists;
}

Data FieldFormat<ZD::Package>::Schema(Data& definitions) {
  return detail::Defined(definitions, "Package", [&] {
    Data properties = Data::Members{};
    // The reward made here is a temporary that lives to the end of the statement, long enough for
    // its fields to be walked.
    for (const auto& kind : LISTS)
      properties.Set(kind.name, detail::SchemaOfList(SchemaOfFields(ZD::ListedReward(*kind.make()), definitions)));
    Data lists = detail::SchemaOf("object");
    lists.Set("properties", std::move(properties));
    lists.Set("additionalProperties", false);
    return Data(Data::Members{{"anyOf", Data::List{detail::SchemaOf("string"), std::move(lists)}}});
  });
}

}  // namespace engine
