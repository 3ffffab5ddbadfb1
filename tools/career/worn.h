// What the career's player fought with and which passives that brought into battles, how long they went without
// anything new, and what they have left in pieces that they no longer wear.
#pragma once

#include <algorithm>
#include <map>
#include <set>
#include <string>

namespace career {

class Worn {
 public:
  void Enter(int zone);  // as a battle begins
  void Print() const;

 private:
  struct Use {
    int battles = 0, firstZone = 0, lastZone = 0;
  };
  void Count(const char* kind, const std::string& name, int zone);

  std::map<std::pair<std::string, std::string>, Use> uses;  // by kind and name

  // How many battles passed without anything new.
  class Wait {
   public:
    void End(int battle) { longest = Longest(battle), last = battle; }
    int Longest(int battle) const { return std::max(longest, battle - last); }

   private:
    int last = 0, longest = 0;
  };
  int battles = 0;
  Wait toUse, toFind;
  std::set<std::string> found;  // equipment, vehicles and captains
};

}  // namespace career
