/*
 * Checks that setting an equal value raises nothing: from 2, the assignments 2, 1 and 0 show only
 * 1 and 0.
 */
#include "engine/core/observable.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Observable, TellsOfChangesOnly) {
  struct Sign {
    void Show(int number) { shown.push_back(number); }
    std::vector<int> shown;
  } sign;
  Observable<int> enemies = 2;
  enemies.Changed.Add(&sign, &Sign::Show);
  enemies = 2;
  enemies = enemies - 1;
  enemies = 0;
  EXPECT_EQ(sign.shown, (std::vector{1, 0}));
}

}  // namespace engine
