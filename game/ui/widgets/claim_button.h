// The right end of a task or a gift: the way there while it isn't done, "Claim" once it is, and then a tick. The
// template is Kit/ClaimButton.
#pragma once

#include "engine/core/component.h"

namespace ZD {

enum class EClaimState;

class ClaimButton : public engine::Component {
 public:
  engine::Event<> OnClaim, OnGo;

  void SetState(EClaimState state, bool canGo = false);  // without a way there a grey "Claim" stands for it

  void Fields(engine::FieldList& f) override;

 private:
  void Claim();
  void Go();  // not for the second half of a double click on "Claim", under which the next row has come

  engine::Ref<engine::Object> closed, go, claim, claimed;
};

}  // namespace ZD
