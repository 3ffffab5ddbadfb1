/*
 * Changes an attribute's count and percentage and tells listeners through OnChangeValue.
 */
#include "game/units/unit_attribute.h"

#include <algorithm>

namespace ZD {

void UnitAttribute::SetValueCount(float value) {
  valueCount = value;
  OnChangeValue.Raise();
}

// With a cap of 10 and a count of 8, +5 gives 10 and sets 3 aside; -4 then uses up the 3 and takes
// 1, leaving 9.
void UnitAttribute::UpdateValueCount(float change) {
  if (maxValue > 0 && change > 0 && valueCount + change > maxValue) {
    aboveMax = valueCount + change - maxValue;
    valueCount = maxValue;
  } else if (maxValue > 0 && change <= 0 && aboveMax > 0) {
    aboveMax += change;
    valueCount += std::min(aboveMax, 0.0f);
  } else {
    valueCount += change;
  }
  OnChangeValue.Raise();
}

void UnitAttribute::SetValuePercent(float value) {
  valuePercent = value;
  OnChangeValue.Raise();
}

void UnitAttribute::AdditionalValue(float change) {
  // Solves Value() for the count: 10 at +50 % is 15, and 3 more needs a count of 12. At -1 it
  // would divide by zero.
  if (valuePercent != -1) valueCount = (Value() + change - valueAdded) / (1 + valuePercent);
  OnChangeValue.Raise();
}

void UnitAttribute::Clear() {
  valueCount = valuePercent = 0;
  maxValue = -1;
}

}  // namespace ZD
