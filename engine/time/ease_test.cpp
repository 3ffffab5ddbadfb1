/*
 * Runs every named ease through the same checks of its ends, its middle and its smoothness, so a
 * new one in the enum's names is tested too.
 */
#include "engine/time/ease.h"

#include <gtest/gtest.h>

#include "engine/core/enum_names.h"

namespace engine {

TEST(Ease, EveryCurveLeadsFromStartToEnd) {
  for (const EnumName& name : ENUM_NAMES<EEase>) {
    EEase ease = static_cast<EEase>(name.value);
    EXPECT_NEAR(Eased(ease, 0), 0, 1e-5) << name.name;
    EXPECT_NEAR(Eased(ease, 1), 1, 1e-5) << name.name;
    if (name.name.starts_with("InOut")) EXPECT_NEAR(Eased(ease, 0.5f), 0.5f, 1e-5) << name.name;
    // Neighbouring samples may differ by 0.05 at most; Step is left out because it does jump.
    for (float t = 0; ease != EEase::Step && t < 1; t += 0.001f)
      EXPECT_NEAR(Eased(ease, t), Eased(ease, t + 0.001f), 0.05f) << name.name << " jumps at " << t;
  }
  EXPECT_FLOAT_EQ(Eased(EEase::OutQuad, 0.5f), 0.75f);
  EXPECT_GT(Eased(EEase::OutBack, 0.7f), 1);
}

}  // namespace engine
