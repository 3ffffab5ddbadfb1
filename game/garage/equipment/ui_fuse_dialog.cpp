#include "game/garage/equipment/ui_fuse_dialog.h"

#include <algorithm>

#include "engine/anim/skeleton.h"
#include "engine/core/enum_names.h"
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/list.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/items/enums.h"
#include "game/garage/equipment/element_fuse_dialog.h"
#include "game/garage/equipment/piece_advice.h"
#include "game/garage/equipment/ui_fuse_success.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/online/context.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/affordable.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Seconds;

static const RegisteredWindow<UIFuseDialog> registered{"Garage/Fuse/Dialog", {.opener = ShowUIFuseEquipment}};

void ShowUIFuseEquipment() {
  Context::LoginServer([] {
    if (!FindOpen<UIFuseDialog>()) Open<UIFuseDialog>();
  });
}

void UIFuseDialog::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("audioFusing", audioFusing)("contentEquipment", contentEquipment)("prefasbElement", prefasbElement);
  f("originalNoSlot", originalNoSlot)("buttonFuse", buttonFuse)("quickMerge", quickMerge)("iconTop", iconTop);
  f("backgroundShadow", backgroundShadow)("skelGraphic", skelGraphic)("goFxMergeDone", goFxMergeDone)("hint", hint);
  f("goFxBreakItem1", goFxBreakItem1)("goFxBreakItem2", goFxBreakItem2)("fxQuickMerge", fxQuickMerge);
  f("waitingBG", waitingBG)("maxRarity", maxRarity)("timeDelayFxQuickMerge", timeDelayFxQuickMerge);
  f("SelectEquipmentTop", &UIFuseDialog::SelectEquipmentTop)("ShowInfo", &UIFuseDialog::ShowInfo);
  f("FuseEquipment", &UIFuseDialog::FuseEquipment)("QuickMergeOnclick", &UIFuseDialog::QuickMergeOnclick);
}

void UIFuseDialog::Show() {
  UIBase::Show();
  contentEquipment->templateOf = [this](int i) {
    return (i < std::ssize(listEquipment) ? prefasbElement : originalNoSlot).Get();
  };
  contentEquipment->Show(0, [this](engine::Object& cell, int i) {
    if (auto* element = cell.Get<ElementFuseDialog>()) Fill(*element, listEquipment.at(i));
  });
  quickMerge->object.Need<Affordable>().Watch([this] { return NewControllerMerge.CheckAvaiable(); });
  LoadData();
}

void UIFuseDialog::Hide() {
  if (busy != EBusy::Fuse) UIBase::Hide();
}

// Seven rows at least, and the last one empty.
static int CellsFor(int pieces) { return std::max(42, (pieces + 5) / 6 * 6 + 6); }

void UIFuseDialog::LoadData() {
  busy = EBusy::Idle;
  choice = {};
  listEquipment =
      Player::Instance->equipmentInventory.SortFollowSlot_MaxRarity(GameConfigManager::MAX_RARITY_EQUIPMENT);
  contentEquipment->SetCount(CellsFor(static_cast<int>(listEquipment.size())));
  NewControllerMerge = {};
  NewControllerMerge.LoadData(listEquipment, maxRarity);
  quickMerge->SetInteractable(true);
  ShowChoice();
}

void UIFuseDialog::Fill(ElementFuseDialog& cell, const FuseChoice::Item& item) {
  cell.Init(*item, [this, item] { SelectEquipmentFuse(item); });
  cell.ShowCheck(choice.Has(item));
  cell.ShowLock(choice.IsLocked(item));
}

// A place that waits for a material shows, shaded, what is wanted there.
void UIFuseDialog::ShowChoice() {
  const FuseChoice::Item& top = choice.At(0);
  for (int i = 0; i < std::ssize(iconTop); ++i) {
    UIResourceItem& place = *iconTop[i];
    place.object.SetActive(top != nullptr);
    engine::Group::On(place.object).alpha = 1;
    backgroundShadow.at(i)->SetActive(!choice.At(i));
    if (!top) continue;
    place.InitEquipment(choice.At(i) ? *choice.At(i) : *top);
    if (!choice.At(i) && top->Rarity == ERarity::Legendary) place.HiddenEquipment();
  }
  contentEquipment->Refresh();
  hint->SetActive(!top);
  buttonFuse->SetInteractable(choice.IsComplete());
  CheckTutorials();
}

void UIFuseDialog::SelectEquipmentFuse(const FuseChoice::Item& equipment) {
  if (busy != EBusy::Idle) return;
  if (!choice.IsComplete() && choice.IsLocked(equipment)) return TellWhatFits();
  choice.Select(equipment);
  ShowChoice();
}

void UIFuseDialog::TellWhatFits() const {
  const EquipmentResource& top = *choice.At(0);
  const std::string wanted =
      choice.TakesAnyKind() ? engine::Translate("rarity_" + std::string(engine::NameOf(top.Rarity))) : WithRarity(top);
  ToastManager::ShowMessage(engine::Translate("garage_fuse_unlike", wanted));
}

void UIFuseDialog::ActiveScroll(bool isActive) { contentEquipment->object.Need<engine::Scroll>().canDrag = isActive; }

void UIFuseDialog::ShowInfo() { ShowInfoContent(engine::Translate("desc_fuse_equipment")); }

