// What the world boss has left, with a box at each mark for which the server mails a reward.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/object.h"

namespace engine {
class Button;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

class BasePackage;
class ElementDailyPackItem;

// The bubble that tells what a box holds.
class UIInfoRewardHPWB : public engine::Component {
 public:
  void Show(const engine::Vec3& pos, const BasePackage& package, bool isClaimed);
  void Hide() { object.SetActive(false); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> _content, _arrow;
  engine::Ref<ElementDailyPackItem> _reward;
  float _offsetX = 0, _offsetY = 0;  // from the box
};

class UIRewardHPWB : public engine::Component {
 public:
  void UpdateHP(float hpCurrent, float hpMax);
  void ShowInfoReward(size_t index);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  bool IsPassed(size_t index) const;

  engine::Ref<engine::Object> _progressBar;
  engine::Ref<engine::Label> _txtProgress;
  std::vector<engine::Ref<engine::Button>> _btnReward;  // each with its box as its image, in the table's order
  engine::Asset<engine::Picture> sprBoxOpen, sprBoxClose;
  engine::Ref<UIInfoRewardHPWB> _uiInfoReward;
  float _ratio = 1;
};

}  // namespace ZD
