// The parts of a match's display.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Group;
class Image;
class Label;
class Rect;
class Skeleton;
class WorldText;
}  // namespace engine

namespace ZD {

class Map;
class VehiclePreview;

// Both scores, and each one's share of the two.
class ScoreBarPVP : public engine::Component {
 public:
  void UpdateScore(int own, int opponent);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbCurrentScore, lbOpponentsScore;
  engine::Ref<engine::Object> currentScoreBar, opponentsScoreBar;
};

// Both vehicles on their way to the gate.
class MapProgressPVP : public engine::Component {
 public:
  void Init();  // until then they stand at the start
  void LoadSpineTankPlayer();
  void LoadSpineTankOpponents();
  void UpdatePositionCurrentPlayer(float y) { ownGoal = HeightOf(y); }
  void UpdatePositionOpponents(float y) { opponentGoal = HeightOf(y); }

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  float HeightOf(float y) const;

  engine::Ref<engine::Rect> currentTank, opponentsRank;  // as high as each has come
  engine::Ref<VehiclePreview> ownVehicle, opponentVehicle;
  float maxLengthMap = 400;
  engine::Ref<Map> map;
  float ownGoal = 0, opponentGoal = 0;
};

// The last seconds, after a gate has fallen.
class UITimeDestroyGatePVP : public engine::Component {
 public:
  void Active(bool wasFirst, float seconds);
  void SetTextTiming(int seconds);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Color colorWin, colorLose;
  engine::Ref<engine::Label> lbTimeCoolDown, textDesc;
  engine::Ref<engine::Image> imageIconFillBar;
  bool isMemberWin = false;
};

// A banner, whose words come when it has unrolled.
class ShowTextDescEndPVP : public engine::Component {
 public:
  void Active(const std::string& text);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Group> canvasGroup;
  engine::Ref<engine::Skeleton> skeletonGraphic;
  engine::Ref<engine::Label> textDesc;
};

// Keeps the sign of points beside their rising number.
class DisplayTextPointPVP : public engine::Component {
 public:
  void ForceUpdate();
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::WorldText> tmpText;
  engine::Ref<engine::Object> iconPivot;
  bool isLeft = false;
  float offset = 0;
};

}  // namespace ZD
