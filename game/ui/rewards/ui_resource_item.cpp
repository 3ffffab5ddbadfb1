/*
 * Draws a reward, an owned piece of equipment or an empty place in a cell, and remembers it for
 * taps and copies. Every Init ends in the one that takes a RewardLook, which stores the look,
 * drops the old reward, undoes earlier greying and hiding, and calls Draw. What an overload adds,
 * such as the reward or the prize rays, has to follow that call. The setters change single parts
 * until the next Init.
 */
#include "game/ui/rewards/ui_resource_item.h"

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/game_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/ui/openers.h"

namespace ZD {

static const engine::Registered<UIResourceItem> registered;
static const engine::Registered<IconEquipment> registeredIcon;

void UIResourceItem::Fields(engine::FieldList& f) {
  f("middle", middle)("background", background)("iconLogo", iconLogo)("iconThumb", iconThumb);
  f("txtDesc", txtDesc)("txtTop", txtTop)("objectSkinCaptain", objectSkinCaptain);
  f("objectIconRarityTranscended", objectIconRarityTranscended)("txtRarityTranscended", txtRarityTranscended);
  f("rays", rays);
  f("Showinfo", &UIResourceItem::Showinfo);
}

// What one remembers having got.
static bool IsPrize(const BasePackage& reward) {
  const auto* piece = dynamic_cast<const EquipmentPacakge*>(&reward);
  // Equipment counts as a prize from Epic upwards.
  return reward.Kind() == EPackage::Captain || reward.Kind() == EPackage::Tank ||
         (piece && piece->startRarity >= ERarity::Epic);
}

void UIResourceItem::Init(const BasePackage& shown, bool isShowStatusNative) {
  Init(Utils::LookOf(shown, isShowStatusNative));
  // Comes after the look, whose Init clears the reward. The cell keeps its own copy, so callers
  // may pass a temporary.
  reward = shown.Copy();
  ShowPrize(IsPrize(shown));
}

void UIResourceItem::ShowPrize(bool isPrize) {
  constexpr float LARGER = 1.25f;
  if (rays) rays->SetActive(isPrize);
  // Sets the scale in both cases, so that a reused cell loses the larger icon of an earlier prize.
  SetScaleIcon(isPrize ? LARGER : 1);
}

void UIResourceItem::Init(ERewardType rewardType, int quantity) {
  // A type without a package leaves the cell as it was.
  if (const auto shown = GetBasePackage(rewardType, quantity)) Init(*shown);
}

void UIResourceItem::Init(RewardLook newLook) {
  look = std::move(newLook);
  reward = nullptr;
  // Cells are reused, so greyed pictures and a hidden text from the last use are put back here.
  background->look = iconLogo->look = engine::ELook::Normal;
  txtDesc->object.SetActive(true);
  ShowPrize(false);
  Draw();
}

void UIResourceItem::InitEquipment(const EquipmentResource& equipment) {
  InitFound(equipment);
  // Something owned gets no rays, though InitFound has just switched them on for Epic and above.
  ShowPrize(false);
}

void UIResourceItem::InitFound(const EquipmentResource& equipment) {
  // A package made up from the piece, so that owned equipment is drawn the same way as a reward.
  EquipmentPacakge shown;
  shown.baseEquipment = equipment.BaseId;
  shown.startLevel = equipment.Level;
  shown.startRarity = equipment.Rarity;
  Init(shown);
}

void UIResourceItem::SetNewResource(const UIResourceItem& item) {
  Init(item.look);
  // Restored after Init, which cleared it. Both cells then share one reward object; rays and the
  // larger icon aren't carried over.
  reward = item.reward;
}

// "1" to "3" for the steps of the transcended rarity, and nothing above them.
static std::string TranscendedDigit(ERarity rarity) {
  // Transcended_1 gives 1 and Transcended_3 gives 3. Draw asks only for rarities above
  // Transcended_0, so 0 never shows.
  const int step = static_cast<int>(rarity) - static_cast<int>(ERarity::Transcended_0);
  return rarity <= ERarity::Transcended_3 ? std::to_string(step) : "";
}

void UIResourceItem::Draw() {
  const auto rarity = static_cast<ERarity>(look.background);
  // Transcended_0 itself still has the plain frame in its rarity's colour.
  const bool isGolden = rarity > ERarity::Transcended_0;
  background->Show(isGolden ? "kit/cell_frame_gold" : "kit/cell_frame");
  background->color = isGolden ? engine::Color() : GameManager::Instance->GetRarity(rarity);
  iconLogo->picture = look.icon;
  iconLogo->object.SetActive(static_cast<bool>(look.icon));
  txtDesc->SetText(look.label);
  if (!middle) txtDesc->align = look.isLevel ? engine::EAlign::Center : engine::EAlign::Right;
  // From here on a template may lack the parts, so each is checked; background, icon and text are
  // required.
  if (iconThumb) {
    iconThumb->picture = look.thumb;
    iconThumb->object.SetActive(static_cast<bool>(look.thumb));
  }
  if (txtTop) txtTop->SetText(look.badge);
  if (objectSkinCaptain) objectSkinCaptain->SetActive(look.isSkin);
  if (objectIconRarityTranscended) {
    objectIconRarityTranscended->SetActive(isGolden);
    // A template that has the transcended icon must have its text too.
    if (isGolden) txtRarityTranscended->SetText(TranscendedDigit(rarity));
  }
}

// The label goes into the look as well, or the next Draw or SetNewResource would bring back the
// old one.
void UIResourceItem::SetQuantityScroll(int quantity) { txtDesc->SetText(look.label = Utils::QuantityLabel(quantity)); }
void UIResourceItem::SetLevelEquipment(int level) { txtDesc->SetText(look.label = Utils::LevelLabel(level)); }

void UIResourceItem::SetRariryEquipment(ERarity rarity) {
  look.background = static_cast<int>(rarity);
  // Rarity decides frame, colour and digit together, hence the full redraw.
  Draw();
}

void UIResourceItem::SetThisDesc(std::string_view nameCode, std::string_view descCode) {
  // Nothing is redrawn, as Draw uses neither name nor description.
  look.name = engine::Translate(nameCode);
  look.description = engine::Translate(descCode);
}

void UIResourceItem::SetScaleIcon(float scale) { iconLogo->transform.SetScale(scale); }
// It keeps its width and stays at the lower side, so that a long one never sticks out.
void UIResourceItem::SetCountScale(float scale) {
  const float before = txtDesc->transform.LocalScale().x;
  if (scale == before) return;
  auto& place = txtDesc->object.Need<engine::Rect>();
  txtDesc->transform.SetScale(scale);
  // From scale 1 to 1.25 a width of 100 becomes 80, which still covers 100 on the screen.
  place.SetWidth(place.Width() * before / scale);
  // Half of the growth would go below the lower side, so the text moves up by that much: a height
  // of 40 from 1 to 1.25 moves by 20 * 0.25 = 5.
  place.Move({0, place.Height() / 2 * (scale - before)});
}
void UIResourceItem::SetGrayScaleBackGround() { background->look = engine::ELook::Grey; }
void UIResourceItem::SetGrayScaleIcon() { iconLogo->look = engine::ELook::Grey; }
void UIResourceItem::DisableTextDes() { txtDesc->object.SetActive(false); }
// Keeps the background value, and with it the frame and colour; the reward and the rest of the
// look are dropped.
void UIResourceItem::HiddenEquipment() { Init(RewardLook{.background = look.background}); }
void UIResourceItem::ResetData() { Init(RewardLook{}); }

void UIResourceItem::ActiveButton(bool isActive) {
  if (auto* button = Get<engine::Button>()) button->SetEnabled(isActive);
}

std::shared_ptr<EquipmentResource> UIResourceItem::GetEquipmentResource() const {
  const auto* piece = dynamic_cast<const EquipmentPacakge*>(reward.get());
  // Holding an equipment package isn't enough: the look must show it as equipment too.
  if (!piece || !look.isEquipment) return nullptr;
  return EquipmentResource::GetEquipment(piece->baseEquipment, piece->startRarity, piece->startLevel);
}

void UIResourceItem::Showinfo() {
  // Equipment has its own window; anything else needs a name, so a tap on a nameless cell does
  // nothing.
  if (look.isEquipment)
    Openers::ShowUiInfoEquip(*this);
  else if (!look.name.empty())
    Openers::ShowUiInfoItem(*this);
}

// Goes through a package, so Reward() works here as it does for other cells.
void IconEquipment::InitScroll(EScroll scroll, int quantity) { Init(ScrollPackage(scroll, quantity)); }

void IconEquipment::InitCurrency(bool isCoin, int quantity) {
  Init(CurrencyPackage(isCoin ? EMoney::Coin : EMoney::Cash, quantity));
}

}  // namespace ZD