// What the guided step points at next. First a piece that stays, a worn one if it can: the others go.
static auto NextGuided(const std::vector<FuseChoice::Item>& pieces, const FuseChoice& choice) {
  const auto find = [&](bool isWorn) {
    return std::ranges::find_if(pieces, [&](const FuseChoice::Item& item) {
      if (item->IsWearing != isWorn || choice.Has(item) || choice.IsLocked(item)) return false;
      return choice.At(0) || Player::Instance->HasSpares(*item);
    });
  };
  const auto worn = choice.At(0) ? pieces.end() : find(true);
  return worn == pieces.end() ? find(false) : worn;
}

// The guided step points at three alike pieces in turn, then at the button.
void UIFuseDialog::CheckTutorials() {
  TutorialController& guide = TutorialController::Current();
  if (busy != EBusy::Idle || !guide.IsActiveStep(TutStep::FUSE_EQUIPMENT)) return;
  if (choice.IsComplete()) return guide.RunTutorials(TutStep::FUSE_EQUIPMENT, buttonFuse->transform);
  const auto next = NextGuided(listEquipment, choice);
  if (next == listEquipment.end()) return;
  const int index = static_cast<int>(next - listEquipment.begin());
  if (!contentEquipment->CellAt(index)) contentEquipment->JumpTo(index, contentEquipment->before);
  engine::Object& cell = *contentEquipment->CellAt(index);
  contentEquipment->object.Need<engine::Scroll>().Show(cell.Need<engine::Rect>());
  ActiveScroll(false);
  guide.RunTutorials(TutStep::FUSE_EQUIPMENT, cell.transform);
}

// --- By hand

void UIFuseDialog::FuseEquipment() {
  if (busy != EBusy::Idle) return;
  const FuseChoice::Item worn = choice.WornMaterial();
  if (!worn) return LogInAndFuse();
  AskPlayer(engine::Translate("garage_fuse_worn", worn->Name(), worn->Level), [this] { LogInAndFuse(); });
}

void UIFuseDialog::LogInAndFuse() {
  if (busy != EBusy::Idle) return;
  busy = EBusy::Fuse;
  const auto giveUp = [this] {
    busy = EBusy::Idle;
    ActiveScroll(true);  // which the guided step holds
  };
  Context::LoginServer({this, [this] { StartFuse(); }}, {this, giveUp});
}

void UIFuseDialog::StartFuse() {
  const std::optional<PackageList> refund = choice.Fuse();
  if (!refund) return LoadData();
  ActiveScroll(true);
  if (TutorialController::Current().IsShowStep(TutStep::FUSE_EQUIPMENT)) contentEquipment->JumpTo(0);
  TutorialController::Current().Finish(TutStep::FUSE_EQUIPMENT);
  Run(IEFuseEquipment(*refund));
}

engine::Routine UIFuseDialog::IEFuseEquipment(PackageList refund) {
  SoundManager::PlaySoundFx(audioFusing);
  buttonFuse->SetInteractable(false);
  ButtonClose()->SetInteractable(false);
  skelGraphic->Play("Merge3");
  for (int material : {1, 2}) engine::FadeTo(engine::Group::On(iconTop.at(material)->object), 0, 0.75f);
  co_await Seconds(0.2);
  goFxBreakItem1->SetActive(true);
  goFxBreakItem2->SetActive(true);
  co_await Seconds(0.45);
  SoundManager::PlaySoundFx(SoundData::sound_Fuse);
  co_await Seconds(0.75);
  goFxMergeDone->SetActive(true);
  co_await Seconds(0.25);
  iconTop.at(0)->InitEquipment(*choice.At(0));
  engine::PunchScale(iconTop.at(0)->transform, 0.3f, 0.4);
  co_await Seconds(1);

  Open<UIFuseSuccess>(*choice.At(0), [refund] { Utils::ShowRewardBasePackage(refund, {.isShowAnim = false}); });
  skelGraphic->Play("animation", true);
  for (const auto& effect : {goFxBreakItem1, goFxBreakItem2, goFxMergeDone}) effect->SetActive(false);
  ButtonClose()->SetInteractable(true);
  LoadData();
}

// --- All at once

void UIFuseDialog::QuickMergeOnclick() {
  if (busy != EBusy::Idle) return;
  if (!NewControllerMerge.CheckAvaiable()) return ShowInfo();  // which says what it leaves alone
  if (!NewControllerMerge.QuickMergeOnclick()) return LoadData();
  busy = EBusy::QuickMerge;
  choice = {};
  ShowChoice();
  Run(PlayQuickMerge());
}

engine::Routine UIFuseDialog::PlayQuickMerge() {
  quickMerge->SetInteractable(false);
  hint->SetActive(false);
  waitingBG->SetActive(true);
  SoundManager::PlaySoundFx(audioFusing);
  skelGraphic->Play("Merge3");
  skelGraphic->Queue("animation", true);
  co_await Seconds(1);
  fxQuickMerge->SetActive(true);
  SoundManager::PlaySoundFx(SoundData::sound_MergeAll);
  co_await Seconds(timeDelayFxQuickMerge * 0.8f);
  waitingBG->SetActive(false);
  NewControllerMerge.ShowRewardPack(nullptr);
  LoadData();
  co_await Seconds(timeDelayFxQuickMerge * 0.2f);
  fxQuickMerge->SetActive(false);
}

}  // namespace ZD
