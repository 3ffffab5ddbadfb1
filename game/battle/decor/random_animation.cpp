#include "engine/anim/animator.h"
#include "engine/time/random.h"

namespace ZD {

// Draws one of its animator's poses whenever it appears.
class RandomAnimation : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f.Required("Anim", Anim).Required("parameterName", parameterName)("minValue", minValue)("maxValue", maxValue);
  }
  void OnEnabled() override { Anim->Set(parameterName, static_cast<float>(engine::RandomInt(minValue, maxValue + 1))); }

 private:
  engine::Ref<engine::Animator> Anim;
  std::string parameterName;
  int minValue = 1, maxValue = 3;  // both may be drawn
};

static const engine::Registered<RandomAnimation> registered;

}  // namespace ZD
