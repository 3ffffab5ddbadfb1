#include "game/ui/ui_manager.h"

#include <algorithm>
#include <ranges>

#include "engine/core/by_enum.h"
#include "engine/input/keys.h"
#include "engine/ui/group.h"
#include "engine/ui/tap_series.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/profile/currency.h"
#include "game/ui/openers.h"
#include "game/ui/page_back.h"
#include "game/ui/rewards/earn_effect.h"

namespace ZD {

static const engine::Registered<UIManager> registered;

void UIManager::Fields(engine::FieldList& f) {
  f("mainUI", mainUI)("popupExits", popupExits)("allowBackKey", allowBackKey)("earnEffect", earnEffect);
  f("canvasScene", canvasScene)("canvasLowerPopup", canvasLowerPopup)("canvasCurrencyPopup", canvasCurrencyPopup);
  f("canvasDialogPopup", canvasDialogPopup)("canvasTopDialog", canvasTopDialog);
}

UIManager* UIManager::Current() { return current && current->IsRunning() ? current.Get() : nullptr; }
bool UIManager::IsAtHome() { return Current() && Current()->IsHome(); }

void UIManager::OnCreated() {
  current = this;
  Messages::CurrencyChanged.Listen(this, &UIManager::OnCurrencyChanged);
}

// Who clicks twice to buy something pays once.
void UIManager::OnCurrencyChanged(const CurrencyChange& change) {
  if (change.kind == ECurrency::Cash && change.amount < 0) engine::TapSeries::Current().HasBought();
}

void UIManager::OnStarted() {
  if (mainUI) mainUI->Show();
}

void UIManager::OnFrame() {
  if (engine::Keys::Current().WentDown(engine::EKey::Back) && !GameManager::Instance->IsFading()) Back();
}

static std::vector<UIBase*> StillOpen(const std::vector<engine::Ref<UIBase>>& list) {
  std::vector<UIBase*> open;
  for (const auto& window : list)
    if (window && window->object.IsActive()) open.push_back(window.Get());
  return open;
}

std::vector<UIBase*> UIManager::OpenPopups() const { return StillOpen(listUIPopup); }

std::vector<UIBase*> UIManager::OpenWindows() const {
  std::vector<UIBase*> all = StillOpen(listUISceneNavigation);
  std::ranges::copy(OpenPopups(), std::back_inserter(all));
  return all;
}

bool UIManager::ExistPopup(const UIBase& ui) const { return std::ranges::count(OpenPopups(), &ui) > 0; }

engine::Object& UIManager::CanvasOf(const UIBase& ui) const {
  if (ui.IsScreen()) return *canvasScene;
  const engine::ByEnum<ECanvas, engine::Ref<engine::Object>> canvases(
      {canvasLowerPopup, canvasCurrencyPopup, canvasDialogPopup, canvasTopDialog});
  const auto& wanted = canvases[ui.Canvas()];
  return wanted ? *wanted : *canvasDialogPopup;
}

// A template that is to be kept is copied once.
UIBase& UIManager::Place(UIBase& ui) {
  engine::Object& canvas = CanvasOf(ui);
  if (ui.KeepInScene() && !ui.object.IsTemplate()) {
    ui.object.SetParent(&canvas, false);
    return ui;
  }
  if (!ui.KeepInScene()) return object.world.Copy(ui.object, &canvas).Need<UIBase>();
  engine::Ref<UIBase>& only = kept[object.world.PathOf(ui.object)];
  if (!only) only = object.world.Copy(ui.object, &canvas).Need<UIBase>();
  return *only;
}

void UIManager::LiftOverOthers(UIBase& popup) const {
  const engine::SortingLayer layer("UI");
  engine::Group& group = engine::Group::On(popup.object);
  if (group.lifted && group.sorting.layer != layer) return;
  int order = engine::Group::On(CanvasOf(popup)).sorting.order;
  for (const UIBase* other : OpenPopups())
    if (const engine::Sorting& below = other->object.Need<engine::Group>().sorting; below.layer == layer)
      order = std::max(order, below.order + 1);
  group.Lift(layer, order);
}

UIBase* UIManager::GetUI(UIBase* ui) {
  if (!ui) return nullptr;
  UIBase& window = Place(*ui);
  if (std::ranges::count(OpenWindows(), &window)) return nullptr;
  if (window.CurrentState() == UIBase::States::Closing) window.object.SetActive(false);  // ends its last life
  Close(window);
  if (!window.IsScreen()) LiftOverOthers(window);
  (window.IsScreen() ? listUISceneNavigation : listUIPopup).emplace_back(window);
  window.object.SetActive(true);
  return &window;
}

UIBase* UIManager::GetUIByPath(std::string_view resourcePath) {
  const engine::Object* original = object.world.Template(resourcePath);
  return GetUI(original ? original->Get<UIBase>() : nullptr);
}

void UIManager::GetUIByPathAsync(std::string resourcePath, OnLoaded onLoaded, float timeDelay) {
  auto open = [this, onLoaded](UIBase* original) {
    UIBase* window = GetUI(original);
    if (onLoaded) onLoaded(window);
  };
  GetInstanceAsync(std::move(resourcePath), open, timeDelay);
}

void UIManager::GetInstanceAsync(std::string resourcePath, OnLoaded onLoaded, float timeDelay) {
  Run(Load(std::move(resourcePath), std::move(onLoaded), timeDelay));
}

engine::Routine UIManager::Load(std::string resourcePath, OnLoaded onLoaded, float timeDelay) {
  if (timeDelay > 0) co_await engine::Seconds(timeDelay);
  const engine::Load load = object.world.LoadTemplate(resourcePath);
  co_await load;
  if (onLoaded) onLoaded(load.Result() ? load.Result()->Get<UIBase>() : nullptr);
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

void UIManager::Back() {
  GameManager& game = *GameManager::Instance;
  if (!allowBackKey || game.IsSendingRequest || game.IsWaiting || game.IsWaitingNetWork) return;
  if (Openers::IsGuideCovering()) return;
  const auto click = [] { SoundManager::PlaySoundFx(SoundData::sound_Button); };
  if (game.HideDialog() || Openers::ChatBack()) return click();
  if (const auto popups = OpenPopups(); !popups.empty()) return click(), popups.back()->Hide();
  if (PageBack()) return click();
  const auto screens = StillOpen(listUISceneNavigation);
  if (screens.size() == 1) return;
  click();
  screens.empty() ? ShowExitPopup() : screens.back()->Hide();
}

void UIManager::ShowExitPopup() {
  if (UIBase* exit = GetUI(popupExits.Get())) exit->Show();
}

}  // namespace ZD
