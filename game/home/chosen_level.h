// The level that the play button leads to: its name, its place in the campaign, and what its missions ask for.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class ChosenLevel : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  struct Mission {
    engine::Ref<engine::Label> text;
    engine::Ref<engine::Object> done;
    void Fields(engine::FieldList& f) { f("text", text)("done", done); }
  };
  void Show();

  engine::Ref<engine::Label> txtName, txtZone;
  std::vector<Mission> missions;
};

}  // namespace ZD
