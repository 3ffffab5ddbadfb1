// The promise that golden chests hold something epic now and then: after a number of openings drawn anew each time. The
// shop asks before an opening and counts it afterwards. Single chests and ten at once count apart.
#pragma once

#include "engine/core/fields.h"

namespace ZD {

class InfoOpenChest_X10 {
 public:
  static InfoOpenChest_X10 GetData();  // as stored, or begun anew
  void Fields(engine::FieldList& f);

  bool IsLucky(bool isX10) const { return isX10 ? totalOpen >= counterLucky : totalOpen_x1 >= counterLucky_x1; }
  int GetMaxEpic(bool isX10) const;  // how many epic pieces this opening may hold
  void UpdateCounter(bool isX10);
  void Reset(bool isX10);

 private:
  void SaveData() const;
  int totalOpen = 0, counterLucky = 0, counterLucky_x1 = 0, totalOpen_x1 = 0;
};

}  // namespace ZD
