// Text that people write by hand: lines of words, nested by their indentation. Animations, skeletons and
// behaviour trees are written in it.
//
//   Attack 0.4 then Idle     // a comment
//     Gun x 0 -0.15@0.05 0
//     "Left arm" turn 0 20 0
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/data.h"

namespace engine {

struct OutlineLine {
  int number = 0;                  // in the file, from 1
  std::vector<std::string> words;  // at least one; words with blanks stand in quotation marks
  std::vector<OutlineLine> below;

  // Whether the line begins with this word.
  bool Is(std::string_view word) const { return words[0] == word; }
};

// A file of lines, which says in the log where its mistakes are.
class Outline {
 public:
  Outline(std::string_view text, std::string name);

  const std::string& Name() const { return name; }
  const std::vector<OutlineLine>& Lines() const { return lines; }
  void Complain(const OutlineLine& line, const std::string& what) const;

 private:
  std::string name;
  std::vector<OutlineLine> lines;
};

// The whole word as a number, with a point whatever the locale.
bool ReadNumber(std::string_view word, double& into);
bool ReadNumber(std::string_view word, float& into);
// What a word stands for as a value: a number, true or false, a list ("1,2.5"), JSON ("[[0,0,4,4]]"), or else a text.
Data WordValue(std::string_view word);

}  // namespace engine
