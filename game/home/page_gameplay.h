// The page from which the player goes into battle.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class PageGameplay : public engine::Component {
 public:
  void PlayBattle();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void ShowCoins();

  engine::Ref<engine::Label> txtCoin, txtLevel;
};

}  // namespace ZD
