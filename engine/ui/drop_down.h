// Shows the chosen one of several texts and opens a list of them.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace engine {

class Label;

class DropDown : public Component {
 public:
  Event<int> OnChange;  // also when chosen from code, if it changed

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void SetOptions(std::vector<std::string> texts);
  const std::vector<std::string>& Options() const { return options; }
  int Chosen() const { return chosen; }
  void Choose(int index);
  void Open();
  void Close();

 private:
  std::vector<std::string> options;
  int chosen = 0;
  Ref<Label> shown;
  Ref<Object> list, cell;
};

}  // namespace engine
