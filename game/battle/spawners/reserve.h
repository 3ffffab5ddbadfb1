// Beside a spawner: its group is called by the usual condition, and then waits until those before are nearly gone. Who
// rushes through without fighting doesn't gather everybody: from a full crowd on, the next ones stay where they are.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {
class Routine;
}

namespace ZD {

class Reserve : public engine::Component {
 public:
  int Left = 3;            // fighters around the vehicle, at most
  float Longest = 15;      // seconds; some hide
  bool InTheOpen = false;  // it appears out of nothing: never in plain view, but before its place is seen

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  static constexpr int MOST = 24;  // fighters around the vehicle, however long it has waited

  engine::Routine Hold();
  bool IsItsTurn() const;
  bool IsSoonSeen() const;
  int FightersAround() const;
};

}  // namespace ZD
