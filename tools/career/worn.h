// What the career's player fought with, and which passives that brought into battles.
#pragma once

#include <map>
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
};

}  // namespace career
