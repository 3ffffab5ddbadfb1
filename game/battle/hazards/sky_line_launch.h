// A barrage: it carpets a line of the map with rockets, lets them lie, and sets them off from the line's start to its
// end. Then it takes the next line. They hurt everybody, the vehicle least. Where its lines have signs, it waits until
// no other barrage writes, or one would cover what the other leaves clear.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace ZD {

class SkyLineRocket;

class SkyLineLaunch : public engine::Component {
 public:
  // From the launcher. Rockets come from above for a line that runs down or to the left.
  struct LineConfig {
    engine::Vec3 startPos, endPos;
    std::vector<std::string> sign;  // written along it again and again, row by row: "oo..oo", a rocket for each o
    void Fields(engine::FieldList& f);
  };

  engine::Ref<SkyLineRocket> rocketPrefabs;
  std::vector<LineConfig> lineConfigs;
  int totalLaunch = 3;
  float rocketDamage = 300, playerDamageRatio = 0.07f, damageRadius = 2;

  int rocketInRow = 5;
  float rocketDistance = 0.5f, rowDistance = 0.7f;  // across the line, and along it

  float warningDelay = 2;  // before a launch, and again between each mark and its rocket's start
  int rocketPerSec = 10;
  float bulletFlyHigh = 10, rocketFlyTime = 3, randomAngle = 20;
  float rocketWarningTime = 3;  // from the last landing to the first burst
  bool oneByOne = false;
  float rowDelay = 1, exploseInterval = 0;  // between bursts: of rows, or one by one
  float endDelay = 2;
  engine::Event<> OnLaunch;  // of each line, before its first mark

  void LaunchRocket();  // the next, if any is left
  bool IsWriting() const { return isWriting; }
  bool HasBegun() const { return currentLaunch > 0; }
  void GoExplose() { Run(SetOff(rocketList)); }
  float GetShotAngle(float lineAngle) const;
  std::vector<engine::Vec2> GetListPos() const;  // of the current line, row by row

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  using Rockets = std::vector<engine::LifeRef<SkyLineRocket>>;

  engine::Routine Launch();
  void ShotBullet(float angle, engine::Vec2 dropPoint);
  engine::Routine SetOff(Rockets rockets);

  Rockets rocketList, flying;
  int currentLineID = 0, currentLaunch = 0;
  bool isWriting = false;
};

}  // namespace ZD
