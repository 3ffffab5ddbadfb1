// A number that equipment, captains, talents and skills change during a battle. It may have a cap.
#pragma once

#include "engine/core/event.h"

namespace ZD {

class UnitAttribute {
 public:
  UnitAttribute() = default;
  explicit UnitAttribute(float count, float percent = 0, float maxValue = -1)
      : valueCount(count), valuePercent(percent), maxValue(maxValue) {}

  // count x (1 + percent) + added, and never above the cap.
  float Value() const {
    float value = valueCount * (1 + valuePercent) + valueAdded;
    return maxValue > 0 && value > maxValue ? maxValue : value;
  }
  float ValueCount() const { return valueCount; }
  float ValuePercent() const { return valuePercent; }
  float ValueAdded() const { return valueAdded; }
  float MaxValue() const { return maxValue; }

  void SetValueCount(float value);
  // What goes over the cap is set aside and given back first, so that a bonus can be taken away again.
  void UpdateValueCount(float change);
  void SetValuePercent(float value);  // 0.2 is 20 % more
  void UpdateValuePercent(float change) { SetValuePercent(valuePercent + change); }
  void AdditionalValue(float change);  // of the value, by way of the count
  void SetValueAdded(float value) { valueAdded = value; }
  void UpdateValueAdded(float change) { valueAdded += change; }
  void SetMaxValue(float value) { maxValue = value; }  // none at 0 and below
  void Clear();                                        // all but what was added

  engine::Event<> OnChangeValue;  // of the count or the percentage

 private:
  float valueCount = 0, valuePercent = 0, valueAdded = 0;
  float maxValue = -1;
  float aboveMax = 0;  // set aside; none at 0 and below
};

}  // namespace ZD
