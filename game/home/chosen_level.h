// The level that the play button leads to: its name, its place in the campaign and its missions. Arrows lead to others
// that are unlocked.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class ChosenLevel : public engine::Component {
 public:
  void Play();  // for gas

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  struct Mission {
    engine::Ref<engine::Label> text;
    engine::Ref<engine::Object> done;
    void Fields(engine::FieldList& f);
  };
  void Next() { Choose(Number() + 1); }
  void Previous() { Choose(Number() - 1); }
  void Choose(int number);
  void Show();

  // Levels from the beginning of the campaign, from 1.
  int Number() const;
  bool IsOpen(int number) const;

  engine::Ref<engine::Label> txtName, txtZone, txtGas;
  engine::Ref<engine::Object> previous, next;
  std::vector<Mission> missions;
  bool isPaid = false;  // the battle is on its way
};

}  // namespace ZD
