// Tabs side by side, each with a page that shows while it is on. The template is Kit/Tabs, with a Kit/Tab a child.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {

class TabBar : public Component {
 public:
  Event<int> OnChange;  // another tab is on, and its page shows

  void Select(int index);
  int Selected() const { return selected; }  // at first the one that the template has on, else 0

  void Fields(FieldList& f) override;
  void OnCreated() override;

 private:
  void ShowPage(int index);

  std::vector<Ref<Object>> pages;  // none when all tabs fill one list
  int selected = 0;
};

}  // namespace engine
