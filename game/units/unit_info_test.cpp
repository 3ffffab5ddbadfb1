/*
 * Checks that an enemy read from JSON adds 100 and 50 Hp to 150 and has no Atk.
 */
#include <gtest/gtest.h>

#include "game/units/unit_info.h"

namespace ZD {

TEST(EnemyInfo, SumsItsNumbersByType) {
  EnemyInfo info;
  ASSERT_TRUE(engine::FromJson(R"({"attribute": [{"Type": "Hp", "Value": 100}, {"Type": "Hp", "Value": 50}]})", info));
  EXPECT_EQ(info.GetHp(7).Value, 150);
  EXPECT_EQ(info.GetAtk(7).Value, 0);
}

}  // namespace ZD
