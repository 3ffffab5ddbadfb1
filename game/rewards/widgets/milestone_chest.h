// A chest that stands on a bar of points. It shakes while it can be opened; at other times a tap shows what is in it.
// The template is Rewards/Chest; a component beside it says which milestone it stands for.
#pragma once

#include <memory>

#include "engine/core/component.h"
#include "game/data/offer_states.h"

namespace engine {
class Animator;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class BasePackage;
class NotifyDot;
class Package;

class MilestoneChest : public engine::Component {
 public:
  engine::Event<> OnClaim;

  void Show(int point, EClaimState newState, const Package& rewards);
  void StandAt(float share);  // of the length of the bar that it hangs in
  void ShowInfo();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Animate(); }
  void OnEnabled() override { Animate(); }

 private:
  void Tap();
  void Animate();

  EClaimState state = EClaimState::Unavaiable;
  std::shared_ptr<BasePackage> firstReward;
  bool isDownInfo = true;  // the bubble hangs below it
  std::string animIdle = "Normal", animShake = "Shake";
  engine::Ref<engine::Animator> animator;
  engine::Ref<engine::Label> txtPoint;
  engine::Ref<engine::Image> imgChest;
  engine::Ref<NotifyDot> iconNotify;
};

}  // namespace ZD
