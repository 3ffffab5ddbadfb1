// What the player drove and wore before each level, for `expectedGear`.
#pragma once

#include <map>

#include "engine/core/data.h"

namespace career {

class Diary {
 public:
  void NoteGuided();     // after the guided steps of the first day
  void Note(int level);  // counted through the campaign; the first try counts
  void Save() const;

 private:
  std::map<int, engine::Data> rows;
};

}  // namespace career
