// A button that shows the chosen one of several texts and opens a list of them.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace engine {

class DropDown : public Component {
 public:
  Event<int> OnChange;  // also when chosen from code

  void Fields(FieldList& f) override;
  void OnCreated() override;

  const std::vector<std::string>& Options() const { return options; }
  void SetOptions(std::vector<std::string> texts);
  int Chosen() const { return chosen; }
  void Choose(int index);
  void Open();
  void Close();

 private:
  std::vector<std::string> options;
  int chosen = 0;
  Ref<Object> opened;  // active while the list is open
  Ref<Object> option;  // a button, copied beside itself for each text
  std::vector<Ref<Object>> buttons;
};

}  // namespace engine
