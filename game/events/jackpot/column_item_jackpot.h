// A reel of seven cells that take each other's places as it turns. The template is Events/Jackpot/Reel.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/ease.h"
#include "engine/time/routine.h"

namespace engine {
class Image;
class Picture;
}  // namespace engine

namespace ZD {

using Symbol = engine::Asset<engine::Picture>;

// A turn goes in steps of three cells. The result comes to rest in the window after 4, 11, 18... of them.
struct ReelPace {
  int maxCountMove = 5;                                             // one more than its steps
  float timeMove = 0.1f, timeMoveStart = 0.1f, timeMoveEnd = 0.1f;  // of a middle step, the first and the last
  engine::EEase easeStart = engine::EEase::Linear, easeEnd = engine::EEase::Linear;
  float distanceMove = 115;  // a cell's height
  float posStart = 230;      // of the uppermost cell
};

class ItemJackpot : public engine::Component {
 public:
  void InitInfo() { _posStart = transform.LocalPosition(); }
  void ResetInfo() { transform.SetLocalPosition(_posStart); }
  void SetImgReward(const Symbol& picture);
  Symbol GetImgReward() const;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> icon;
  engine::Vec3 _posStart;
};

class ColumnItemJackpot : public engine::Component {
 public:
  void InitInfo(std::vector<Symbol> pictures);  // once, at rest
  void InitReward(int idReward);                // before each turn; an unknown one shows as the first
  void ResetInfo();
  engine::Routine Move(float delay, ReelPace pace);
  engine::Transform& GetItemReward() const { return _items.at(0)->transform; }

  void Fields(engine::FieldList& f) override;

 private:
  void UpdatePositionItem(int step, const ReelPace& pace);

  std::vector<engine::Ref<ItemJackpot>> _items;  // from the top; the first shows the result
  std::vector<Symbol> symbols;
  engine::Vec3 posStart;
  bool isInited = false;
};

}  // namespace ZD
