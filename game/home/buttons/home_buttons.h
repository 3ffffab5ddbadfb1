// A place of the home screen. It makes a button for each of its entries when that is first to be shown, and keeps them
// as they should be; the layout of its object arranges them.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/ui/home/home_entry.h"

namespace ZD {

class HomeButtons : public engine::Component {
 public:
  engine::Event<> OnChange;  // one has come or gone

  void Refresh();     // at once
  int Count() const;  // how many are shown
  bool IsWaitingAfter(int skipped) const;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { Run(Follow()); }

 private:
  struct Seat {
    const HomeEntry* entry;
    engine::Ref<engine::Object> button;
    bool IsShown() const;
  };
  engine::Routine Follow();
  void Make(Seat& seat);

  EHomePlace place = EHomePlace::Menu;
  engine::Ref<engine::Object> button;  // their template
  std::vector<Seat> seats;
};

}  // namespace ZD
