// The root of the home screen: its pages over the bottom bar, and the player's arrival there.
#pragma once

#include <vector>

#include "game/core/sole.h"
#include "game/ui/ui_base.h"

namespace engine {
class Pages;
}

namespace ZD {

class CurrencyButton;
class MainBottomBar;
class MainScrollPage;
class PageHolder;
enum class EUIReturnHome;

class MainUI : public UIBase {
 public:
  static inline Sole<MainUI> Instance;

  void BottomBarTabChanged(int index);  // brings a HomePage to the front
  MainBottomBar& BottomBar() const;
  MainScrollPage& PageAt(int index) const;  // of a HomePage that the game has

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;

 private:
  void AddPages();
  PageHolder* HolderOf(int index) const;  // none for a page that the game lacks
  void OnTabSelected(int index);
  void OnSwiped(int place);

  void Instance_OnLoginSuccess();
  void LoadEvent();
  engine::Routine WaitForGoToPage(EUIReturnHome returnHome);
  engine::Routine DisableCanvasFading();
  void CountIn(CurrencyButton& counter);

  engine::Ref<engine::Pages> mainScrollSnap;
  engine::Ref<MainBottomBar> bottomBar;
  engine::Ref<PageHolder> holder;  // their template
  std::vector<engine::Ref<PageHolder>> mainPages;
  std::vector<engine::Ref<CurrencyButton>> counters;
  int lastIndexPage = -1;
  bool isFirstTimeFocusPage = true;
};

}  // namespace ZD
