#include "game/ui/ui_manager.h"

#include <algorithm>

#include "engine/input/keys.h"
#include "game/core/game_manager.h"

namespace ZD {

static const engine::Registered<UIManager> registered;

void UIManager::Fields(engine::FieldList& f) {
  f("mainUI", mainUI)("popupExits", popupExits)("canvasScene", canvasScene)("canvasDialogPopup", canvasDialogPopup);
  f("allowBackKey", allowBackKey);
}

void UIManager::OnStarted() {
  if (mainUI) mainUI->Show();
}

void UIManager::OnFrame() {
  if (engine::Keys::Current().WentDown(engine::EKey::Back) && !GameManager::Instance->IsFading()) Back();
}

UIBase* UIManager::GetUI(UIBase* ui) {
  if (!ui) return nullptr;
  auto& list = ui->IsScreen() ? listUISceneNavigation : listUIPopup;
  const bool isOpen = std::ranges::any_of(list, [&](const auto& open) { return open == ui; });
  if (ui->KeepInScene() && isOpen) return nullptr;
  engine::Object& parent = ui->IsScreen() ? *canvasScene : *canvasDialogPopup;
  if (ui->KeepInScene())
    ui->object.SetParent(&parent, false);
  else
    ui = engine::World::Current().Copy(ui->object, &parent).Get<UIBase>();
  list.emplace_back(ui);
  ui->object.SetActive(true);
  return ui;
}

void UIManager::Close(UIBase& ui) {
  for (auto* list : {&listUIPopup, &listUISceneNavigation})
    std::erase_if(*list, [&](const auto& open) { return !open || open == &ui; });
}

void UIManager::CloseAllPopup() {
  const auto all = listUIPopup;
  for (size_t i = all.size(); i-- > 0;)
    if (all[i]) all[i]->Hide();
}

bool UIManager::ExistPopup(const UIBase& ui) const {
  return std::ranges::any_of(listUIPopup, [&](const auto& open) { return open == &ui; });
}

void UIManager::Back() {
  GameManager& game = *GameManager::Instance;
  if (!allowBackKey || game.IsSendingRequest || game.IsWaiting || game.IsWaitingNetWork) return;
  if (game.IsShowDialog) return game.HideDialog();
  for (auto* list : {&listUIPopup, &listUISceneNavigation}) {
    std::erase_if(*list, [](const auto& open) { return !open; });
    if (!list->empty()) return list->back()->Hide();
  }
  ShowExitPopup();
}

void UIManager::ShowExitPopup() {
  if (UIBase* exit = GetUI(popupExits.Get())) exit->Show();
}

}  // namespace ZD
