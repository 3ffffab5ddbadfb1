/*
 * Builds translation keys from a prefix and the name of an enum member, then returns the text in
 * the current language. Renaming a member therefore also changes the keys it is looked up by.
 * Descriptions of boosters get their numbers filled in, and a few common things use shorter keys.
 */
#include "game/data/items/item_texts.h"

#include "engine/core/enum_names.h"
#include "engine/core/utf8.h"
#include "engine/language/language.h"

namespace ZD::Helper {

using engine::Translate;

template <class E>
static const std::string& TextOf(std::string_view prefix, E value) {
  return Translate(std::string(prefix) + std::string(engine::NameOf(value)));
}

const std::string& ScrollName(EScroll scroll) { return TextOf("blueprint_name_", scroll); }
const std::string& ScrollDescription(EScroll scroll) { return TextOf("blueprint_desc_", scroll); }
const std::string& FragmentVehicleName(EVehicleId vehicle) { return TextOf("fragment_name_", vehicle); }
const std::string& FragmentVehicleDescription(EVehicleId vehicle) { return TextOf("fragment_desc_", vehicle); }
const std::string& ItemName(EItem item) { return TextOf("item_name_", item); }

// Returns a string by value, unlike its neighbours, because Format makes a new text for the
// boosters. A value outside the enum gives an empty one.
std::string ItemDescription(EItem item) {
  const std::string& text = TextOf("item_desc_", item);
  switch (item) {
    case EItem::Reviral:
      return text;
    case EItem::ATTACK_BOOSTER:
    case EItem::HP_BOOSTER:
      return engine::Format(text, 12);  // percent
    case EItem::ATK_SPEED_BOOSTER:
    case EItem::EVASION_BOOSTER:
      return engine::Format(text, 11);
  }
  return {};
}

// Some have keys of their own.
static const char* OwnName(ECommon common) {
  // Null sends the caller to the general keys. Dice reads "name_dice" and "desc_dice", while
  // Rubik_Chest reads "common_name_Rubik_Chest" and "common_des_Rubik_Chest".
  switch (common) {
    case ECommon::Exp:
      return "xp";
    case ECommon::Dice:
      return "dice";
    case ECommon::ChipJP:
      return "chipjp";
    default:
      return nullptr;
  }
}
const std::string& CommonName(ECommon common) {
  const char* own = OwnName(common);
  return own ? Translate(std::string("name_") + own) : TextOf("common_name_", common);
}
const std::string& CommonDescription(ECommon common) {
  const char* own = OwnName(common);
  return own ? Translate(std::string("desc_") + own) : TextOf("common_des_", common);
}

const std::string& StringToMode(EModeCampaign mode) {
  switch (mode) {
    case EModeCampaign::EASY:
      return Translate("title_easy");
    case EModeCampaign::NORMAL:
      return Translate("title_normal");
    case EModeCampaign::HARD:
      return Translate("title_hard");
  }
  // Static, so that the returned reference outlives the call.
  static const std::string none;
  return none;
}

std::string TitleCompleteQuest() { return engine::Format("<color=#31FF00>{0}</color>", Translate("lb_complete")); }

std::string AddDotToTextLength(std::string_view text, int maxLength) {
  for (size_t i = 0, letters = 0; i < text.size(); ++i) {
    bool begins = engine::BeginsLetter(text[i]);  // of a letter in UTF-8
    // Cuts only where a letter begins, so no UTF-8 sequence is split, and only once a letter
    // beyond the limit turns up. With a limit of 3, "abcd" becomes "abc..." and "abc" stays whole.
    // A negative limit never matches and leaves the text as it is.
    if (begins && static_cast<int>(letters++) == maxLength) return std::string(text.substr(0, i)) + "...";
  }
  return std::string(text);
}

}  // namespace ZD::Helper
