// What the career's player fought with and which passives that brought into battles, how long they went without
// anything new, and what they have left in pieces that they no longer wear.
#pragma once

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
  std::set<std::string> found;                              // equipment, vehicles and captains
  int battles = 0, lastNew = 0, longestWait = 0;            // for something new to own, or to fight with
};

}  // namespace career
