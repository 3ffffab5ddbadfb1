/*
 * Turns any reward into a RewardLook. LookOf switches on the package's Kind, casts to the matching
 * class and hands it to that class's Look overload; kinds that differ only in picture, background
 * and text keys go straight to Thing. An inventory entry is first turned into a reward and then
 * takes the same path. Nothing is cached: texts are translated and tables are read at each call,
 * so a look keeps the language it was built in.
 */
#include "game/ui/rewards/reward_look.h"

#include <cmath>

#include "engine/core/by_enum.h"
#include "engine/core/enum_names.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_skins.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/merge_tables.h"
#include "game/data/data_system.h"
#include "game/data/items/avatars.h"
#include "game/data/items/item_texts.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/rankings.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/events/lucky_chest/data_event_lucky_chest.h"
#include "game/events/season/data_event_generality.h"
#include "game/profile/inventory/coin_bonus.h"
#include "game/profile/player.h"

namespace ZD::Utils {

using engine::Translate;
using Picture = engine::Asset<engine::Picture>;

Picture Icon(const std::string& name) { return Picture("icons/" + name); }

// The picture's name is the prefix followed by the name of the enum's entry, so renaming an entry
// means renaming its picture too.
template <class E>
static Picture IconOf(const char* prefix, E value) {
  return Icon(prefix + std::string(engine::NameOf(value)));
}

Picture GetIconScroll(EScroll scroll) { return IconOf("blueprint_", scroll); }
Picture GetIconThumbEquipment(EEquipment kind) { return IconOf("kind_", kind); }
Picture GetIconItemIngame(EItem item) { return IconOf("item_", item); }
// Experience has no "common_" picture; it shares "exp" with EPoint::EXP.
Picture GetIconCommon(ECommon common) { return common == ECommon::Exp ? Icon("exp") : IconOf("common_", common); }
Picture GetSpritePointType(EPoint point) {
  switch (point) {
    case EPoint::EXP:
      return Icon("exp");
    case EPoint::DAILY_QUEST_POINT:
      return Icon("quest_point");
    case EPoint::QUEST_7_DAYS_EXP:
      return Icon("week_point");
    case EPoint::PVP_HONOR_POINT:
      return Icon("honor_point");
    case EPoint::Allies_Points:
      return Icon("allies_point");
  }
  // A value outside the cases gets an empty picture.
  return {};
}

Picture GetIconVehicleFragment(EVehicleId vehicle) {
  const Data::BaseTank* base = DataSystem::GetBaseTank(vehicle);
  return base ? base->iconSprite : Picture();
}
// Builds a reward of one and takes the icon from its look, so this picture can't drift from the
// one in a cell. A type that gives no package gets an empty picture.
Picture GetSpriteReward(ERewardType type) {
  const std::shared_ptr<BasePackage> reward = GetBasePackage(type, 1);
  return reward ? LookOf(*reward).icon : Picture();
}
Picture GetSpriteRankingPVP(ERankPVP rank) { return IconOf("ranks/", rank); }
Picture GetSpriteChest(bool isOpen) { return Icon(isOpen ? "chest_open" : "chest_closed"); }
Picture GetSpriteWave(int ahead, bool isBoss) {
  // With ahead = -2 and a boss this gives "wave_boss_passed"; with 0 and no boss, "wave_current".
  return Icon(std::string(isBoss ? "wave_boss_" : "wave_") + (ahead < 0 ? "passed" : ahead == 0 ? "current" : "ahead"));
}

// Shows at most two decimals and no trailing zeros: 20 gives "x20", 2.5 gives "x2.5".
std::string QuantityLabel(double quantity) { return "x" + engine::NumberText(quantity, "0.##"); }
// Level 0 still gets a label; only negative levels give an empty one.
std::string LevelLabel(int level) { return level < 0 ? "" : Translate("lb_short_level", level); }

// Of the kind's own things, named by their keys.
static RewardLook Thing(Picture icon, int background, int quantity, const char* name, const char* description) {
  // The empty braces are the thumb and the badge. The quantity is a whole number here, so a kind
  // with fractional amounts, such as CommonPackage, must fill its look itself.
  return {icon, {}, background, QuantityLabel(quantity), Translate(name), Translate(description), {}};
}

static RewardLook Thing(const char* icon, int background, int quantity, const char* name, const char* description) {
  return Thing(Icon(icon), background, quantity, name, description);
}

static RewardLook Look(const CurrencyPackage& r) {
  // Whatever isn't Coin shows as cash, so a further EMoney entry would need a case of its own.
  return r.type == EMoney::Coin ? Thing("coin", 0, r.quantity, "title_coin", "desc_coin")
                                : Thing("cash", 3, r.quantity, "tile_cash", "desc_cash");
}

static RewardLook Look(const EventGeneralityPackage& r) {
  // Picture and texts come from the event's own configuration, not from the shared icons and text
  // keys.
  const ItemConfigData& edition = GetDataEventGenerality().itemConfig;
  return {.icon = edition.Icon(r.itemType),
          .background = 3,
          .label = QuantityLabel(r.quantity),
          .name = edition.ItemName(r.itemType),
          .description = edition.DescriptionItem(r.itemType)};
}

static RewardLook Look(const KeyPackage& r) {
  return r.type == EKey::SliverKey ? Thing("silver_key", 0, r.quantity, "name_silver_key", "desc_siver_key")
                                   : Thing("golden_key", 3, r.quantity, "name_golden_key", "desc_golden_key");
}

static RewardLook Look(const ItemPackage& r) {
  return {GetIconItemIngame(r.item),
          {},
          r.item == EItem::Reviral ? 4 : 1,
          QuantityLabel(r.quantity),
          Helper::ItemName(r.item),
          Helper::ItemDescription(r.item),
          {}};
}

static RewardLook Look(const ScrollPackage& r) {
  // Must come first: for a random blueprint the scroll's own kind is not what the player is
  // promised.
  if (r.random) return Thing("blueprint_Random", 2, r.quantity, "name_random_blueprint", "desc_random_blue_print");
  return {GetIconScroll(r.scroll),
          {},
          2,
          QuantityLabel(r.quantity),
          Helper::ScrollName(r.scroll),
          Helper::ScrollDescription(r.scroll),
          {}};
}

// As the texts of random equipment call it.
static std::string WordFor(EEquipment kind) {
  // Indexed by the enum's value, so the order must match EEquipment, and DroneChip must not move
  // beyond the fourth place or the index would leave the array. Later kinds fall back to the
  // general word.
  constexpr const char* WORDS[] = {"weapon", "armor", "chip", "drone"};
  return kind <= EEquipment::DroneChip ? WORDS[static_cast<int>(kind)] : "equipment";
}

// For equipment that is still undecided. With randomAll even the kind is open: the general picture
// and word are used and the label is a plain "x1". Otherwise the kind is known and the label is
// the starting level, which is why isLevel is the opposite of randomAll.
static RewardLook RandomEquipment(const EquipmentPacakge& r) {
  const std::string word = r.randomAll ? "equipment" : WordFor(r.type);
  return {.icon = r.randomAll ? Icon("kind_Random") : GetIconThumbEquipment(r.type),
          .thumb = Icon("kind_Random"),
          .background = static_cast<int>(r.startRarity),
          .label = r.randomAll ? "x1" : LevelLabel(r.startLevel),
          .name = Translate("name_random_" + word),
          .description = Translate(engine::Format("desc_random_{0}_{1}", engine::NameOf(r.startRarity), word)),
          .isLevel = !r.randomAll};
}

static RewardLook Look(const EquipmentPacakge& r, bool isShowStatusNative) {
  const Data::BaseEquipment* base = DataSystem::GetBaseEquipment(r.baseEquipment);
  // Equipment without an entry in the table falls back to the random look even when the caller
  // asked for the actual piece. That covers a random reward that has not been rolled yet, and
  // keeps base from being read while null below.
  if (!base || (isShowStatusNative && (r.random || r.randomAll))) return RandomEquipment(r);
  return {.icon = base->GetSprite(),
          .thumb = GetIconThumbEquipment(DataSystem::GetTypeEquipment(base->id)),
          .background = static_cast<int>(r.startRarity),
          .label = LevelLabel(r.startLevel),
          .name = base->Name(),
          .description = base->Desc(),
          .isLevel = true,
          .isEquipment = true};
}

// Shared by vehicles, their fragments and their skins. An id without a table entry keeps its
// background and label but has no picture, name or description.
static RewardLook Vehicle(EVehicleId id, int background, std::string label) {
  const Data::BaseTank* base = DataSystem::GetBaseTank(id);
  return {base ? base->iconSprite : Picture(),
          {},
          background,
          std::move(label),
          base ? base->Name() : "",
          base ? base->Desc() : "",
          {}};
}

static RewardLook Look(const TankPackage& r) { return Vehicle(r.baseID, 5, "x1"); }

static RewardLook Look(const VehicleFragmentPackage& r) {
  // Starts from the whole vehicle to get its picture; the thumb then marks it as a piece, and both
  // texts are replaced.
  RewardLook look = Vehicle(r.vehicleId, 4, QuantityLabel(r.quantity));
  look.thumb = Icon("captain_piece");
  look.name = Helper::FragmentVehicleName(r.vehicleId);
  look.description = Helper::FragmentVehicleDescription(r.vehicleId);
  return look;
}

static RewardLook Look(const TankSkinPackage& r) {
  RewardLook look = Vehicle(r.eVehicle, 4, "");
  look.icon = Tables::dataTankSkin->GetSprite(r.eVehicle, r.eSkinVehicle);
  // look.name still holds the vehicle's name here and goes into the translated text as its
  // argument, so Vehicle has to run first.
  look.name = Translate("name_skin_tank", look.name);
  const auto* skin = Tables::dataTankSkin->GetDataSkin(r.eVehicle, r.eSkinVehicle);
  // The description is the skin's bonus, wrapped in colour markup for the label to draw in green.
  // A skin without data gets an empty text.
  look.description = skin ? "<color=#0BFF00FF>" + skin->StatsBuff() + "</color>" : "";
  look.isSkin = true;
  return look;
}

static RewardLook Look(const CommonPackage& r) {
  // One background per entry of ECommon, in the enum's order; a new or moved entry needs the same
  // change here.
  constexpr engine::ByEnum<ECommon, int> BACKGROUNDS({1, 2, 2, 2, 5, 2, 2, 4});
  // Experience is rounded up and is at least 1: 0.3 shows as "x1", 4.2 as "x5", and 0 as "x1" too.
  // The other kinds keep their fraction, so 2.5 shows as "x2.5".
  const double shown = r.type == ECommon::Exp ? std::max(1.0f, std::ceil(r.quantity)) : r.quantity;
  return {GetIconCommon(r.type),
          {},
          BACKGROUNDS[r.type],
          QuantityLabel(shown),
          Helper::CommonName(r.type),
          Helper::CommonDescription(r.type),
          {}};
}

static RewardLook Look(const PointPackage& r) {
  switch (r.point) {
    case EPoint::EXP:
      return Thing("exp", 1, r.quantity, "name_xp", "desc_xp");
    case EPoint::DAILY_QUEST_POINT:
      return Thing("quest_point", 1, r.quantity, "name_DAILY_QUEST_POINT", "desc_DAILY_QUEST_POINT");
    case EPoint::PVP_HONOR_POINT:
      return Thing("honor_point", 5, r.quantity, "name_PVP_HONOR_POINT", "desc_PVP_HONOR_POINT");
    case EPoint::Allies_Points:
      return Thing("allies_point", 2, r.quantity, "title_allies_point", "desc_allies_point");
    case EPoint::QUEST_7_DAYS_EXP:
      return Thing("week_point", 1, r.quantity, "name_QUEST_7D_POINT", "desc_QUEST_7D_POINT");
  }
  // A point outside the cases gets an empty look, without even a label.
  return {};
}

static RewardLook Look(const CoinBonusCampaignPackage& r) {
  // Anything whose short name isn't "X2" takes the x3 picture.
  const char* icon = CoinBonus::ShortName(r.eBonusCoin) == "X2" ? "coin_bonus_x2" : "coin_bonus_x3";
  return {Icon(icon),
          {},
          0,
          QuantityLabel(r.quantity),
          CoinBonus::Name(r.eBonusCoin),
          CoinBonus::Desc(r.eBonusCoin),
          std::to_string(CoinBonus::Minutes(r.eBonusCoin)) + "m"};
}

static RewardLook Look(const ResourceCaptainPackage& r) {
  // The entry's name makes the picture's name and both text keys, so all three must follow when it
  // is renamed.
  const std::string kind(engine::NameOf(r.eResource));
  return {Icon("captain_" + kind),
          {},
          2 + static_cast<int>(r.eResource),
          QuantityLabel(r.quantity),
          Translate("title_" + kind),
          Translate("desc_" + kind),
          {}};
}

static RewardLook Look(const CaptainPiecePackage& r) {
  // A random piece has no captain to look up yet, so it returns before typePiece is used.
  if (r.isRandom) return Thing("captain_piece", 2, r.quantity, "txt_captain_piece_random", "desc_captain_piece_random");
  const BaseCaptainCharacter& captain = CaptainInventory::GetBaseCaptain(r.typePiece);
  // Without a player there is no inventory to ask, and the check order keeps Current() from being
  // called; the ordinary description is used then.
  const bool waits = Player::Instance && !CaptainInventory::Current().HasCaptain(r.typePiece);
  return {captain.iconPiece,
          {},
          2,
          QuantityLabel(r.quantity),
          Translate("tit_captain_piece", captain.Name()),
          Translate(waits ? "desc_captain_piece_waits" : "desc_captain_piece", captain.Name()),
          {}};
}

// A captain is not counted, so the label stays empty. The picture belongs to the skin, while name
// and description belong to the captain.
static RewardLook Captain(ECaptain captain, ESkinCaptain skin, int background) {
  const BaseCaptainCharacter& base = CaptainInventory::GetBaseCaptain(captain);
  return {Tables::dataCaptainSkin->GetSprite(captain, skin), {}, background, "", base.Name(), base.Desc(), {}};
}
static RewardLook Look(const CaptainPackage& r) { return Captain(r.eCaptain, ESkinCaptain::Skin_0, 5); }

static RewardLook Look(const CaptainSkinPackage& r) {
  RewardLook look = Captain(r.eCaptain, r.eSkinCaptain, 4);
  // As with vehicle skins, the captain's name from the step before becomes the argument of the
  // skin's name.
  look.name = Translate("name_skin_captain", look.name);
  const DataInfoSkin* skin = Tables::dataCaptainSkin->GetDataSkin(r.eCaptain, r.eSkinCaptain);
  look.description = skin ? "<color=#0BFF00FF>" + skin->StatsBuff() + "</color>" : "";
  look.isSkin = true;
  return look;
}

static RewardLook Look(const ADNCaptainPack& r) {
  return {Tables::dataMergeCaptain->IconADN, {}, 4, QuantityLabel(r.quantity), Translate("lbl_adn_captain"),
          Translate("desc_adn_captain"),     {}};
}

static RewardLook Look(const AvatarPack& r) {
  // Each avatar needs a name text of its own, keyed by its id, while the description is shared by
  // all of them. Frames work the same way.
  return {Helper::GetAvatarLocalNew(r.idAvatar), {}, 0, "", Translate("name_avatar_" + r.idAvatar),
          Translate("desc_avatar_event"),        {}};
}
static RewardLook Look(const FramePack& r) {
  return {Helper::GetFrameLocalNew(r.idFrame), {}, 0, "", Translate("name_frame_" + r.idFrame),
          Translate("desc_frame_event"),       {}};
}

// The cast is unchecked: it is right only while the class named in the switch of LookOf is the one
// whose Kind() gives that case. A wrong pair compiles and reads the wrong memory.
template <class T>
static RewardLook As(const BasePackage& reward) {
  return Look(static_cast<const T&>(reward));
}
template <class T>
static int Quantity(const BasePackage& reward) {
  return static_cast<const T&>(reward).quantity;
}

// Adding a kind takes a case here and, unless Thing is enough, a Look overload defined above As.
RewardLook LookOf(const BasePackage& reward, bool isShowStatusNative) {
  switch (reward.Kind()) {
    case EPackage::Currency:
      return As<CurrencyPackage>(reward);
    case EPackage::Item:
      return As<ItemPackage>(reward);
    case EPackage::Equipment:
      // Called directly because As passes only the reward, and equipment alone needs the flag.
      return Look(static_cast<const EquipmentPacakge&>(reward), isShowStatusNative);
    case EPackage::Scroll:
      return As<ScrollPackage>(reward);
    case EPackage::Key:
      return As<KeyPackage>(reward);
    case EPackage::Tank:
      return As<TankPackage>(reward);
    case EPackage::Gas:
      return Thing("gas", 0, Quantity<EnegyPackage>(reward), "gas_name", "gas_desc");
    case EPackage::Titanium:
      return Thing("titanium", 3, Quantity<TitaniumPackage>(reward), "titanium_name", "titanium_desc");
    case EPackage::VehicleFragment:
      return As<VehicleFragmentPackage>(reward);
    case EPackage::Common:
      return As<CommonPackage>(reward);
    case EPackage::Exp:
      // The reward that GeneratePackage makes is what shows, and it must be a CommonPackage. If
      // its type is Exp, it gets the rounding up as well.
      return As<CommonPackage>(*reward.GeneratePackage());
    case EPackage::Point:
      return As<PointPackage>(reward);
    case EPackage::CoinBonusCampaign:
      return As<CoinBonusCampaignPackage>(reward);
    case EPackage::EventGenerality:
      return As<EventGeneralityPackage>(reward);
    case EPackage::ResourceCaptain:
      return As<ResourceCaptainPackage>(reward);
    case EPackage::Captain:
      return As<CaptainPackage>(reward);
    case EPackage::CaptainPiece:
      return As<CaptainPiecePackage>(reward);
    case EPackage::CaptainSkin:
      return As<CaptainSkinPackage>(reward);
    case EPackage::TankSkin:
      return As<TankSkinPackage>(reward);
    case EPackage::Avatar:
      return As<AvatarPack>(reward);
    case EPackage::Frame:
      return As<FramePack>(reward);
    case EPackage::LuckyChestChest:
      return Thing(Tables::dataLuckyChest->IconChest, 3, Quantity<LuckyChest_ChestPack>(reward),
                   "lbl_lucky_chest_chest", "desc_lucky_chest_chest");
    case EPackage::LuckyChestKey:
      return Thing(Tables::dataLuckyChest->IconKey, 3, Quantity<LuckyChest_KeyPack>(reward), "lbl_lucky_chest_key",
                   "desc_lucky_chest_key");
    case EPackage::ADNCaptain:
      return As<ADNCaptainPack>(reward);
    case EPackage::BossTicket:
      return Thing("boss_ticket", 4, Quantity<TicketBossEvent>(reward), "common_name_Ticket_Boss_Event",
                   "common_desc_Ticket_Boss_Event");
  }
  // A kind without a case gets an empty look instead of an error.
  return {};
}

RewardLook LookOf(const UserResources& owned) {
  const std::shared_ptr<BasePackage> reward = owned.AsReward();
  // An entry that can't be given as a reward still shows how many there are, with no picture or
  // name.
  if (!reward) return {.label = QuantityLabel(owned.Quantity())};
  RewardLook look = LookOf(*reward);
  // Among the player's own things, those that triple the coins stand out.
  if (const auto* bonus = dynamic_cast<const ItemCoinBonusCampaignResource*>(&owned))
    look.background = CoinBonus::ClassOf(bonus->Type);
  return look;
}

}  // namespace ZD::Utils
