#pragma once

#include "engine/ai/behaviour_tree.h"
#include "game/bosses/boss_frame.h"

namespace ZD {

inline constexpr float RELEASE = 6;  // the delay by which a parent wakes its offspring; above 5 counts

// A boss that waits inside another. The map wakes all its bosses at the gate, but this one listens only to its parent.
template <class Frame>
class Offspring : public Frame {
 public:
  void GoActive(float delay = 0) override {
    isActived = delay > 5;
    if (engine::BehaviourTree* mind = this->Mind()) mind->SetEnabled(isActived);
  }
  void OnStarted() override {
    const bool wasReleased = isActived;  // in the frame in which it appeared
    Frame::OnStarted();
    for (BossAttacker& group : this->Attackers) group.SetAttribute(1, 1);  // its skills were not there at its Init
    if (wasReleased) GoActive(RELEASE);
  }

 protected:
  bool isActived = false;
};

}  // namespace ZD
