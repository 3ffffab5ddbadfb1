// What the career's player fought with and which passives that brought into battles, what was lost with it, how long
// they went without anything new to fight with, and what they have left in pieces that they no longer wear.
#pragma once

#include <map>
#include <string>
#include <vector>

namespace career {

class Worn {
 public:
  void Enter(int zone);  // as a battle begins
  void Lose(const std::string& level);
  void Print() const;

 private:
  struct Use {
    int battles = 0, firstZone = 0, lastZone = 0;
    int first = 0, last = 0;  // of the battles
  };
  struct Wait {
    int battles = 0;
    std::string until;  // what was new then
  };
  void Count(const char* kind, const std::string& name, int zone);
  Wait LongestUntil(const std::string& name) const;  // when that is new now

  std::map<std::pair<std::string, std::string>, Use> uses;  // by kind and name
  std::vector<std::string> defeats;
  int battles = 0, lastNew = 0;
  Wait longest;
};

}  // namespace career
