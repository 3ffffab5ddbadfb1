#include "game/core/utils/random_picks.h"

#include <algorithm>

namespace ZD::Utils {

std::vector<float> PausesFor(float seconds, float least, float most) {
  constexpr float SHORTEST = 0.02f;
  std::vector<float> pauses;
  while (seconds > 0) seconds -= pauses.emplace_back(std::max(engine::RandomFloat(least, most), SHORTEST));
  return pauses;
}

std::vector<int> GetNumbers(int count, int totalSum) {
  std::vector<int> numbers(std::max(0, count));
  if (count <= 0 || totalSum <= 0) return numbers;
  // With more parts than there is to share, a few parts may take it all.
  int most = count > totalSum ? count / totalSum : (totalSum - 1) / count + 1;
  int left = totalSum;
  for (int i = 0; i < count; ++i) {
    int64_t room = int64_t{most} * (count - 1 - i);  // in the parts after this one
    int least = static_cast<int>(std::max<int64_t>(0, left - room));
    numbers[i] = engine::RandomInt(least, std::min(most, left) + 1);
    left -= numbers[i];
  }
  Shuffle(numbers);
  return numbers;
}

std::vector<int> GetNumbersNot0(int count, int totalSum) {
  std::vector<int> numbers = GetNumbers(count, totalSum);
  std::erase(numbers, 0);
  return numbers;
}

}  // namespace ZD::Utils
