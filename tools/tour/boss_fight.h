// The fight with a battle's bosses, for "finish": whether they have fallen, and for how long nothing of them could be
// shot at.
#pragma once

class BossFight {
 public:
  static bool IsAnnounced();  // they make their entrance

  bool IsOverAfterFrame();  // call it each frame
  void Print() const;

 private:
  bool HaveFallen();

  bool hadBosses = false, wasAnnounced = false;
  int frames = 0;
  // Those without a target: at this stretch, in all, and at the longest stretch.
  int wait = 0, waited = 0, longest = 0;
};
