// The five tabs below the pages of the home screen: marks the chosen one, and locks those that the player can't open.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {
class Pages;
class Picture;
class Rect;
}  // namespace engine

namespace ZD {

enum class TutStep;

class MainBottomBar : public engine::Component {
 public:
  engine::Event<int> m_OnSelectionPageChangedEvent;

  void TabSelected(int index);  // by the player
  void OnPageChanged(int index) { TabSelected(index); }
  void SetTab(int index);
  engine::Transform& GetTranformTap(int indexTab);  // and unlocks it, for a guided step to point at
  void ActiveText(int index);
  void AllowSwiping(bool isAllowed);    // never while a swipe could reach a locked page
  void LeadTo(TutStep step, int page);  // if that step is due, it points at the tab
  void CheckTutorials();  // leads to the page of the guided step that is due, or lets that page go on with it

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;

 private:
  void Lock(int index, bool isLocked);
  void TellWhyLocked(int index);
  void Mark(int index, bool isSelected);

  std::vector<engine::Ref<engine::Rect>> tabs;  // copies of Home/Tab
  engine::Asset<engine::Picture> selectedTabSprite;
  int selectedIndex = -1;
  bool hasLockedPage = false;
  float NormalTabWidth = 132, SelectedTabWidth = 132, tabHeight = 112;
  engine::Ref<engine::Pages> UIScroll;
};

}  // namespace ZD
